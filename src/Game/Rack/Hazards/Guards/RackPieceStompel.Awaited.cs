/*
 * Gives guards a type of their own; CreatePiece throws.
 */
namespace CoreRack;

public abstract class RackPieceStompel : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
}
