namespace CoreRack;

/// <summary>
/// A special that comes from outside the board. It has no colour, matches nothing and shrugs off beams and bursts; it goes
/// off when the player swaps it or taps it twice.
/// </summary>
public abstract class RackPieceBoost : RackPiece
{
    public override HitBy HitBy => HitBy.Twister | HitBy.Clearing | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = GetID();
        FoodIndex = -1;
        _selectionCount = 0;
        ResetCombo();
        DisablePopAdjacent();
        _isSpecialSingleSwappable = true;
        _isSpecialDoubleTappable = true;
    }

    public override bool CanBeSplitterTriggered() => false;

    public override bool IsDraggable() => false;

    public override bool CanBePrizedFruitTriggered() => false;

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (!WasTriggered) Fire(parentAction);
    }

    protected void Fire(RackAction? parentAction)
    {
        base.Trigger(parentAction, false);
        RackActionDoSuper.QueueAction(parentAction, this, false);
    }
}
