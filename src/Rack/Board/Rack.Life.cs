/*
 * Builds the board of a level, makes its opening playable and takes it down again. Initialize
 * seeds the chance, creates the managers, fills the cells from RackDef and links them, then starts
 * ArrangeOpening, which reshuffles panels without moves; on a scrolling board TestWindow can start
 * it later. OnEnabled and OnDisabled pair the turn and loading events, while OnDestroyed undoes
 * what Initialize hooked up and gives the cells back to the definition's stock.
 */
using System.Collections;

namespace CoreRack;

/// <summary>How a board comes to be and goes.</summary>
public partial class Rack
{
    private const int MostOpenings = 20;
    /// <summary>
    /// The floor for the colours drawn in ArrangeOpening, which therefore needs at least this many
    /// valid ones.
    /// </summary>
    private const int FewestColors = 2;

    /// <summary>
    /// AddNeighbors subtracts these, so the first, (-1, 0), yields the cell at x + 1. Their order
    /// is the order of the neighbours in the list.
    /// </summary>
    private static readonly Vector2[] _neighborOffsets = [new(-1, 0), new(0, 1), new(1, 0), new(0, -1)];
    private static readonly Vector2[] _diagonalNeighborOffsets = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    private RackRandom _rand = null!;
    private Random? _fallSpacing;
    private int _numPiecesWizardVO;
    /// <summary>
    /// Rounds that ArrangeOpening may still take; 0 once it is done.
    /// </summary>
    private int _openingsLeft;
    private bool _isOpeningArranged;

    /// <summary>Builds the board of one level. The order is what managers, features and view count on.</summary>
    public void Initialize(LevelLoadParameters levelParams)
    {
        // Raised before anything is set, so listeners can't yet read this level's definition from
        // the board.
        Notifications.RaiseRackPreInitialize();
        _levelLoadParams = levelParams;
        RackDef = levelParams._rackDefinition!;
        JXCrashReportingManager.LeaveBreadcrumb($"RackInit_{RackDef.LevelName}");
        // Has to come before the setup, so that whatever is drawn from here on follows from the
        // seed.
        InitializeRandom(levelParams._hintActualSeed);
        // Taken off only in OnDestroyed, so Initialize may run just once for a board.
        Notifications.FrogJumpedOutTop += OnFrogJumpedOutTop;
        _numPiecesWizardVO = CoreRackSettings.GetSetting("NumPiecesWizardVO");
        _startingStars = -1;
        RackDef.Initialize();
        // The parameter can switch this on but not off: a definition that has it set already keeps
        // it.
        if (!RackDef.SugarLevelDebug) RackDef.SugarLevelDebug = levelParams._sugarDebug;

        StateManager = CreateManager<RackStateManager>();
        ActionManager = CreateManager<RackActionManager>();
        ColorSet.Duplicate(RackDef.ColorSet);
        Bonuses = new RackBonuses(this);
        MatchAwards = new RackMatchAwards(this);
        _settings = new RackSettings();
        PieceManager = CreateManager<RackPieceManager>();
        // Factories have to be registered between the making of the piece manager and the setup
        // below, which fills the board.
        Notifications.RaiseRegisterFactories(PieceManager.RackPieceFactory);
        Progress = new RackProgress(RackDef);
        Selection = new RackSwipeSelection(this);
        _score = new RackScore(this);
        ShapeDelay = new ShapeDelay();
        SplitterSystem = new SplitterSystem(this);
        PieceExplosionSystem = new PieceExplosionSystem(this);
        _cellArray = new RackArray<RackCell>();
        _cellArray.InitArray(RackDef.Width, RackDef.Height);
        WinLose.Initialize(this);
        SeekerManager = RackDef.GetFeature<RackFeatureSeekers>();
        CreatePanels(RackDef);

        new RackSetup(this).SetupFromRackDef(RackDef);
        // Needs the cells that the setup has just placed.
        SetupCellNeighbors(false);
        FlyToTargets.Clear();
        EndOfTurnCount = 0;
        // The feature alone isn't enough: without a win condition, or without the feature, the
        // flag is false. The next two work alike.
        IsInVersusLevel = RackDef.GetFeature<RackFeatureTiles>() is { HasWinCondition: true };
        IsInPathLevel = RackDef.GetFeature<RackFeaturePaths>() is { HasWinCondition: true };
        IsInSpreadLevel = RackDef.GetFeature<RackFeatureSpread>() is { HasWinCondition: true };
        ErrorMovesCount = 0;
        FramesCountAtLevelStart = Time.frameCount;
        LumaraWandsCollected = 0;
        LumaraTriggered = 0;

        if (!IsSimulating)
        {
            Hints = CreateManager<Hints>();
            Hints.PreStart();
        }

        Signs.RaiseBuilt();
        foreach (var feature in RackDef.Features) feature.Begin();
        // Otherwise the end of the preview does it.
        if (!IsScrollingEnabled || RackDef.ScrollManager.BeginsAtOnce) StartRoutine(ArrangeOpening(false));
        VOTimer = 0;
        DrawVOEndTime();
        RefreshSeekerSort();
        // Must follow RefreshSeekerSort, which sets this flag; left set, the first search by
        // selection would look at the whole board.
        _fullRackMatchDirty = false;
        RackActionGhosts.ClearTargets(this);
        // The log starts from the seed that InitializeRandom stored.
        InputLog.OrNull()?.Initialize(_initialRandomSeed);
        if (RackDef.isHourglassLevel)
        {
            HourglassTimer = RackDef.hourglass_time;
            HourglassValue = RackDef.hourglass_start;
        }

        JXPerformanceManager.Instance.OrNull()?.CreateGraveyardObject();
        // Hooked up only now, so FrameUpdate doesn't meet a board half built. IsInitialized is set
        // before the last notification, so its listeners see a finished board.
        RackNotifications.RackEndOfFrame += FrameUpdate;
        IsInitialized = true;
        Notifications.RaiseRackPostInitialize();
    }

