namespace CoreRack;

public abstract class RackPieceDragger : RackPieceWildcard
{
    public bool IsSuperCrate { get; set; }
    public static bool IsSuperCrateDrag() => false;
}
