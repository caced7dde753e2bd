namespace CoreRack;

/// <summary>Three in a row, one swap away: from the side into a gap or to an end, or along the row.</summary>
public sealed class ThreeInRowPattern : PatternSet
{
    public ThreeInRowPattern(RackDimension dimension) : base(dimension)
    {
        AddTurned([0, 0, 1, -1, 2, 0, 1, 0], 1, "Pattern 3InRow2", false, false, (1, 1), (1, -1));
        AddInAllWays([0, 0, 1, 0, 2, -1, 2, 0], 2, "Pattern 3InRow1", false, false);
        AddTurned([0, 0, 1, 0, 3, 0, 2, 0], 2, "Pattern 3InRow3", false, false, (1, 1), (-1, 1));
    }
}
