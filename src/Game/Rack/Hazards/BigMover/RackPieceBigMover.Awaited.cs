/*
 * Holds the flags of a moving piece, but CreatePiece throws and GetNextLocations gives a new empty
 * list each time.
 */
namespace CoreRack;

public abstract class RackPieceBigMover : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, RackTarget? target) => throw new NotImplementedException();
    public bool finishedMoving { get; set; }
    public bool didMove { get; set; }
    public bool canMove { get; set; }
    public List<Vector2> GetNextLocations() => [];
}
