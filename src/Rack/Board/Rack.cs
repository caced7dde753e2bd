using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>
/// The board of the running level. It owns the cells, the pieces, the level's colours and its chance, takes the player's
/// input, finds matches, ends turns, and says when the game is over.
/// </summary>
public sealed partial class Rack : RackBehaviour
{
    public enum HourglassPowerupState
    {
        None = 0,
        InPowerupUse = 1,
        UsedPowerup = 2,
    }

    public const float CHECK_GAME_STATE_TIME_INTERVAL = 1;
    public const int COLLAPSE_LIMIT = 15;
    public const string kCellIndicatorPoolName = "CellIndicatorPool";

    /// <summary>The level's script and its name, for all who read them again.</summary>
    public static string LevelScript = "";
    public static string LevelScriptName = "";

    /// <summary>The one that the player sees, for what stands beside the boards.</summary>
    public static Rack? Shown { get; set; }

    /// <summary>Width and height in cells.</summary>
    public Vector2 Size;

    public RackArray<RackCell> _cellArray = new();
    public Dictionary<Vector2, List<RackCellModifier>> RackModifiers = [];
    private RackTiles? _tiles;
    public bool IsSetupMode;
    public bool IsInitialized;
    public bool IsBonusRack;
    public RackBonuses Bonuses = null!;
    public RackMatchAwards MatchAwards = null!;
    public int ErrorMovesCount;
    public int FramesCountAtLevelStart;
    public RackProgress Progress = null!;
    public RackSelection Selection = null!;
    public RackSettings _settings = null!;
    public SplitterSystem SplitterSystem = null!;
    public PieceExplosionSystem PieceExplosionSystem = null!;
    public ShapeDelay ShapeDelay = null!;
    public RackPanel?[] Panels = [];
    public int ConsecutiveMatch;
    public bool PreventAddedPieceMatchesDuringCollapse;
    public RackScore _score = null!;

    /// <summary>The moves that the player has made.</summary>
    public int _moves;

    public int LumaraWandsCollected;
    public int LumaraTriggered;

    /// <summary>The bonus after a win is being played.</summary>
    public bool HeroModeActive;

    public bool LegendModeActive;
    public int SupersAfterWin;
    public int EndOfTurnCount;
    public bool RevealPending;
    public bool ActivateReveal;

    /// <summary>The player could move for the first time.</summary>
    public bool GameStarted;

    public bool HasPingedGameOver;
    public int ReducedColorSetCascades;

    /// <summary>The mode that input comes back to.</summary>
    public RackEnums.InputMode DefaultInputMode = RackEnums.InputMode.Swap;
    public RackEnums.InputMode InputMode;
    public RackInputState? CurrentInputState;

    /// <summary>Pieces whose countdown has run out.</summary>
    public List<RackPiece> CountdownTriggeredPieces = [];

    public RackPieceManager PieceManager = null!;
    public SceneObject PieceManagerObject => PieceManager.Object;
    public RackFeatureSeekers? SeekerManager;
    public RackStateManager StateManager = null!;
    public SceneObject StateManagerObject => StateManager.Object;
    public RackActionManager ActionManager = null!;
    public SceneObject ActionManagerObject => ActionManager.Object;
    public RackCurtainManager CurtainManager => _curtainManager ??= MakeCurtainManager();
    public SceneObject CurtainManagerObject => CurtainManager.Object;
    public bool LastCollapseActionCausedMove;
    public bool LastShuffleActionCausedMove;
    public int CollapseCountThisTurn;
    public bool SolveNoMatchCollapseLimitOverride;
    public int CascadeChainCount;
    public int MatchesThisTurn;
    public int FruitCreatedThisTurn;
    public int AwardsThisTurn;
    public bool SkipEndOfTurnImpactText;
    public List<RackPiece> AwardPiecesThisTurn = [];
    public bool DropPieceCollectedThisTurn;
    public bool DisplayScore = true;
    public int SupersTriggered;
    public LevelLoadParameters _levelLoadParams = null!;

    /// <summary>The colours in play; the level definition's own set stays as the script has it.</summary>
    public RackColorSet ColorSet = new();

    /// <summary>Colours that specials have taken during this collapse.</summary>
    public List<int> UsedSuperColors = [];

    public bool UpdatePathTiles;
    public bool EOTPathReached;
    public bool IsInSpreadLevel;

    /// <summary>0 when the level has no timer, or when it has run out.</summary>
    public float TimerSecondsRemaining;

    public float VOTimer;
    public float VOEndTime;
    public float HourglassTimer;
    public int HourglassValue;
    public bool TimerPaused;
    public HourglassPowerupState HourglassPUState;

    /// <summary>A boost that waits above the board for the next refill.</summary>
    public RackPiece? SugarMachineBoost;

    /// <summary>Pieces in flight to a goal: while there are any, the board is busy.</summary>
    public HashSet<RackPiece> FlyToTargets = [];

    public bool PanelTransitionRequested;

    /// <summary>What the ghosts carry off after the next move.</summary>
    public List<Vector2> GhostTargets { get; } = [];

    public RackFinger Finger { get; } = new();

    public Hints? Hints { get; private set; }

    /// <summary>The rain that makes fruit worth more.</summary>
    public ViewPlumpers Plumpers => field ??= CreateManager<ViewPlumpers>();

    /// <summary>The wait after the chain of specials that runs.</summary>
    public RackActionMatchEndDelay? MatchEndAction;

    /// <summary>Boosts on their way to their cells.</summary>
    public int BoostsInFlight;

