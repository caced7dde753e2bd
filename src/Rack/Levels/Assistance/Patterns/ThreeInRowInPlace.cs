/*
 * The cells run across, so the H pattern is a column, V a row.
 */
namespace CoreRack;

/// <summary>Three in a row.</summary>
public sealed class ThreeInRowInPlace : PatternSet
{
    public ThreeInRowInPlace(RackDimension dimension) : base(dimension) => AddTurned([0, 0, 0, 1, 0, 2, 0, 0], 0, "Match 3InRow", true, false, (1, 1));
}