    /// <summary>For a board that comes while the level is loaded already.</summary>
    public void Begin()
    {
        IsLevelLoaded = true;
        Signs.RaiseBegun();
    }

    public void InitializeRandom(int seed)
    {
        _initialRandomSeed = seed;
        // A negative seed is allowed: unchecked wraps -1 to the largest ulong instead of throwing.
        // The spacing is dropped as well, so nothing of it outlives the old seed.
        _rand = new RackRandom(unchecked((ulong)seed));
        _fallSpacing = null;
    }

    public void BeginSetup() => IsSetupMode = true;

    public void EndSetup()
    {
        // Runs while IsSetupMode is still true, so what the mode change sets off still counts as
        // setup.
        InputSetMode(DefaultInputMode);
        IsSetupMode = false;
    }

    public void CreatePanels(RackDef rackDef)
    {
        if (!rackDef.IsPanelLevel)
        {
            Panels = [new RackPanel(this, Vector2.Zero, new Vector2(rackDef.Width, rackDef.Height))];
            return;
        }

        // An undefined value would otherwise pass both tests below as false and be laid out as a
        // row from the left.
        if (!Enum.IsDefined(rackDef.PanelsDirection)) throw new NotImplementedException($"Could not find implementation for {rackDef.PanelsDirection}");
        Panels = new RackPanel[rackDef.PanelCount];
        for (var index = 0; index < Panels.Length; index++)
        {
            // Those that follow downwards or to the left begin at the far end of the board.
            var place = rackDef.PanelsDirection is RackDef.PanelDirection.Down or RackDef.PanelDirection.Left ? rackDef.PanelCount - 1 - index : index;
            var isColumn = rackDef.PanelsDirection is RackDef.PanelDirection.Down or RackDef.PanelDirection.Up;
            // With Down, three panels and a size of 9, index 0 takes place 2 and starts at (0,
            // 18); index 2 starts at (0, 0).
            var start = (isColumn ? Vector2.UnitY : Vector2.UnitX) * place * rackDef.PanelSize;
            Panels[index] = new RackPanel(this, start, new Vector2(rackDef.PanelSize));
        }
    }

    /// <summary>Every cell finds its neighbours anew, and where pieces flow.</summary>
    public void SetupCellNeighbors(bool bClear)
    {
        // Cells from the stock that still know each other keep their neighbours, which saves the
        // search; the cascade neighbours are set up either way. The list may hold null where there
        // is no cell.
        if (!RackDef.CellStock.KnowEachOther(_cellArray.List))
            foreach (var cell in _cellArray.List) cell?.ForgetNeighbors();
        CascadeManager.SetupCellCascadeNeighbors(bClear);
    }

    public void TestAndDoShuffleAllPanels(bool instant)
    {
        foreach (var panel in Panels)
            if (panel != null && panel.TestRackShuffle()) panel.ApplyShuffle(null, false, instant);
    }

    /// <summary>Other pieces have come into the window.</summary>
    public void TestWindow()
    {
        // The first call arranges the opening if nothing has done so yet; later ones test only the
        // current panel.
        if (_isOpeningArranged) CurrentPanel?.TestAndDoShuffle(false);
        else StartRoutine(ArrangeOpening(true));
    }

