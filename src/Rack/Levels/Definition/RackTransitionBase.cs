namespace CoreRack;

/// <summary>How a board comes or goes tile by tile, as a level's script says it.</summary>
public abstract class RackTransitionBase
{
    /// <summary>The side at which it begins.</summary>
    public enum Alignment
    {
        Up = 0,
        Right = 1,
        Down = 2,
        Left = 3,
    }

    protected const float UsualSize = 9;

    protected int _loopCount;
    protected float _flightDuration;
    protected int _tilesPerDelay;
    protected float _delay;
    protected float _spacingDelay;
    protected Alignment _alignment;
    protected float _rackWidth = UsualSize;
    protected float _rackHeight = UsualSize;

    /// <summary>Loops on the way; without any it is straight.</summary>
    public int LoopCount
    {
        get => _loopCount;
        set => _loopCount = value;
    }

    /// <summary>Seconds that a tile is on its way.</summary>
    public float FlightDuration
    {
        get => _flightDuration;
        set => _flightDuration = value;
    }

    /// <summary>So many start together...</summary>
    public int TilesPerDelay => _tilesPerDelay;

    /// <summary>...and the next ones so many seconds later.</summary>
    public float SpacingDelay => _spacingDelay;

    /// <summary>Seconds until the first starts.</summary>
    public float Delay
    {
        get => _delay;
        set => _delay = value;
    }

    /// <summary>Who goes first.</summary>
    public Alignment alignment => _alignment;
}
