/*
 * Carries out a step that the mover has already decided on and claimed cells for. DoAction breaks
 * what is in front, slides the piece and lets FinishedMove update its cells; if that was the last
 * step, the end animation and the flight to the goal follow. Each way out calls OnActionComplete,
 * directly or when the flight is over.
 */
using System.Collections;

namespace CoreRack;

/// <summary>One step of a large thing: what is before it breaks, it slides on, and at its end it flies to its goal.</summary>
public sealed class RackActionMoveBigMover : RackActionBaseFruitUtil
{
    private const float SlideDepth = -1.7f;
    private const float ShrinkTime = .2f;
    private const float HighlightTime = 1.5f;
    private const float FarthestFlight = 100;

    private RackPieceBigMover mover = null!;

    public static RackActionMoveBigMover? QueueAction(RackAction? parent, RackPieceBigMover mover) =>
        mover._rack.OrNull()?.ActionManager.QueueAction<RackActionMoveBigMover>(parent, mover);

    public override void InitParams(object?[] args) => mover = (RackPieceBigMover)args[0]!;

    protected override IEnumerator DoAction()
    {
        if (!mover.IsThere)
        {
            OnActionComplete();
            yield break;
        }

        // While the board is being cleared, the step does not wait for the breaking, gives up its
        // old cells before the slide, and starts no collapse afterwards.
        var isNormalMove = !_actionMgr.activeActions.Exists(static action => action is RackActionRackClear);
        var breaking = StartRoutine(BreakFruit());
        if (isNormalMove) yield return breaking;
        else mover.DisclaimLastLocations();
        rack.Notifications.RaiseAudio("BigMoverMoved");
        mover.TriggerMoveAnimation();
        if (mover.shouldHighlightCoords) StartRoutine(HighlightGoals());
        yield return CoreRackUtilityLibrary.SlideFruit(mover, mover.Position, mover.GetNextLocation(), mover.moveTime, SlideDepth);
        // Must come before ReachedEnd, which looks at the cells that are updated here.
        mover.FinishedMove(isNormalMove);
        if (!mover.ReachedEnd())
        {
            OnActionComplete();
            yield break;
        }

        rack.Notifications.RaiseAudio("BigMoverReachedEnd");
        mover.TriggerEndAnimation();
        yield return new WaitForSeconds(mover.animationTime);
        rack.Notifications.RaiseRackBigMoverEnd();
        rack.Notifications.RaiseAudio("BigMoverFlyToTarget");
        // The mover may have gone during the wait, so it is asked again. Without a goal to fly to
        // it is destroyed on the spot, and the goal still counts.
        if (mover.IsThere && rack.WinLose.FindWinCondition(RackWinLose.EndCondition.BigMover) is { } condition)
            FlyToSequenceCoroutine(
                mover, mover.RackTarget = RackTarget.ForCondition(rack.RackDef, condition, RackPieceBigMover.ID), 0, 0, 0, 0, FarthestFlight,
                _ => OnFlyToTargetFinished());
        else
        {
            mover.Destroy(0);
            OnFlyToTargetFinished();
        }
    }

    private void OnFlyToTargetFinished()
    {
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.BigMover, 1);
        OnActionComplete();
    }

    /// <summary>What counts for a goal flies there, other fruit goes one by one, and specials go off.</summary>
    private IEnumerator BreakFruit()
    {
        var flying = new List<RackPiece>();
        var matches = new List<PieceMatch>();
        // A copy, since the loop pauses between pieces and FinishedMove can empty the set
        // meanwhile.
        foreach (var piece in mover.GetPiecesToBreak().ToArray())
        {
            if (piece is not { isPieceFruitOnly: true, HasSplitter: false })
            {
                piece.ForceTriggerInstantly = true;
                matches.Add(new PieceMatch(piece));
            }
            else if (piece.RackTarget != null) flying.Add(piece);
            else
            {
                if (!piece.WasScored) piece.ScorePiece();
                // The wait inside the loop makes the fruit go one after another.
                yield return ShrinkAndDestroyFruit(piece, ShrinkTime, true, false);
            }
        }

        // An empty group gives null in place of an action; the step goes on when both groups are
        // done.
        yield return WaitForActionsToComplete(
        [
            flying.Count > 0 ? RackActionGroupFlyToTarget.QueueAction(rack, this, flying) : null,
            matches.Count > 0 ? RackActionProcessMatches.QueueAction(rack, this, matches, false, false, true, false) : null,
        ]);
    }

    private IEnumerator HighlightGoals()
    {
        rack.ClearCellIndicators();
        foreach (var coord in mover.GetTargetLocations()) rack.CreateCellIndicator(coord);
        yield return new WaitForSeconds(HighlightTime);
        // The board may be gone after the wait.
        if (rack.Exists()) rack.ClearCellIndicators();
    }
}
