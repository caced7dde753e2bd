namespace CoreRack;

public abstract class RackPieceRainbowSwirl : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
    public bool isMaster { get; set; }
    public bool CanSeekerTargetPiece() => false;
}
