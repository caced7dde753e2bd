namespace CoreRack;

/// <summary>Two side by side.</summary>
public sealed class TwoInRowInPlace : PatternSet
{
    public TwoInRowInPlace(RackDimension dimension) : base(dimension) => AddTurned([0, 0, 1, 0, 0, 0], 0, "Pattern 2InRow2", false, false, (1, 1));
}
