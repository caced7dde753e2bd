/*
 * Plays the finding of extra moves and adds them to the game when the flight is over. DoAction
 * raises the signal that MovesInFlight draws, waits for Rest and queues a RackActionFireMissle
 * that calls Arrive after FlightTime. Picture and action share both constants, so they stay in
 * step.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Moves that were found on the board fly to their counter. They count when they arrive, and the turn waits for them.</summary>
public sealed class RackActionAddMoves : RackAction
{
    private const float Rest = 1;
    private const float FlightTime = 1;

    private int _moves;
    private Vector2 _startCoord;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int moves, Vector2 start) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionAddMoves>(parentAction, moves, start);

    public override void InitParams(object?[] args) => (_moves, _startCoord) = ((int)args[0]!, (Vector2)args[1]!);

    protected override IEnumerator DoAction()
    {
        rack.Signs.RaiseMovesFound(_startCoord, Rest, FlightTime);
        rack.Notifications.RaiseAudio("SuperRockDestroyed");
        yield return new WaitForSeconds(Rest);
        rack.Notifications.RaiseAudio("SuperRockFireMissle");
        // The action stays open after this: only Arrive completes it.
        _actionMgr.Queue(new RackActionFireMissle(FlightTime, Arrive), this);
    }

    private void Arrive()
    {
        // In hero mode no moves are added, but the action must complete all the same.
        if (!rack.HeroModeActive)
        {
            rack.AddMoves(_moves);
            rack.Notifications.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
            rack.Notifications.RaiseAudio("SuperRockAddMoves");
        }

        OnActionComplete();
    }
}
