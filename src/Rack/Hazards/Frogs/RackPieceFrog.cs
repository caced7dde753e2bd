/*
 * Holds what a frog steals and decides how a cleared frog is counted. CreatePiece sets the board
 * and calls Init; CustomInit then hands over the numbers of the spawner, which are zero until that
 * happens. When the frog is cleared, Trigger either sends it flying to the goal on display or,
 * where there is no display, counts it at once through OnCollect.
 */
namespace CoreRack;

/// <summary>Sits among the fruit and matches like it. Cleared, it jumps to its goal.</summary>
public sealed class RackPieceFrog : RackPieceFruit
{
    public const string GOAL_COLLECTED_TRIGGER = "CollectedGoal";

    /// <summary>A pop without delay would be taken for none.</summary>
    private const float ShortestPopDelay = 0.001f;

    private int _parentSpawnerId;
    private int _numOfSupersToSteal;
    private int _numMovesToSteal;

    public static RackPieceFrog CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var frog = new RackPieceFrog { _rack = rack };
        frog.Init(x, y, target);
        return frog;
    }

    /// <summary>
    /// Depends on the frog's present place: in a column whose top row is 8, a frog at 8 is rated as
    /// FrogPieceTopRow and one at 7 as Lowest. The value changes as frogs climb, so an order built
    /// on it must be refreshed after a move.
    /// </summary>
    public override SeekerRackCellSorter.SeekerSortType? RocketValue =>
        Position.Y == _rack.GetTopRow((int)Position.X) ? SeekerRackCellSorter.SeekerSortType.FrogPieceTopRow : SeekerRackCellSorter.SeekerSortType.Lowest;

    public override void RateForGoals(ref RocketRating rating) => rating.Serve(RackWinLose.EndCondition.Frogs, CoreRackSettings.FrogCollectGoalPriority);

    public override bool StaysWhatItIs => true;

    public override string GetID() => "frogs";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "frogs";
        // Looked up through _rack, which is why CreatePiece sets that field before it calls Init.
        Feature = _rack.RackDef.GetFeature<RackFeatureFrogs>();
    }

    /// <summary>What it takes along when it gets away.</summary>
    public void CustomInit(int parentSpawnerId, int numOfSupersToSteal, int numMovesToSteal)
    {
        _parentSpawnerId = parentSpawnerId;
        _numOfSupersToSteal = numOfSupersToSteal;
        _numMovesToSteal = numMovesToSteal;
    }

    public int GetParentSpawnerId() => _parentSpawnerId;

    public int GetNumOfSupersToSteal() => _numOfSupersToSteal;

    public int GetNumMovesToSteal() => _numMovesToSteal;

    public override void AddCustomFruitParts()
    {
        base.AddCustomFruitParts();
        // Looks at the number as it is now, so the counter appears only if CustomInit has run
        // before. Stolen supers get no counter.
        if (_numMovesToSteal < 1) return;
        AddCounter("FrogCountersStealMoves");
        ShowCount(_numMovesToSteal);
    }

    public override bool IsValidPlumpPiece() => false;

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (RackTarget != null) FlyOff();
        // With a display the frog gets the goal as its target and flies there. Without one it is
        // counted here, but only if it is free of ice and wasn't triggered before, so that one
        // frog doesn't count twice.
        if (_rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Frogs) is { } condition)
        {
            if (FindGoalOnDisplay(condition) is { } target)
            {
                SetAnimationTrigger(GOAL_COLLECTED_TRIGGER);
                RackTarget = target;
                FlyOff();
            }
            else if (FrostCount == 0 && !WasTriggered) OnCollect(); // nobody sees it arrive
        }

        if (PopDelay == 0) PopDelay = ShortestPopDelay;
        ClaimedBySuperLevel = 0;
        base.Trigger(parentAction, isDragChain);
    }

    public override void OnCollect()
    {
        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Frogs, 1);
        _rack.Notifications.RaiseAudio("EventItemPopped");
    }

    private RackTarget? FindGoalOnDisplay(RackWinLose.Condition condition)
    {
        var hud = _rack.Host.Hud;
        // No display means null, which Trigger takes as the sign to count the frog itself.
        if (hud == null) return null;
        var target = RackTarget.ForCondition(_rack.RackDef, condition, "frogs");
        target.Position = _rack.Host.PlaceOnStage(_rack, hud.GetTargetCollectorPosition(target));
        return target;
    }
}
