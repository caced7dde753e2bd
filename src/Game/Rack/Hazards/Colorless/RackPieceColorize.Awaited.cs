namespace CoreRack;

public abstract class RackPieceColorize : RackPieceDynamicColor
{
    public bool WasColorized { get; set; }
    public bool ClaimedByMatch { get; set; }
    public bool CanSeekerTargetPiece() => false;
}
