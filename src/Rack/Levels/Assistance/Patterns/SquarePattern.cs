namespace CoreRack;

/// <summary>Two by two, one swap away; none on a level where squares don't match.</summary>
public sealed class SquarePattern : PatternSet
{
    public SquarePattern(Rack rack) : base(rack.Dimension)
    {
        if (rack.isSquareMatchEnabled) AddInAllWays([0, 0, 0, 1, 1, 1, 2, 0, 1, 0], 2, "Pattern 4Box", false, true);
    }
}
