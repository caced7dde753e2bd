using System.Collections;

namespace CoreRack;

/// <summary>Drops of paint that are thrown in a bow onto a cell. The piece that carries one stays hidden.</summary>
[ShownOnBoard]
public sealed class EffectPaintFly : RackPicture
{
    private const string sPaintMissileTemplateName = "RackArt/Effects/RackItem_Paint_Fly";
    private const string kAnimTriggerFire = "Fire";
    private const string kAnimTriggerDestroy = "Destroy";
    private const float AboveAll = -10;
    private const int InFront = -1;

    protected override void OnCreated() => rack.Signs.Plays<PaintFlight>(Fly);

    private IEnumerator Fly(PaintFlight flight)
    {
        if (flight.Piece?.fruit.OrNull() is not { } carrier) yield break;
        carrier.SpriteChild.OrNull()?.IsActive = false;
        carrier.MeshChild.OrNull()?.IsActive = false;
        if (JXAssetManager.LoadPrefab(flight.Look ?? sPaintMissileTemplateName)?.Copy(carrier.Object) is not { } drop) yield break;
        SpriteUtil.SetSortingOrder(drop, InFront);
        drop.Get<Animator>()?.SetTrigger(kAnimTriggerFire);
        if (flight.Look == null) PaintedIn.Show(rack, drop, carrier);
        while (flight.IsInTheAir)
        {
            var size = 1 + MathF.Sin(MathF.PI * flight.Share);
            carrier.Object.LocalPosition = new Vector3(FallingBow.At(flight), AboveAll);
            carrier.Object.LocalScale = new Vector3(size, size, 0);
            yield return null;
        }

        if (!drop.Exists()) yield break;
        carrier.Object.LocalPosition = SpriteUtil.GetSlopeLocalPosition(new Vector3(flight.To, 0));
        carrier.Object.LocalScale = Vector3.One;
        Release(drop);
    }

    /// <summary>It stays behind, and goes when its animation has ended.</summary>
    private static void Release(SceneObject drop)
    {
        drop.SetParent(drop.Parent.OrNull()?.Parent, keepWorldPlace: true);
        if (drop.Get<Animator>() is { } animator) animator.SetTrigger(kAnimTriggerDestroy);
        else drop.Destroy();
    }
}
