namespace CoreRack;

public abstract class RackPieceGrowCrop : RackPiece
{
    public bool TriggeredThisCollapse { get; set; }
}
