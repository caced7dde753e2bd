namespace CoreRack;

public abstract class RackPieceTicket : RackPieceComposite
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
}
