namespace CoreRack;

public abstract class RackPieceRainbowSwirl : RackPiece
{
    public bool isMaster { get; set; }
    public bool CanSeekerTargetPiece() => false;
}
