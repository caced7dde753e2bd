namespace CoreRack;

public abstract class RackPieceBigMover : RackPiece
{
    public bool finishedMoving { get; set; }
    public bool didMove { get; set; }
    public bool canMove { get; set; }
    public List<Vector2> GetNextLocations() => [];
}
