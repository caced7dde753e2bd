/*
 * Has its own CreatePiece, without the fly-to flag; it throws too.
 */
namespace CoreRack;

public abstract class RackPieceMovableDragger : RackPieceDragger
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
}
