namespace CoreRack;

/// <summary>One goal of the running level: what to collect, how many, and how far the player has come.</summary>
public sealed partial class RackTarget
{
    public enum CollectType
    {
        None = 0,

        /// <summary>Collected pieces fly to the display.</summary>
        FlyTo = 1,

        /// <summary>The player drags pieces into the goal's cells.</summary>
        DragTo = 2,
    }

    public static Vector2 DefaultPosition => new(-99, -99);

    private readonly RackDef _rackDef;

    /// <summary>A goal for pieces that only fly somewhere for show.</summary>
    public RackTarget(RackDef rackDef)
    {
        _rackDef = rackDef;
        bIsFakeTarget = true;
        PanelIndex = rackDef.CurrentPanel;
    }

    public RackTarget(RackTargetManager.RackDefTarget definition, RackDef rackDef)
    {
        _rackDef = rackDef;
        Position = definition._coord;
        Position2 = definition._coord2;
        Size = definition._size;
        Pieces = [.. definition._pieceCoords];
        Name = definition._name;
        KeyId = definition._keyId;
        AvatarName = definition._avatar.Length > 0 ? definition._avatar : definition._flyToUI;
        FoodIndex = Math.Max(-1, definition._typeIndex);
        Goal = definition._goal;
        CollectMethod = definition._collectMethod;
        ClassName = definition._className;
        SpriteName = definition._spriteName;
        MinOnRack = definition._min;
        MaxOnRack = definition._max;
        DropColumnFilter = definition._dropColumnFilter;
        AddPercentage = definition._addPercentage;
        IncreasedPercentageStepAmount = definition._increasedPercentageStepAmount;
        IncreasedPercentageAmount = -definition._increasedPercentageStepAmount;
        Level = definition._level;
        IsWinCondition = definition._isWinCondition;
        IsLumaraTarget = definition._isLumaraTarget;
        IsSugarTarget = definition._isSugarTarget;
        IsColorizeTarget = definition._isColorizeTarget;
        RotateOnFlyTo = definition._rotateOnFlyTo;
        RefillTotalAmount = definition._refillAmount;
        FlyToUI = definition._flyToUI;
        BalloonDropFoodID = definition._balloonDropFoodID;
        BalloonDropNotif = definition._balloonDropNotif;
        BalloonDropMin = definition._balloonDropMin;
        BalloonDropMax = definition._balloonDropMax;
        BalloonLevelMin = definition._balloonLevelMin;
        BalloonLevelMax = definition._balloonLevelMax;
        BalloonLimitRespawn = definition._balloonLimitRespawn;
        BalloonDropGood = definition._balloonDropGood;
        BalloonDropBad = definition._balloonDropBad;
        BalloonUseArchFlight = definition._balloonUseArchFlight;
        BalloonStartPortrait = definition._balloonStartPortrait;
        BalloonStartLandscape = definition._balloonStartLandscape;
        RevealId = definition._revealId;
        MirrorFlyToPosition = definition._mirrorFlyToPosition;
        MoveIntervals = definition._moveIntervals;
        CurrentMoveInterval = definition._currentMoveInterval;
        PanelIndex = definition.PanelIndex;
        Column = definition.Column;
        Row = definition.Row;
        SpawnIndex = definition.SpawnIndex;
        UseColors(rackDef);
    }

    public Vector2 Position { get; set; }
    public Vector2 Position2 { get; set; }
    public List<Vector2> Pieces { get; set; } = [];
    public Vector2 Size { get; set; }

    /// <summary>The pen to which the player drags the pieces, from corner to corner.</summary>
    public Rect PenRect => CollectMethod != CollectType.DragTo || Pieces.Count == 0 ? default
        : Rect.Between(Pieces.Aggregate(Vector2.Min) - new Vector2(.5f), Pieces.Aggregate(Vector2.Max) + new Vector2(.5f));

    public bool HasPen => PenRect.Width > 0;

    /// <summary>The colour that is collected; -1 for none.</summary>
    public int FoodIndex { get; set; }

    public int Goal { get; set; }
    public string Name { get; set; } = "";
    public string KeyId { get; set; } = "";
    public string AvatarName { get; set; } = "";
    public CollectType CollectMethod { get; set; }
    public string SpriteName { get; set; } = "";
    public int MinOnRack { get; set; }
    public int MaxOnRack { get; set; }
    public bool RequiredOnRack => MinOnRack >= 1 || MaxOnRack > 0;
    public int[]? DropColumnFilter { get; set; }
    public int AddPercentage { get; set; }
    public bool StartIncreasePercentage { get; set; }
    public int IncreasedPercentageAmount { get; set; }
    public int IncreasedPercentageStepAmount { get; set; }
    public string ClassName { get; set => (field, _takesFrogs) = (value, value == FrogsClass); } = "";
    public int Level { get; set; }
    public bool IsWinCondition { get; set; }
    public bool IsIngredient => CollectMethod != CollectType.None && Goal >= 1 && IsWinCondition;
    public bool IsLumaraTarget { get; set; }
    public bool IsColorizeTarget { get; set; }
    public bool IsSugarTarget { get; set; }
    public bool RotateOnFlyTo { get; set; }
    public int RefillTotalAmount { get; set; }
    public string HintName { get; set; } = "";
    public int BalloonDropFoodID { get; set; }
    public string BalloonDropNotif { get; set; } = "";
    public int BalloonDropMin { get; set; }
    public int BalloonDropMax { get; set; }
    public int BalloonLevelMin { get; set; }
    public int BalloonLevelMax { get; set; }
    public bool BalloonLimitRespawn { get; set; }
    public bool BalloonDisableThisTurn { get; set; }
    public int BalloonDropGood { get; set; }
    public int BalloonDropBad { get; set; }
    public bool BalloonUseArchFlight { get; set; }
    public Vector2 BalloonStartPortrait { get; set; }
    public Vector2 BalloonStartLandscape { get; set; }
    public string RevealId { get; set; } = "";
    public bool MirrorFlyToPosition { get; set; }
    public int MoveIntervals { get; set; }
    public int CurrentMoveInterval { get; set; }
    public int PanelIndex { get; set; }
    public List<int>? Column { get; set; }
    public List<int>? Row { get; set; }
    public int SpawnIndex { get; set; }
    public bool bIsFakeTarget { get; set; }

    /// <summary>The display's object that collected pieces fly to.</summary>
    public string FlyToUI { get; set; } = "";
}
