using System.Collections;

namespace CoreRack;

/// <summary>An orb on its way to a piece.</summary>
/// <param name="From">In cells.</param>
/// <param name="IsColored">Its sparks have the piece's colour.</param>
/// <param name="IsOtherSide">To which side it swings; whoever draws it decides if nobody else does.</param>
public sealed record OrbFlight(string Template, Vector2 From, RackPiece Target, bool IsColored = false, bool? IsOtherSide = null)
{
    public const float FlightTime = 0.6f;

    /// <summary>All start together, and the board waits for them. Without any it goes on at once.</summary>
    public static IEnumerator Send(Rack rack, IEnumerable<OrbFlight> orbs)
    {
        var flies = false;
        foreach (var orb in orbs)
        {
            rack.Signs.RaiseOrbSent(orb);
            flies = true;
        }

        for (var time = 0f; flies && time <= FlightTime; time += RackTime.deltaTime) yield return null;
    }
}
