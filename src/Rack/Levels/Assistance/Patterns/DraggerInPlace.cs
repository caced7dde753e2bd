/*
 * Adds both shapes as finished matches, with the hole on the cell where their two arms meet.
 */
namespace CoreRack;

/// <summary>T and L.</summary>
public sealed class DraggerInPlace : PatternSet
{
    public DraggerInPlace(RackDimension dimension) : base(dimension)
    {
        AddTurned([0, 0, 0, 1, 0, -1, 1, 0, 2, 0, 0, 0], 0, "Match TEE", true, false, (1, 1), (-1, 1));
        AddTurned([0, 0, 1, 0, 2, 0, 0, -1, 0, -2, 0, 0], 0, "Match ELL", true, false, (1, 1), (-1, 1));
    }
}
