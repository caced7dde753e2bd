/*
 * Plays two roles, told apart by _isCollect: the pot in its cell, and the thing it made, which
 * flies to the goal. A cleared neighbour leads to Trigger on the pot, which creates the second
 * kind, gives it a target and claims it. When that is collected, OnCollect adds one to the Maker
 * count.
 */
namespace CoreRack;

/// <summary>Each time something is cleared beside it, it sends off one of what it makes.</summary>
public sealed class RackPieceMaker : RackPiece
{
    public const string COLLECT_ID = "maker trigger";

    private const float CollectDelay = 1;

    /// <summary>It is what was made, on its way to the goal.</summary>
    private bool _isCollect;

    /// <summary>
    /// The template is looked up once and then kept, so _isCollect must be set before the first
    /// read. CreatePiece sets it before it calls Init.
    /// </summary>
    public override Template? CustomGraphicTemplate =>
        customGraphicTemplate ??= Templates.Find(_isCollect ? "RackArt/RackItem_MakerCollect" : "RackArt/RackItem_Maker");

    public static RackPieceMaker CreatePiece(Rack rack, int x, int y, bool isCollect)
    {
        var maker = new RackPieceMaker { _rack = rack, _isCollect = isCollect };
        maker.Init(x, y, null);
        return maker;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Shovel | HitBy.Paint | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override void RateForGoals(ref RocketRating rating)
    {
        if (rating.IsAskedFor(RackWinLose.EndCondition.Maker)) rating.Improve(rating.Collectable);
    }

    public override string GetID() => "maker";

    public override void Init(int x, int y, RackTarget? target)
    {
        // The given target is not passed on; a made piece gets its own in Trigger.
        base.Init(x, y, null);
        ClassName = "maker";
        _isCascadable = false;
        _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureMaker>();
    }

    public override bool CanPop() => true;

    public override bool IsDraggable() => false;

    /// <summary>
    /// It counts as a hazard only while the Maker goal is still incomplete.
    /// </summary>
    public override bool IsHazard() => _rack.RackDef.GetFeature<RackFeatureMaker>() is { IsAnIncompleteWinCondition: true };

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // While WasTriggered is set, further neighbours cleared beside the pot make nothing more.
        if (WasTriggered || !_rack.Exists()) return;
        base.Trigger(parentAction, isDragChain);
        // In a level without a Maker win condition, the base trigger has already run, but nothing
        // is made and no animation plays.
        if (_rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Maker) is not { } condition) return;
        SetAnimationTrigger(COLLECT_ID);
        var made = CreateCollectPiece();
        made.RackTarget = RackTarget.ForCondition(_rack.RackDef, condition, "maker");
        made.FlyOff();
        // The made piece waits one second, while the pot's own delay is set to zero.
        made.PopDelay = CollectDelay;
        PopDelay = 0;
        made.ClaimPiece(parentAction);
    }

    public RackPieceMaker CreateCollectPiece()
    {
        // It starts from the pot's own coordinates and is shown separately, as a second piece over
        // the same cell.
        var made = CreatePiece(_rack, (int)Position.X, (int)Position.Y, true);
        made.IsPopAdjacentTriggerEnabled = false; // it stands in no cell
        _rack.Show(made);
        return made;
    }

    public override void OnCollect() => _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Maker, 1);
}
