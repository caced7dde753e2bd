namespace CoreRack;

/// <summary>A level as the board uses it: its size and cells, colours, rules, goals and features.</summary>
public sealed partial class RackDef
{
    public enum SecondaryColoringType
    {
        Once = 0,
        Move = 1,
        Collapse = 2,
    }

    public enum PanelDirection
    {
        Down = 0,
        Up = 1,
        Left = 2,
        Right = 3,
    }

    public enum ScreenEffect
    {
        None = 0,
        Sepia = 1,
    }

    private const int MaxSize = 99;

    /// <summary>The board on which it is played, or was last.</summary>
    public Rack? Rack { get; set; }

    /// <summary>Used by one board after the other.</summary>
    public CellStock CellStock { get; } = new();

    public int Width { get; set; }
    public int Height { get; set; }
    public List<RackBonuses.Bonus> Bonuses { get; } = [];
    public OrderedDictionary<Vector2, RackDefCell> CellMap { get; } = [];

    /// <summary>Colours that the refill uses first, in order; null when there are none. On a level of panels the current panel's.</summary>
    public List<int>? FixedHopper { get; set; }

    public List<List<int>?> PanelHoppers { get; } = [];
    public RackColorSet ColorSet { get; set; } = new();
    public List<RackDefColorOverride>[]? ColorOverrides { get; set; }
    public List<int> StarGoals { get; } = [];

    /// <summary>The level's record in the game's data; null for a script that is played without one.</summary>
    public ProtoArcadeLevel? Level { get; set; }

    public RackTargetManager TargetManager { get; }
    public RackCascadeManager CascadeManager { get; }
    public RackScrollManager ScrollManager { get; }
    public RackWinLose WinLose { get; }
    public List<RackColorSet> PanelColorSets { get; } = [];

    /// <summary>-1 when the level fixes no seed.</summary>
    public int RandomSeed { get; set; } = -1;

    public int ScriptChecksum { get; set; }
    public List<string> PreLevelPowerups = [];
    public List<string> InLevelPowerups = [];
    public bool HeroModeEnabled { get; set; }
    public bool GrantForSupersOnWin { get; set; }
    public bool SquareMatchEnabled { get; set; }
    public RackRules Rules { get; }
    public bool HintsEnabled { get; set; }
    public bool HintsOnlyMatch3 { get; set; }
    public bool WaterInteract;
    public int WaterPlumpCountMin;
    public int WaterPlumpCountMax;
    public int WaterPlumpPercentGoalFruit;
    public int WaterPlumpIncrementAmountMin;
    public int WaterPlumpIncrementAmountMax;

    /// <summary>A square earns a seeker.</summary>
    public bool TwoByTwoSplitter;

    public int MaxTileLevel;
    public int TimerInSeconds;
    public bool HideLevelLoadToaster;

    /// <summary>What Marzel points at when he says what is new: cells ("3,4|3,5"), or a word for what is there, as in the steps of a lesson.</summary>
    public string NewsAbout = "";

    public Color BackgroundColor = Color.White;

    public List<int> HardCurrencyBonus = [];
    public int tornadoFruitChance;
    public int tornadoMinCountdown = 3;
    public int tornadoMaxCountdown = 6;
    public int tornadoMaxPieceCount;
    public int tornadoPiecesCount;
    public int hourglass_time;
    public int hourglass_moves;
    public int hourglass_start;
    public bool isHourglassLevel;
    public List<string> MusicOverride = [];
    public bool MusicIsSequential = true;
    public float MusicDelay;
    public string? NameOverride;
    public bool IsBonusLevel;
    public bool GiveBoostsPostFTUE;
    public bool IsTestLevel;
    public bool RackDropShadowEnabled = true;
    public bool SplittersOff;
    public bool PrizedOff;
    public bool BarrelsOff;
    public bool PaintOff;
    public SecondaryColoringType DynamicColorSecondaryColoring = SecondaryColoringType.Once;
    public bool DynamicColorMatchAdjacent;
    public ScreenEffect screenEffect = ScreenEffect.None;
    public RackTransitionIntro? rackTransitionIntro;
    public RackTransitionOutro? rackTransitionOutro;
    public RackDefVOCallout? voCallout;
    public string? dragTune;
    public bool IsHardLevel;
    public bool IsLumaraLevel;
    public bool IsVersusLevel;
    public bool IsWizardLevel;
    public bool IsSugarLevel;
    public bool SugarLevelDebug;
    public bool IsPanelLevel;
    public int PanelCount = 1;
    public int CurrentPanel;
    public PanelDirection PanelsDirection = PanelDirection.Down;
    public int PanelSize;
    public List<int> PanelGhosts = [];
    public int Ghosts;
    public int machineId;

    /// <summary>Cells that features mark as never changing.</summary>
    public List<Vector2> ImmutableCells = [];

    /// <summary>Its last board has gone, and no other has begun.</summary>
    private bool _isUnloaded;

