namespace CoreRack;

/// <summary>Three of a two by two square, which the fourth would complete.</summary>
public sealed class SquareInPlace : PatternSet
{
    public SquareInPlace(RackDimension dimension) : base(dimension) => Add([0, 0, 1, 0, 0, 1, 1, 1], 0, false, 1, 1, "Match Square", false);
}
