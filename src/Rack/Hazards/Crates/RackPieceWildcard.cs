namespace CoreRack;

/// <summary>A piece without a colour, which goes with any. Only where all moves are lines does it take on the colour of its line.</summary>
public abstract class RackPieceWildcard : RackPiece
{
    public override HitBy HitBy => HitBy.Twister | HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.None;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => "wildcard";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "wildcard";
        FoodIndex = -1;
        _selectionCount = 0;
    }

    protected override int TakeColor(int color) => _rack.OrNull()?.isDragOnlyLevel() == true ? color : -1;
}
