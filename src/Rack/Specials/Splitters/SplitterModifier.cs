namespace CoreRack;

/// <summary>Makes a piece clear the line through it when it goes off.</summary>
public sealed partial class SplitterModifier : RackPieceModifier
{
    public enum DirectionEnum
    {
        Vertical = 0,
        Horizontal = 1,
        Cross = 2,
        DiagonalDownRight = 3,
        DiagonalUpRight = 4,
        EightWay = 5,
        DiagonalCorners = 6,
        None = 7,
    }

    /// <summary>Longer drags make a blast of three lanes, of which the outer ones grow from here.</summary>
    public const int SUPERCRATE_LENGTH_WRAP = 5;

    private Vector2 _activePoint;
    private bool _active;

    public SplitterModifier(RackPiece? parent, DirectionEnum direction) : base(parent) => Direction = ActiveDirection = direction;

    public SplitterModifier(RackPiece? parent, DirectionEnum direction, RackPiece.ECombo combo) : this(parent, direction) => Combo = combo;

    private SplitterModifier(SplitterModifier source) : base(source)
    {
        Direction = source.Direction;
        ActiveDirection = source.ActiveDirection;
        _activePoint = source.ActivePoint;
        DirectFireOnly = source.DirectFireOnly;
        _active = source._active;
        Width = source.Width;
    }

    /// <summary>The blast of another splitter doesn't set it off.</summary>
    public bool DirectFireOnly { get; set; }

    /// <summary>It may fire although its piece is frozen.</summary>
    public bool IsAboveFrost { get; set; }

    public DirectionEnum Direction { get; set; }

    /// <summary>The direction in which it will fire: a chain may have turned it.</summary>
    public DirectionEnum ActiveDirection { get; set; }

    public RackPiece.ECombo Combo { get; } = RackPiece.ECombo.EC_Splitter;

    /// <summary>Parallel lanes.</summary>
    public int Width { get; set; } = 1;

    public bool ActiveFromDrag { get; set; }

    /// <summary>The length of the drag that made it; 0 for all others.</summary>
    public int SuperCrateLength { get; set; }

    /// <summary>Seconds for each cell that the blast travels, in place of the game's own when above 0.</summary>
    public float popDelayOverride { get; set; }

    public bool ignoreBlockers { get; set; }

    /// <summary>It clears every divider on its way.</summary>
    public bool ClearAllDividers { get; set; }

    public Vector2 Point => RackPieceParent?.Position ?? Vector2.Zero;

    /// <summary>Where the blast starts: its own cell unless it has been moved.</summary>
    public Vector2 ActivePoint
    {
        get => _active ? _activePoint : Point;
        set => _activePoint = value;
    }

    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            _activePoint = Point;
        }
    }

    public bool CanFire => IsAboveFrost || RackPieceParent is not { FrostCount: > 0 };

    public static DirectionEnum GetRandomDirection(Rack rack) => rack.RandomInt(2) == 0 ? DirectionEnum.Vertical : DirectionEnum.Horizontal;

    /// <summary>Turns across the splitter whose blast has reached it.</summary>
    public void FlipIfSame(SplitterModifier other)
    {
        if (ActiveDirection == DirectionEnum.Cross || other.ActiveDirection == DirectionEnum.Cross)
        {
            if (ActivePoint.X == other.ActivePoint.X) TurnTo(DirectionEnum.Horizontal);
            else if (ActivePoint.Y == other.ActivePoint.Y) TurnTo(DirectionEnum.Vertical);
            return;
        }

        if (ActiveDirection == other.ActiveDirection)
            TurnTo(ActiveDirection == DirectionEnum.Horizontal ? DirectionEnum.Vertical : DirectionEnum.Horizontal);
    }

    public override RackPieceModifier Clone() => new SplitterModifier(this);

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["Class"] = "SplitterModifier";
        dict["ActiveDirection"] = ActiveDirection.ToString();
        dict["Direction"] = Direction.ToString();
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        base.Deserialize(dict);
        ActiveDirection = ReadDirection(OrvaneUtil.GetOrDefault(dict, "ActiveDirection", "Horizontal")) ?? ActiveDirection;
        Direction = ReadDirection(OrvaneUtil.GetOrDefault(dict, "Direction", "Horizontal")) ?? Direction;
    }

    /// <summary>Only these three are kept in a saved board.</summary>
    public static DirectionEnum? ReadDirection(string? name) => name switch
    {
        "Horizontal" => DirectionEnum.Horizontal,
        "Vertical" => DirectionEnum.Vertical,
        "Cross" => DirectionEnum.Cross,
        _ => null,
    };

    private void TurnTo(DirectionEnum direction) => Direction = ActiveDirection = direction;
}
