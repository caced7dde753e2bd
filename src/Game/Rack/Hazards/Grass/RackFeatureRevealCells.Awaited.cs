/*
 * Has no keys, so Parse never refuses; cells are never within bounds or removed, but reading the
 * frost count throws.
 */
namespace CoreRack;

public class RackFeatureRevealCells(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public int FrostPiecesUnderReveal => throw new NotImplementedException();

    public bool WithinRevealCellBounds(Vector2 coord, int direction) => false;

    public bool IsPieceRemoved(Vector2 coord) => false;
}
