/*
 * Lies flat and upright only, as mirroring a straight row gives no new shape.
 */
namespace CoreRack;

/// <summary>Four in a row.</summary>
public sealed class SplitterInPlace : PatternSet
{
    public SplitterInPlace(RackDimension dimension) : base(dimension) => AddTurned([0, 0, 1, 0, 2, 0, 3, 0, 0, 0], 0, "Match 4InRow", true, false, (1, 1));
}
