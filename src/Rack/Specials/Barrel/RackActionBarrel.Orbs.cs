/*
 * Flies one orb to each piece and lets the caller wait until the last has arrived. SendOrbs starts
 * an EffectToFruit routine for each piece and yields until effectToFruitCount is back at zero. A
 * flight takes its full time even when no orb is drawn, so the action keeps its pace without
 * graphics.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Orbs that fly in a bow from the barrel to what it takes.</summary>
public sealed partial class RackActionBarrel
{
    private const float OrbTime = 0.6f;

    /// <summary>In which the end of an orb can play.</summary>
    private const float Remains = 0.5f;

    private int effectToFruitCount;

    private IEnumerator SendOrbs(List<RackPiece> pieces, string template)
    {
        effectToFruitCount = 0;
        var from = PlaceOf(_targetContainer!);
        foreach (var piece in pieces)
        {
            effectToFruitCount++;
            StartRoutine(EffectToFruit(piece, from, template));
        }

        while (effectToFruitCount > 0) yield return null;
    }

    private IEnumerator EffectToFruit(RackPiece piece, Vector3 from, string template)
    {
        if (!piece.IsThere)
        {
            // Each way out of this routine lowers the counter once; otherwise SendOrbs would wait
            // without end.
            effectToFruitCount--;
            yield break;
        }

        var to = PlaceOf(piece);
        var bend = EffectOrbMissiles.GetControlPoint(from, to, rack.RandomInt(2) == 0); // drawn without graphics, too: the board's chance must go on the same
        var fruit = rack.DisableGraphics ? null : piece.SeenFruit;
        var orb = fruit.Exists() ? Templates.Find(template)?.Copy(fruit.Object.Parent) : null;
        var animator = orb.OrNull()?.GetBelow<Animator>(true);
        if (animator.Exists()) animator.SetTrigger("Fire");
        // The fruit can't be null inside the loop: without it no orb is made and the list is
        // empty.
        foreach (var sparks in orb.OrNull()?.AllBelow<ParticleSystem>(true) ?? []) sparks.StartColor = fruit!._color;
        // The curve is followed by share of time: after 0.3 of 0.6 seconds the parameter is 0.5.
        for (var time = 0f; time <= OrbTime; time += Time.deltaTime)
        {
            if (orb.Exists()) Place(orb, MathUtil.GetBezierPoint(from, bend, to, time / OrbTime));
            yield return null;
        }

        if (animator.Exists()) animator.SetTrigger("Destroy");
        // The orb lingers for its end animation, but the counter drops at once, so nobody waits
        // for that.
        if (orb.Exists()) orb.DestroyAfter(Remains);
        effectToFruitCount--;
    }

    private static Vector3 PlaceOf(RackPiece piece) => piece.SeenFruit.OrNull()?.Object.LocalPosition ?? new Vector3(piece.Position, 0);

    private static void Place(SceneObject orb, Vector3 place)
    {
        orb.LocalPosition = place;
        SpriteUtil.SetSortingOrder(orb, -1);
    }
}
