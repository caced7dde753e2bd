/*
 * Keeps the state of a boulder piece, though CreatePiece throws.
 */
namespace CoreRack;

public abstract class RackPieceBoulder : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target, int foodIndex) => throw new NotImplementedException();
    public bool IsCleared { get; set; }
    /// <summary>
    /// Starts at -1, which keeps an unset colour apart from index 0.
    /// </summary>
    public int BoulderColorIndex { get; set; } = -1;
    public int BoulderId { get; set; }
    /// <summary>
    /// Looks only at this piece's own flag and asks no other piece.
    /// </summary>
    public bool AreAllSlaveCleared() => IsCleared;
}
