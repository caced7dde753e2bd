/*
 * Shows found moves as a picture, while RackActionAddMoves changes the number itself. For each
 * MovesFound signal a coroutine of its own copies the template onto the cell, waits for the rest,
 * sends the copy to the moves counter and destroys it after the flight. The signal's two times set
 * its pace.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Moves that were found: they grow where they lay, and fly to their counter.</summary>
[ShownOnBoard]
public sealed class MovesInFlight : RackPicture
{
    private const string Look = "RackArt/Effects/RockAddMoves";
    private const float GrowTime = 0.8f;
    private const float Grown = 2;
    private const float Bow = 0.3f;

    protected override void OnCreated() => rack.Signs.MovesFound += (cell, rest, flightTime) => StartRoutine(Fly(cell, rest, flightTime));

    private IEnumerator Fly(Vector2 cell, float rest, float flightTime)
    {
        if (Templates.Find(Look)?.Copy(Object) is not { } moves) yield break;
        moves.LocalPosition = new Vector3(cell, 0);
        moves.ScaleTo(new Vector3(Grown, Grown, 1), GrowTime).With(Ease.OutElastic);
        yield return new WaitForSeconds(rest);
        var counter = Host.Hud?.MovesNumber.OrNull()?.Object;
        // Without a counter it flies to the default point, and no number is announced.
        var goal = counter.Exists() ? Host.PlaceOfCounter(rack, counter) : default;
        moves.Add<EffectMissle>().Init(cell, goal, flightTime, Bow, 1);
        yield return new WaitForSeconds(flightTime);
        if (moves.Exists()) moves.Destroy();
        if (counter.Exists()) rack.Signs.RaiseNumberWritten(counter);
    }
}
