namespace CoreRack;

public abstract class RackPieceWhirlpool : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level) => throw new NotImplementedException();

    public RackPiece? GetCapturedPiece() => throw new NotImplementedException();
}
