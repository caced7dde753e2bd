/*
 * Turns two of the board's signs into effects: BarrelSwollen enlarges one barrel's visual, and
 * BarrelsBurst starts a routine for each hit that shows a flash after that hit's PopDelay.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Two barrels burst together: one swells over everything else, and then there are flashes all over the board.</summary>
[ShownOnBoard]
public sealed class BarrelBlasts : RackPicture
{
    private const float SwollenSize = 1.8f;
    private const int InFront = 100;

    protected override void OnCreated()
    {
        rack.Signs.BarrelSwollen += Swell;
        rack.Signs.BarrelsBurst += Burst;
    }

    private static void Swell(RackPiece barrel, float seconds)
    {
        if (barrel.fruit.OrNull() is not { } visual) return;
        visual.SetSortingOrder(InFront);
        visual.Object.ScaleTo(SwollenSize, seconds).With(Ease.InQuad);
    }

    private void Burst(List<PieceMatch> hits)
    {
        // Places and delays are read now and the routines run side by side, so delays of 0.1 and
        // 0.3 flash 0.2 seconds apart, even where the piece has gone by then.
        foreach (var hit in hits) StartRoutine(ShowHit(hit.Root!.Position, hit.Root.PopDelay));
    }

    private IEnumerator ShowHit(Vector2 place, float delay)
    {
        yield return new WaitForSeconds(delay);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_GobstopperGlowHit, place);
    }
}
