/*
 * Base of the dragger pieces; IsSuperCrate belongs to one piece, while IsSuperCrateDrag is static
 * and always false.
 */
namespace CoreRack;

public abstract class RackPieceDragger : RackPieceWildcard
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target, bool isFlyToDragger) => throw new NotImplementedException();
    public bool IsSuperCrate { get; set; }
    public static bool IsSuperCrateDrag() => false;
}
