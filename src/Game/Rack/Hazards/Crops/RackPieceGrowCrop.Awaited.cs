/*
 * Keeps a flag for the current collapse, which its users must reset themselves; CreatePiece
 * throws.
 */
namespace CoreRack;

public abstract class RackPieceGrowCrop : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
    public bool TriggeredThisCollapse { get; set; }
}
