namespace CoreRack;

/// <summary>Four in a row, one swap away.</summary>
public sealed class SplitterPattern : PatternSet
{
    public SplitterPattern(RackDimension dimension) : base(dimension) => AddInAllWays([0, 0, 1, 0, 2, 1, 3, 0, 2, 0], 2, "Pattern 4InRow", false, true);
}
