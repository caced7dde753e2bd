namespace CoreRack;

/// <summary>Five in a row, one swap away.</summary>
public sealed class BarrelPattern : PatternSet
{
    public BarrelPattern(RackDimension dimension) : base(dimension) =>
        AddTurned([0, 0, 1, 0, 2, -1, 3, 0, 4, 0, 2, 0], 2, "Pattern 5InRow", false, false, (1, 1), (1, -1));
}