    /// <summary>Pieces that still fall.</summary>
    public int GravityFruitDropsRemaining;

    /// <summary>Pieces that still fall or bounce.</summary>
    public int ActiveFalls;

    /// <summary>Spreads the falls of new pieces. It decides nothing on the board, yet what flies meanwhile meets the same board in the same game.</summary>
    public Random FallSpacing => _fallSpacing ??= new Random(_initialRandomSeed);

    /// <summary>A fall takes its time, seen or not; only a simulated one spares it.</summary>
    public bool FallsAtOnce => IsSimulating;

    public RackStatistics _rackStats => _statistics ??= new RackStatistics(this);

    private RackDef _rackDef = null!;
    private RackCurtainManager? _curtainManager;
    private bool _isPathLevel;
    private bool? _disableGraphics;
    private RackStatistics? _statistics;

    public int Width => (int)Size.X;
    public int Height => (int)Size.Y;

    /// <summary>The level that is played on it.</summary>
    public RackDef RackDef
    {
        get => _rackDef;
        set
        {
            _rackDef = value;
            Dimension = new RackDimension(value.Width, value.Height);
            MakeMatchTables();
            value.Rack = this;
        }
    }

    public RackDimension Dimension { get; private set; } = new(0, 0);

    /// <summary>What happens on it is told here.</summary>
    public RackNotifications Notifications { get; set; } = RackNotifications.Shown;

    /// <summary>What is seen of it is told here.</summary>
    public RackSigns Signs { get; private set; } = new();

    /// <summary>Whom it asks and tells, beside who listens to its notifications.</summary>
    public RackHost Host { get; set; } = RackHost.Game;

    /// <summary>Notes what the player does, so that it can be played again. Nobody touches a board aside but its own player.</summary>
    public RackInputLog? InputLog => IsAside ? null : RackInputLog.Instance;

    /// <summary>What flights to the goals read again and again.</summary>
    public CachedProtoValues FlightSettings => field ??= new();

    /// <summary>What must finish before the player may go on.</summary>
    public BusyLocks Locks { get; set; } = BusyLocks.Shown;

    /// <summary>It is played without a person: nothing waits for what would be seen or heard.</summary>
    public bool IsSimulating => RackPlay.IsSimulating;

    /// <summary>The player doesn't see it: it is one beside his own.</summary>
    public bool IsAside { get; internal set; }

    /// <summary>Pieces get no pictures.</summary>
    public bool DisableGraphics
    {
        get => _disableGraphics ?? RackPlay.DisableGraphics;
        set => _disableGraphics = value;
    }

    /// <summary>Pieces get no visuals at all.</summary>
    public bool IsUnseen => IsSimulating && DisableGraphics;

    /// <summary>What this turn has done something to, and hasn't been forgotten yet. Some have left the board since.</summary>
    public List<RackPiece> TouchedPieces { get; } = [];

    /// <summary>Their numbers have changed, and nobody sees them.</summary>
    public List<RackPiece> PiecesWithNews { get; } = [];

    public int MoveCount => _moves;
    public bool IsLevelLoaded { get; private set; }
    public bool IsInGameBonusRackEnabled { get; private set; }
    public bool IsInVersusLevel { get; private set; }
    public bool AfterDesperate { get; set; }

    public bool IsInPathLevel
    {
        get => _isPathLevel;
        set => _isPathLevel = UpdatePathTiles = value;
    }

    public RackRules Rules => RackDef.Rules;
    public RackWinLose WinLose => RackDef.WinLose;
    public RackCascadeManager CascadeManager => RackDef.CascadeManager;
    public bool HeroModeEnabled => RackDef.HeroModeEnabled;
    public bool GrantForSupersOnWin => RackDef.GrantForSupersOnWin;
    public bool isSquareMatchEnabled => RackDef.SquareMatchEnabled;
    public List<RackTarget>? Targets => RackDef.TargetManager.Targets;
    public List<List<RackTarget>>? PanelTargets => RackDef.TargetManager.PanelTargets;
    public bool IsScrollingEnabled => RackDef.ScrollManager.IsScrollingEnabled;
    public bool IsScrolling => RackDef.ScrollManager.IsScrolling;
    public int Score => _score?.Points ?? 0;
    public float Stars => _score.Stars;
    public RackPanel? CurrentPanel => RackDef != null && (uint)RackDef.CurrentPanel < (uint)Panels.Length ? Panels[RackDef.CurrentPanel] : null;

    /// <summary>The level's start has been played.</summary>
    public bool IsOpened { get; set; }

    /// <summary>The player may move now.</summary>
    public bool CanMove { get; set; }

    /// <summary>No intro after a restart, nor where nobody looks.</summary>
    public bool HasIntro =>
        !IsSimulating && !RackPlay.LevelRestarted && RackDef.rackTransitionIntro is { Type: not IntroType.None } && !CoreRackSettings.ShouldSkipRackIntro();

    public bool HasOutro => !IsSimulating && RackDef.rackTransitionOutro is { Type: not OutroType.None };

    /// <summary>Nothing holds the game back from the player.</summary>
    public bool GamePlayable => !Locks.isLocked;

    public bool IsProcessingMatches => ActionManager.Exists() && ActionManager.GetCountActiveActions<RackActionProcessMatches>() > 0;
    public bool IsProcessingCollapse => ActionManager.Exists() && ActionManager.GetCountActiveActions<RackActionCollapse>() > 0;
    public bool CollapseLimitReached => CollapseCountThisTurn > COLLAPSE_LIMIT;
}
