namespace CoreRack;

public enum MoveType
{
    Move = 0,
    Swap = 1,
    Add = 2,
    CollapseStart = 3,
    ShuffleBegin = 4,
    ShuffleEnd = 5,
}

public enum SwipingPingType
{
    /// <summary>The selected pieces have changed.</summary>
    Selection = 0,

    /// <summary>So has the preview of the splitter that they would make.</summary>
    Splitter = 1,
}

public enum GamePingType
{
    SelectionComplete = 0,
    GameOver = 1,
    TurnComplete = 2,
}

public sealed class ResultMoveEventArgs(MoveType type, Vector2 from = default, Vector2 to = default) : EventArgs
{
    public MoveType Type { get; set; } = type;
    public Vector2 From { get; set; } = from;
    public Vector2 To { get; set; } = to;
}

public sealed class SwipingPingEventArgs(SwipingPingType type) : EventArgs
{
    public SwipingPingType Type { get; set; } = type;
}

public sealed class GamePingEventArgs(GamePingType type) : EventArgs
{
    public GamePingType Type { get; set; } = type;
}
