namespace CoreRack;

/// <summary>A component that belongs to a board: the one above it. What stands beside the boards belongs to the running one.</summary>
public abstract class RackPart : RackBehaviour
{
    private Rack? _board;

    protected Rack rack => _board.Exists() ? _board : FindBoard();

    private Rack FindBoard()
    {
        for (var above = Object; above.Exists(); above = above.Parent)
            if (above.Get<Rack>() is { } board) return _board = board;
        if (GameSession.Rack.OrNull() is { } running) _board = running;
        return _board!;
    }
}
