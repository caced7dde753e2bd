using System.Collections;

namespace CoreRack;

/// <summary>A power-up is being used. Each kind has a state of its own; what they share is here.</summary>
public abstract class RackInputPowerupState : RackInputState
{
    protected List<Vector2> Points => rack.Selection.Points;

    /// <summary>A new target: choosing it pays for the power-up and fires it, within the call.</summary>
    protected void Choose(Vector2 cell)
    {
        Points.Clear();
        Points.Add(cell);
        rack.InteractivePowerupClick(cell);
    }

    protected void ReturnToPlay() => rack.InputSetMode(rack.DefaultInputMode);

    protected void DisablePause() => rack.Host.TogglePauseButtonEnabled(false, true);

    /// <summary>What the power-up sets going is a turn of its own.</summary>
    protected void BeginTurn()
    {
        rack.CollapseCountThisTurn = 0;
        Notifications.RaiseBeginTurn();
    }

    protected RackAction? Pop(RackPiece piece) => RackActionProcessMatches.QueueAction(null, piece, true, false, false, false);

    protected void QueueCollapse() => RackActionCollapse.QueueAction(rack, null, true, 0, true);

    /// <summary>A hit on one cell of a boulder is the whole boulder's business.</summary>
    protected static bool TryClearBoulderPart(RackPiece piece)
    {
        if (piece is not RackPieceBoulder { Master: { } master } part) return false;
        master.SlaveCleared(null, part, part.BoulderColorIndex, false);
        return true;
    }

    /// <summary>While a tool is at work nobody moves the pieces below it.</summary>
    protected void StartWork(IEnumerator work) => StartRoutine(Work(work));

    private IEnumerator Work(IEnumerator work)
    {
        rack.Locks.Lock(GameBusyLockManager.LockType.Powerup);
        try
        {
            yield return work;
        }
        finally
        {
            rack.Locks.Unlock(GameBusyLockManager.LockType.Powerup);
        }
    }

    protected IEnumerator WaitForRest()
    {
        yield return rack.WaitWhileBusy();
    }
}