    private int? _dragTuneCount;

    /// <summary>Turns that ended on the current panel.</summary>
    private int _currentPanelMoves;

    public RackDef()
    {
        WinLose = new RackWinLose(this);
        TargetManager = new RackTargetManager(this);
        CascadeManager = new RackCascadeManager(this);
        ScrollManager = new RackScrollManager(this);
        Rules = new RackRules();
        HintsEnabled = !RackPlay.IsSimulating;
        CreateFeatures();
        RackNotifications.Shown.RaiseRegisterFeatures(this);
    }

    /// <summary>Badges are gathered on it.</summary>
    public bool IsDailyLevel => GetFeature<RackFeatureDailyLevel>() is { IsEnabled: true };

    /// <summary>Of how many sounds the tune consists that is heard while the player draws a path.</summary>
    public int dragTuneCount => _dragTuneCount ??= dragTune == null ? 0
        : JXProtoDatabase.GetDataByType<ProtoSound>(true)?.Values.Count(sound => sound.id?.StartsWith(dragTune, StringComparison.Ordinal) == true) ?? 0;

    public string LevelName => Level?.name ?? "";

    /// <summary>What is different about the level.</summary>
    public LevelKind Kind => Level?.Kind ?? LevelKind.Journey;

    /// <summary>What stands behind "Level". Those beside the journey are counted by themselves.</summary>
    public string ShownName => NameOverride is { Length: > 0 } name ? name
        : Level is { levelNum: > 0 } level ? Rack!.Host.GetLevelNumberInRegion(level).ToString(System.Globalization.CultureInfo.InvariantCulture)
        : LevelName; // a script from a file has no number

    private List<RackDefColorOverride>? CurrentOverrides =>
        ColorOverrides != null && CurrentPanel < ColorOverrides.Length ? ColorOverrides[CurrentPanel] : null;

    /// <summary>Prepares the definition for a new board, also when an earlier one has played it already.</summary>
    public void Initialize()
    {
        CurrentPanel = 0;
        _currentPanelMoves = 0;
        if (IsPanelLevel) UsePanelContents();
        TargetManager.Initialize();
        CascadeManager.Initialize();
        if (!_isUnloaded) UnloadFeatures();
        _isUnloaded = false;
        foreach (var feature in Features) feature.Initialize();

        HasBigPieces = BigPieceCreators.Exists(static feature => feature.HasBigPieces);
        tornadoPiecesCount = 0;
        ResetColorOverrides();
    }

    public void Unload()
    {
        UnloadFeatures();
        TargetManager.Unload();
        Rack!.Notifications.RaiseRackUnload();
    }

    private void UnloadFeatures()
    {
        foreach (var feature in Features) feature.Unload();
        _isUnloaded = true;
    }

    /// <summary>Keeps the size within what a board can have.</summary>
    public void Normalize()
    {
        Width = Math.Clamp(Width, 1, MaxSize);
        Height = Math.Clamp(Height, 1, MaxSize);
    }

    public RackDefCell GetOrMakeCell(Vector2 coord)
    {
        if (!CellMap.TryGetValue(coord, out var cell)) CellMap.Add(coord, cell = new RackDefCell(coord));
        return cell;
    }

    public List<Vector2> GetPlayableCoords()
    {
        var coords = new List<Vector2>(CellMap.Count);
        foreach (var (coord, cell) in CellMap)
        {
            if (cell._startType != RackDefCellType.OutOfBounds) coords.Add(coord);
        }

        return coords;
    }

    public bool IsHole(Vector2 coord) => !CellMap.TryGetValue(coord, out var cell) || cell._startType == RackDefCellType.OutOfBounds;

    public bool IsCoordInBounds(Vector2 coord) => coord.X >= 0 && coord.X < Width && coord.Y >= 0 && coord.Y < Height;

    public int GetStarGoal(int index) => index < StarGoals.Count ? StarGoals[index] : 0;

    /// <summary>Changes the colours' weights as the script plans it.</summary>
    public void EndOfTurn(Rack rack)
    {
        if (CurrentOverrides is not { } overrides) return;
        _currentPanelMoves++;
        var hasFired = false;
        foreach (var change in overrides)
        {
            if (change._triggered || change._moveCount >= _currentPanelMoves) continue;
            change._triggered = hasFired = true;
            rack.ColorSet.SetWeight(change._index, change._weight, true);
        }

        if (hasFired) rack.Progress.ColorList.RebuildColorList();
    }

    /// <summary>A colour leaves play: what the script still plans for it on this panel never happens.</summary>
    public void ClearOverrides(int colorIndex)
    {
        foreach (var change in CurrentOverrides ?? [])
        {
            if (change._index == colorIndex) change._triggered = true;
        }
    }

    public void ResetColorOverrides()
    {
        foreach (var changes in ColorOverrides ?? [])
            foreach (var change in changes) change._triggered = false;
    }
}
