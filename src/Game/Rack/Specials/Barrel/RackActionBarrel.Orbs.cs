/*
 * Sends an orb to each fruit at the same time and waits until the last has arrived. SendOrbs
 * starts one EffectToFruit routine per fruit and idles while effectToFruitCount is above zero.
 * Every way out of that routine has to take one off the count, or the barrel would wait for ever.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Orbs that fly in a bow from the barrel to what it takes.</summary>
public sealed partial class RackActionBarrel
{
    private const float OrbTime = 0.6f;

    private int effectToFruitCount;

    private IEnumerator SendOrbs(List<Fruit> fruits, string template)
    {
        effectToFruitCount = 0;
        var from = _targetContainer!.Object.LocalPosition;
        foreach (var fruit in fruits)
        {
            // Counted before the routine starts, since one whose fruit is gone has nothing to wait
            // for.
            effectToFruitCount++;
            StartRoutine(EffectToFruit(fruit, from, template));
        }

        while (effectToFruitCount > 0) yield return null;
    }

    private IEnumerator EffectToFruit(Fruit fruit, Vector3 from, string template)
    {
        if (!fruit.Exists())
        {
            effectToFruitCount--;
            yield break;
        }

        var to = fruit.Object.LocalPosition;
        var way = to - from;
        // A unit vector square to the way, turned to either side by chance below. Fruit in the
        // same place as the barrel has no way to normalise, so it gets zero.
        var aside = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ));
        if (rack.RandomInt(2) == 0) aside = -aside; // drawn without graphics, too: the board's chance must go on the same
        // Starts a little backwards and swings wide: from (0, 0) to (2, 0) with aside (0, -1) the
        // bend is (-0.2, -1.5).
        var bend = from - 0.1f * way + 0.75f * way.Length() * aside;
        // Without an orb the loop below still runs its full time, so the barrel's timing doesn't
        // depend on what is drawn.
        var orb = TesselSimulator.DisableGraphics || Templates.Find(template) is not { } found ? null : found.Copy(fruit.Object.Parent);
        for (var time = 0f; time <= OrbTime; time += Time.deltaTime)
        {
            if (orb.Exists()) Place(orb, MathUtil.GetBezierPoint(from, bend, to, time / OrbTime));
            yield return null;
        }

        if (orb.Exists()) orb.Destroy();
        effectToFruitCount--;
    }

    private static void Place(SceneObject orb, Vector3 place)
    {
        orb.LocalPosition = place;
        SpriteUtil.SetSortingOrder(orb, -1);
    }
}
