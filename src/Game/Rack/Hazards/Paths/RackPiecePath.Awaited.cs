namespace CoreRack;

public abstract class RackPiecePath : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
}
