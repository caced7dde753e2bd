/*
 * Lies flat and upright; the hole, 0, 0, is the first cell itself.
 */
namespace CoreRack;

/// <summary>Five in a row.</summary>
public sealed class BarrelInPlace : PatternSet
{
    public BarrelInPlace(RackDimension dimension) : base(dimension) => AddTurned([0, 0, 1, 0, 2, 0, 3, 0, 4, 0, 0, 0], 0, "Match 5InRow", false, false, (1, 1));
}
