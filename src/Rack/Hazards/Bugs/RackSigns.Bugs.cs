namespace CoreRack;

public partial class RackSigns
{
    /// <summary>From a place to its cell, after so many seconds; it may sit there already.</summary>
    public event Action<Vector2, Vector2, float>? BugCame;
    public void RaiseBugCame(Vector2 start, Vector2 cell, float delay) => BugCame.Tell(start, cell, delay);

    /// <summary>All fly on, each so many seconds after the one before.</summary>
    public event Action<List<(Vector2 From, Vector2 To)>, float>? BugsMoved;
    public void RaiseBugsMoved(List<(Vector2 From, Vector2 To)> moves, float interval) => BugsMoved.Tell(moves, interval);

    public event Action<Vector2>? BugDied;
    public void RaiseBugDied(Vector2 cell) => BugDied.Tell(cell);
}
