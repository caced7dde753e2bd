namespace CoreRack;

public abstract class RackPiecePot : RackPiece
{
    public static RackPiece CreatePiece(int x, int y) => throw new NotImplementedException();
}
