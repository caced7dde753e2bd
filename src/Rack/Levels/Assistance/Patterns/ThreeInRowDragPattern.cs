/*
 * Adds bent lines of three whose neighbours touch at least at a corner; being solved, they skip
 * the check for early lines.
 */
namespace CoreRack;

/// <summary>Three that a finger can connect.</summary>
public sealed class ThreeInRowDragPattern : PatternSet
{
    public ThreeInRowDragPattern(RackDimension dimension) : base(dimension)
    {
        AddTurned([0, 0, 1, -1, 2, 0, 0, 0], 1, "Pattern 3InRow2", true, false, (1, 1), (1, -1));
        AddInAllWays([0, 0, 1, 0, 2, -1, 2, 0], 2, "Pattern 3InRow1", true, false);
    }
}
