using System.Collections;

namespace CoreRack;

/// <summary>The shovel is put to a piece.</summary>
public sealed record Digging(Vector2 Cell);

[ShownOnBoard]
public sealed class ShovelAtWork : RackPicture
{
    private const string EffectTemplate = "RackArt/Effects/BoxingGlove";
    private const string TRIGGER_FIRE = "Fire";

    protected override void OnCreated() => rack.Signs.Plays<Digging>(PlayVFX);

    private IEnumerator PlayVFX(Digging digging)
    {
        if (!View.Exists() || Templates.Find(EffectTemplate)?.Copy() is not { } effect || effect.GetBelow<Animator>(true) is not { } animator) yield break;
        effect.Position = View._root.ToWorld(new Vector3(digging.Cell, 0));
        animator.SetTrigger(TRIGGER_FIRE);
        yield return null;
        yield return null; // it begins in its next frame, which comes after the board's step
        yield return new WaitForSeconds(animator.StateLength);
        effect.Destroy();
    }
}
