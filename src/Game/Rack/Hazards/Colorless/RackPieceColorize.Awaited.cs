/*
 * Remembers whether it was colorized and is never a seeker's target; CreatePiece throws.
 */
namespace CoreRack;

public abstract class RackPieceColorize : RackPieceDynamicColor
{
    public bool WasColorized { get; set; }
    public bool CanSeekerTargetPiece() => false;
    public static RackPiece CreatePiece(int x, int y, RackTarget? target) => throw new NotImplementedException();
}