    /// <summary>Nobody loses before the first move as long as another arrangement, or other fruit in the ice, can help.</summary>
    private IEnumerator ArrangeOpening(bool isSeen)
    {
        // Set before the first wait, so a TestWindow that comes during the rounds doesn't start a
        // second routine.
        _isOpeningArranged = true;
        if (IsScrollingEnabled && RackDef.ScrollManager.ScrollPreviewEnabled) CurrentPanel?.TestAndDoShuffle(!isSeen);
        else TestAndDoShuffleAllPanels(true);
        var colors = ColorSet.ValidColors;
        // Ends as soon as no panel lacks moves, or after 20 rounds, even if one still does.
        for (_openingsLeft = MostOpenings; _openingsLeft > 0 && Array.Exists(Panels, static panel => panel is { NoMoreMoves: true }); _openingsLeft--)
        {
            yield return null;
            yield return WaitWhileBusy();
            foreach (var panel in Panels)
            {
                // Tested again, since the board may have changed during the wait.
                if (panel is not { NoMoreMoves: true } || !panel.TestRackShuffle()) continue;
                // Every second round takes one colour away from the frosted fruit, which makes
                // matches likelier. With 6 colours, rounds 1 and 2 draw from 6, rounds 3 and 4
                // from 5, and from round 9 on it stays at 2.
                var fewer = colors.Count - (MostOpenings - _openingsLeft) / 2;
                foreach (var piece in panel)
                    if (piece is { FrostCount: > 0, isPieceFruitOnly: true })
                        RackActionShuffle.TryToRecolorPiece(piece, colors[RandomInt(Math.Max(FewestColors, fewer))]);
                panel.ApplyShuffle(null, true, true);
            }
        }

        // Also reached when a round has helped early, so the counter doesn't stay above zero.
        _openingsLeft = 0;
    }

    public void RefreshSeekerSort()
    {
        // Makes the next FindNewMatches search the whole board, even if it is given a selection.
        _fullRackMatchDirty = true;
        SeekerManager?.RefreshSort();
    }

    protected override void OnCreated()
    {
        Object.Name = "Rack";
        IsInGameBonusRackEnabled = CoreRackSettings.GetSetting("InGameBonusLevelEnabled") == 1;
    }

    protected override void OnEnabled()
    {
        // Each handler added here needs its counterpart in OnDisabled, or it would be called twice
        // after the board is enabled again.
        Notifications.EndTurn += OnEndTurn;
        Notifications.RackTransitionInCompleted += OnRackTransitionInCompleted;
        Notifications.RackLoaded += OnRackLoaded;
    }

    protected override void OnDisabled()
    {
        Notifications.EndTurn -= OnEndTurn;
        Notifications.RackTransitionInCompleted -= OnRackTransitionInCompleted;
        Notifications.RackLoaded -= OnRackLoaded;
    }

    protected override void OnDestroyed()
    {
        // Comes first, so that no routine such as ArrangeOpening goes on with a board half taken
        // down.
        StopAllRoutines();
        RackNotifications.RackEndOfFrame -= FrameUpdate;
        ClearCellIndicators();
        RackDef?.Unload();
        // Without a RackDef the whole call is skipped, its argument included, so a board destroyed
        // before Initialize gets past this line.
        RackDef?.CellStock.Keep(_cellArray.List);
        DestroyManager(ActionManager);
        if (CurrentInputState.Exists()) CurrentInputState.Destroy();
        CurrentInputState = null;
        DestroyManager(StateManager);
        DestroyManager(PieceManager);
        DestroyManager(_curtainManager);
        Progress?.Destroy();
        JXPerformanceManager.Instance.OrNull()?.DumpGraveyard();
        Notifications.FrogJumpedOutTop -= OnFrogJumpedOutTop;
        Signs = new RackSigns(); // who still tells something is heard by nobody
        base.OnDestroyed();
    }

    /// <summary>Each has an object of its own. Where nobody looks, all stand beside the board: no object is made for a game.</summary>
    private T CreateManager<T>() where T : Component, new() => (IsUnseen ? Object : Object.AddChild(typeof(T).Name)).Add<T>();

    private void DestroyManager(Component? manager)
    {
        if (!manager.Exists()) return;
        // On an unseen board the managers sit on the board's own object, so only the component may
        // go; destroying the object would take the board along.
        if (manager.Object == Object) manager.Destroy();
        else manager.Object.Destroy();
    }

    private void OnEndTurn(bool usedAMove)
    {
        CollapseCountThisTurn = 0;
        // A turn that cost no move resets the collapse count but doesn't reach the definition.
        if (usedAMove) RackDef.EndOfTurn(this);
    }

    private void OnRackTransitionInCompleted() => StartRoutine(DoLevelBeginDelayForHourglass());

    private void OnRackLoaded() => IsLevelLoaded = true;

    private RackCurtainManager MakeCurtainManager()
    {
        var manager = CreateManager<RackCurtainManager>();
        manager.Init(RackDef);
        return manager;
    }

    internal List<RackCell> ListNeighbors(RackCell cell, bool withDiagonal)
    {
        // Straight neighbours come first, diagonal ones after them; 8 and 4 are only the room
        // reserved.
        var neighbors = new List<RackCell>(withDiagonal ? 8 : 4);
        AddNeighbors(neighbors, cell, _neighborOffsets);
        if (withDiagonal) AddNeighbors(neighbors, cell, _diagonalNeighborOffsets);
        return neighbors;
    }

    private void AddNeighbors(List<RackCell> neighbors, RackCell cell, Vector2[] offsets)
    {
        // Places where Get finds no cell are left out, so the list can be shorter than 4 or 8 and
        // holds no null.
        foreach (var offset in offsets)
            if (_cellArray.Get(cell.Position - offset) is { } neighbor) neighbors.Add(neighbor);
    }
}
