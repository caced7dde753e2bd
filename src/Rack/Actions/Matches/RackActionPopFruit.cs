/*
 * Takes a piece off the board, counts it for its goal and ends it, by a flight or by a shrink that
 * is waited out. QueueAction hands the piece to the running action if it can, else it queues a new
 * one. TryDoAtOnce and TryTake both go through LeaveBoard, which says whether anything is left to
 * shrink, and OnWaited destroys the whole group together. One wait is enough because those in a
 * group began in the same beat and shrink for the same time.
 */
namespace CoreRack;

/// <summary>Ends a piece: it counts for its goal, and flies there or shrinks away. Those that shrink together share one.</summary>
public sealed class RackActionPopFruit(RackPiece piece) : RackActionBaseFruitUtil
{
    private const float ShrinkSeconds = 0.5f;
    private const float ShrinkSecondsOfContainer = 0.05f;

    private RackTarget? _target;

    /// <summary>Those that go with the first one.</summary>
    private List<(RackPiece Piece, RackTarget? Target)>? _others;
    private int _beat;

    public static void QueueAction(RackAction? parent, RackPiece piece)
    {
        var actions = piece._rack.ActionManager;
        // TryTake stands last in the test because it already takes the piece off the board: after
        // true nothing more is to be done for it, even if it did not join the group.
        if (actions.RunsAtOnce && actions.GetTopMostActiveAction() is RackActionPopFruit last && last.ParentAction == parent && last.TryTake(piece)) return;
        actions.Queue(new RackActionPopFruit(piece), parent);
    }

    internal override void Prepare() => _target = FindGoal(piece);

    protected override bool TryDoAtOnce()
    {
        if (!LeaveBoard(piece, _target))
        {
            OnActionComplete();
            return true;
        }

        _beat = RackRoutines.Beat;
        BeginToShrink(piece);
        WaitFor(SecondsOf(piece));
        return true;
    }

    protected override void OnWaited()
    {
        End(piece, _target);
        // Without others the count is null, the comparison is false and the loop does not run.
        for (var i = 0; i < _others?.Count; i++) End(_others[i].Piece, _others[i].Target);
        OnActionComplete();
    }

    private void BeginToShrink(RackPiece leaving) => rack.Signs.RaisePieceShrinks(leaving, SecondsOf(leaving));

    private void End(RackPiece gone, RackTarget? target)
    {
        gone.Destroy(0);
        if (target != null) rack.Signs.RaiseGoalFed(target);
    }

    private static float SecondsOf(RackPiece piece) => piece.isPieceBarrel || piece.isPieceDragger ? ShrinkSecondsOfContainer : ShrinkSeconds;

    private bool TryTake(RackPiece other)
    {
        // A barrel shrinks for 0.05 s and a fruit for 0.5 s, so they cannot share a wait. The
        // exact comparison works because both values come from the same two constants.
        if (_beat != RackRoutines.Beat || SecondsOf(other) != SecondsOf(piece)) return false;
        var target = FindGoal(other);
        if (!LeaveBoard(other, target)) return true;
        (_others ??= []).Add((other, target));
        BeginToShrink(other);
        return true;
    }

    /// <summary>True when it has yet to shrink away.</summary>
    private bool LeaveBoard(RackPiece leaving, RackTarget? target)
    {
        if (!leaving.IsThere || !RemovePieceFromRack(leaving)) return false;
        var wasSplitterTriggered = leaving.WasSplitterTriggered;
        var shrinks = Pop(leaving, target);
        rack.Notifications.RaiseFruitConsumed(leaving); // who hears of it finds it popped
        rack.Notifications.RaiseRackItemPop(rack.CollapseCountThisTurn, wasSplitterTriggered);
        return shrinks;
    }

    /// <summary>What a special has claimed stays; what is frozen loses a layer and stays, too.</summary>
    private bool RemovePieceFromRack(RackPiece leaving)
    {
        // True without a removal: Pop still has to see the claimed piece.
        if (leaving.ClaimedBySuperLevel != 0) return true;
        if (!leaving.IsConsumeable())
        {
            if (leaving.FrostCount > 0) leaving.BreakFrostLayer();
            return false;
        }

        return rack.PieceManager.RemovePiece(leaving, "");
    }

    private bool Pop(RackPiece leaving, RackTarget? target)
    {
        if (leaving.ClaimedBySuperLevel != 0)
        {
            // The first pop raises the level from 1 to 2, so a later call does not pop it again.
            if (leaving.ClaimedBySuperLevel == 1)
            {
                leaving.Pop();
                leaving.ClaimedBySuperLevel = 2;
            }

            return false;
        }

        if (!leaving.IsThere)
        {
            leaving.Destroy(0);
            return false;
        }

        if (leaving.IsConsumeable()) target?.Collect(leaving.GetFinalCollectableValue());
        leaving.fruit.OrNull()?.DestroyGravityEffect();
        leaving.Pop();
        if (FliesToGoal(leaving, target))
        {
            rack.FlyToTargets.Add(leaving);
            FlyToSequenceCoroutine(leaving, target, 0, 1, 0, 0, 0, OnFlyToComplete);
            return false;
        }

        // A piece that flies has its sugar taken in FlyToSequenceCoroutine; one that shrinks loses
        // it here.
        TakeSugar(leaving);
        return true;
    }

    private static void OnFlyToComplete(RackItem_FlyToTarget.Info flight) => flight.Piece.Destroy(0);

    /// <summary>
    /// A piece flies only if a super set it off or it had a delay, and only to a goal on the
    /// current panel.
    /// </summary>
    private bool FliesToGoal(RackPiece leaving, RackTarget? target) =>
        (leaving.WasTriggeredBySuper || leaving.PopDelay != 0) && !leaving.isPiecePaintFruit
        && target != null && target.PanelIndex == rack.RackDef.CurrentPanel
        && (target.Goal > 0 || target.CollectMethod != RackTarget.CollectType.None || target.bIsFakeTarget);
}
