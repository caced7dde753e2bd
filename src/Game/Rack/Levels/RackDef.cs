using System.Numerics;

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

    public int Width { get; set; }
    public int Height { get; set; }
    public List<RackBonuses.Bonus> Bonuses { get; set; }
    public OrderedDictionary<Vector2, RackDefCell> CellMap { get; set; }

    /// <summary>Colours that the refill uses first, in order; null when the level has none.</summary>
    public List<int>? FixedHopper { get; set; }

    public List<List<int>?> PanelHoppers { get; set; } = [];
    public RackColorSet ColorSet { get; set; }
    public List<RackDefColorOverride>[]? ColorOverrides { get; set; }
    public List<int> StarGoals { get; set; }

    /// <summary>The level's record in the game's data; null for a script that is played without one.</summary>
    public ProtoArcadeLevel? Level { get; set; }

    public RackTargetManager TargetManager { get; set; }
    public RackCascadeManager CascadeManager { get; set; }
    public RackScrollManager ScrollManager { get; set; }
    public RackWinLose WinLose { get; set; }
    public List<RackColorSet> PanelColorSets { get; set; }

    /// <summary>-1 when the level fixes no seed.</summary>
    public int RandomSeed { get; set; } = -1;

    public int ScriptChecksum { get; set; }
    public List<string> PreLevelPowerups = [];
    public List<string> InLevelPowerups = [];
    public bool HeroModeEnabled { get; set; }
    public bool GrantForSupersOnWin { get; set; }
    public bool SquareMatchEnabled { get; set; }
    public RackRules Rules { get; set; }
    public bool HintsEnabled { get; set; }
    public bool HintsOnlyMatch3 { get; set; }
    public bool WaterInteract;
    public int WaterPlumpCountMin;
    public int WaterPlumpCountMax;
    public int WaterPlumpPercentGoalFruit;
    public int WaterPlumpIncrementAmountMin;
    public int WaterPlumpIncrementAmountMax;
    public bool TwoByTwoSplitter;
    public int MaxTileLevel;
    public int TimerInSeconds;
    public bool HideLevelLoadToaster;

    /// <summary>Red, green, blue and alpha, each up to 1.</summary>
    public Vector4 BackgroundColor = Vector4.One;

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
    public int dragTuneCount;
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
    public List<RackFeature> Features { get; }

    /// <summary>Cells that features mark as never changing.</summary>
    public List<Vector2> ImmutableCells = [];

    public RackDef()
    {
        WinLose = new RackWinLose(this);
        CellMap = [];
        PanelColorSets = [];
        ColorSet = new RackColorSet();
        Bonuses = [];
        StarGoals = [];
        TargetManager = new RackTargetManager(this);
        CascadeManager = new RackCascadeManager(this);
        ScrollManager = new RackScrollManager(this);
        Rules = new RackRules();
        Features = [];
    }

    public string LevelName => throw new NotImplementedException();

    public void Initialize() => throw new NotImplementedException();
    public void Unload() => throw new NotImplementedException();

    /// <summary>Keeps the size within what a board can have and fixes the dimensions of every grid.</summary>
    public void Normalize() => throw new NotImplementedException();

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

    public bool IsCoordInBounds(Vector2 coord) => coord.X >= 0 && coord.X < Width && coord.Y >= 0 && coord.Y < Height;

    public int GetStarGoal(int index) => index < StarGoals.Count ? StarGoals[index] : 0;

    public void EndOfTurn(Rack rack) => throw new NotImplementedException();

    /// <summary>A colour leaves play: what the script still plans for it on this panel never happens.</summary>
    public void ClearOverrides(int colorIndex) => throw new NotImplementedException();

    public void ResetColorOverrides() => throw new NotImplementedException();
}
