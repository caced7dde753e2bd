/*
 * Flies one orb along a bent path to a piece and then destroys itself. Initialize starts the Fly
 * routine, which copies the orb's template beside the piece, moves it frame by frame and triggers
 * its closing animation. The flight time passes even when no orb is drawn, while a missing target
 * ends it at once.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Lets one orb fly to its piece.</summary>
public sealed class EffectOrbMissiles : RackPart
{
    /// <summary>In which its end can play.</summary>
    private const float Remains = 0.5f;

    public void Initialize(OrbFlight orb) => StartRoutine(Fly(orb));

    /// <summary>The point that bends the way of an orb to one side.</summary>
    private static Vector3 GetControlPoint(Vector3 start, Vector3 end, bool isOtherSide)
    {
        var way = end - start;
        // Normalizing a zero vector would give NaN, so a flight that goes nowhere gets no sideways
        // part.
        var aside = way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ));
        // From (0, 0) to (4, 0) the point is (-0.4, -3), or (-0.4, 3) for the other side.
        return start - 0.1f * way + (isOtherSide ? -0.75f : 0.75f) * way.Length() * aside;
    }

    private IEnumerator Fly(OrbFlight flight)
    {
        if (flight.Target.fruit.OrNull() is { } fruit)
        {
            if (flight.Target.isPieceBarrel) fruit.Object.LocalPosition = fruit.Object.LocalPosition with { Z = fruit.Object.LocalPosition.Y * -0.1f - 0.1f };
            // The end is read once, so the orb doesn't follow a piece that moves meanwhile.
            var (start, end) = (new Vector3(flight.From, 0), fruit.Object.LocalPosition);
            var orb = DisableGraphics ? null : Templates.Find(flight.Template)?.Copy(fruit.Object.Parent);
            var animator = orb.OrNull()?.GetBelow<Animator>(true);
            if (animator.Exists()) animator.SetTrigger("Fire");
            foreach (var sparks in flight.IsColored ? orb.OrNull()?.AllBelow<ParticleSystem>(true) ?? [] : []) sparks.StartColor = fruit._color;
            var bend = GetControlPoint(start, end, flight.IsOtherSide ?? Random.Shared.Next(2) == 0);
            for (var time = 0f; time <= OrbFlight.FlightTime; time += Time.deltaTime)
            {
                if (orb.Exists())
                {
                    orb.LocalPosition = MathUtil.GetBezierPoint(start, bend, end, time / OrbFlight.FlightTime);
                    SpriteUtil.SetSortingOrder(orb, -1);
                }

                yield return null;
            }

            if (animator.Exists()) animator.SetTrigger("Destroy");
            if (orb.Exists()) orb.DestroyAfter(Remains);
        }

        Destroy();
    }
}
