namespace CoreRack;

/// <summary>A component that belongs to a board: the one above it. What stands beside the boards belongs to the running one.</summary>
public abstract class RackPart : RackBehaviour
{
    private Rack? _board;

    protected Rack rack => _board.Exists() ? _board : FindBoard();

    protected RackNotifications Notifications
    {
        get
        {
            var board = rack;
            return ReferenceEquals(board, null) ? RackNotifications.Shown : board.Notifications;
        }
    }

    protected RackHost Host => rack.OrNull()?.Host ?? RackHost.Game;

    protected bool IsSimulating => rack.OrNull()?.IsSimulating ?? RackPlay.IsSimulating;

    protected bool DisableGraphics => rack.OrNull()?.DisableGraphics ?? RackPlay.DisableGraphics;

    private Rack FindBoard()
    {
        if (Object.GetOwner<Rack>() is { } above) _board = above;
        else if (Rack.Shown.OrNull() is { } running) _board = running;
        return _board!;
    }
}
