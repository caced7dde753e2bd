namespace CoreRack;

/// <summary>The finger on the board, in cells, and how long ago the player has done something.</summary>
public sealed class RackFinger
{
    private float _idleTimeBase = Time.time;

    /// <summary>Its way since it came down.</summary>
    public List<SimpleTouch> History { get; } = [];

    /// <summary>The places that it has passed since it came down; they stay until it comes again.</summary>
    public List<Vector2> Places { get; } = [];

    public bool IsDown { get; set; }

    public float IdleTime => Time.time - _idleTimeBase;

    public void ResetIdleTimer() => _idleTimeBase = Time.time;
}
