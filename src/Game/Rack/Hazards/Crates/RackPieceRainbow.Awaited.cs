/*
 * Counts as a wildcard by its base type; CreatePiece throws.
 */
namespace CoreRack;

public abstract class RackPieceRainbow : RackPieceWildcard
{
    public static RackPiece CreatePiece(int x, int y, RackTarget? target) => throw new NotImplementedException();
}
