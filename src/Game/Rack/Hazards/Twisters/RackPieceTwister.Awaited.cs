namespace CoreRack;

public abstract class RackPieceTwister : RackPieceDynamicColor
{
    public static RackPiece CreatePiece(int x, int y, RackTarget? target) => throw new NotImplementedException();
}
