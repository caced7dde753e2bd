/*
 * Adds both shapes with the first cell's piece outside, one step from the hole where the arms
 * meet.
 */
namespace CoreRack;

/// <summary>T and L, one swap away.</summary>
public sealed class DraggerPattern : PatternSet
{
    public DraggerPattern(RackDimension dimension) : base(dimension)
    {
        AddTurned([0, 0, 1, 1, 1, -1, 2, 0, 3, 0, 1, 0], 0, "Pattern TEE", false, true, (1, 1), (-1, 1));
        // The piece at 0, 0 moves to 0, -1 and becomes the corner.
        AddInAllWays([0, 0, 1, -1, 2, -1, 0, -2, 0, -3, 0, -1], 0, "Pattern ELL", false, true);
    }
}
