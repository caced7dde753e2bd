/*
 * Builds the board's visuals and leads up to the moment at which input counts. Initialize takes
 * the Rack from the same object, sets up camera, scrolling and art, and then waits for RackLoaded.
 * That event starts StartLevel, which runs through the restart fade, the intro and the scrolling
 * preview before it sets IsInitialized. The end of the transition, with or without an intro,
 * arrives as an event at OnRackTransitionInComplete. Leaving the game state destroys the view, and
 * OnDestroyed drops the handlers on RackNotifications.
 */
using System.Collections;

namespace CoreRack;

/// <summary>From the making of a board to the moment at which the player may begin, and its end.</summary>
public partial class RackView
{
    private const float RestartHold = 0.5f;
    /// <summary>
    /// Larger depths lie further back, so the background ends up behind what stands at 0.
    /// </summary>
    private const float BackgroundDepth = 4;

    /// <summary>No intro after a restart, nor where nobody looks.</summary>
    public bool HasRackIntro =>
        !TesselSimulator.IsSimulating && !GameSession.LevelRestarted && Rack.RackDef.rackTransitionIntro is { Type: not IntroType.None } && !CoreRackSettings.ShouldSkipRackIntro();

    /// <summary>
    /// False without an outro description, as the pattern doesn't match null. Unlike the intro, it
    /// doesn't ask about restarts.
    /// </summary>
    public bool HasRackOutro => !TesselSimulator.IsSimulating && Rack.RackDef.rackTransitionOutro is { Type: not OutroType.None };

    /// <summary>The board's own state stands; now come its visuals and whoever helps to play it.</summary>
    public void Initialize()
    {
        Rack = Object.Get<Rack>()!;
        _gameFlow = GameFlow.GetGameFlow();
        InitializeDatabaseVars();
        InitializeRackViewTransform();
        UpdateOffsetAndScaleByAspectRatio();
        RackNotifications.LeaveGameState += OnLeavingMainState;
        RackNotifications.CascadeComplete += OnCascadeCompleted;
        GameplayState = GameplayStateEnum.Pregame;
        _root = Object.AddChild("root");
        FruitMan = _root.AddChild("FruitMan").Add<FruitMan>();
        GameCamera = _gameFlow.OrNull()?.Game3DCamera;
        _fingerInput = Object.Add<FingerInput>();
        Layout = new MainLayout();
        _idleTimeBase = Time.time;
        CanMove = false;
        UpdateRackLandscape(false);
        // Cells lie at whole coordinates from 0, so this puts the board's middle at the origin: a
        // board of 9 x 8 moves by (-4, -3.5).
        SetGameBoardPosition(-(Rack.Width - 1) / 2f, -(Rack.Height - 1) / 2f);
        var scroll = Rack.RackDef.ScrollManager;
        scroll.Initialize(this, Rack, TesselSimulator.IsSimulating);
        // From here on null means that the board doesn't scroll, which the later uses check.
        _rackScroll = scroll.IsScrollingEnabled ? scroll : null;
        Hints = _root.Add<Hints>();
        GameProgressManager.Instance.OrNull()?.UpdateLevelPlayCount(Rack.RackDef.LevelName);
        InitializeRackArt();
        Rack.SwipingPing += HandleSwiping;
        RackNotifications.RackLoaded += OnRackLoaded;
        // Without a preview nothing else in the start-up reports the end of scrolling, so it is
        // reported here.
        if (_rackScroll is { ScrollPreviewEnabled: false }) _rackScroll.OnGameBoardScrollComplete();
    }

    /// <summary>Scrolls to where the goals are, if the board is larger than what shows of it.</summary>
    public IEnumerator ScrollTheRack()
    {
        if (_rackScroll != null) yield return _rackScroll.ScrollTheRack();
    }

    public void StartIntroTransition(RackTransitionIntro intro) => throw new NotImplementedException();

    public void StartOutroTransition(RackTransitionOutro outro) => throw new NotImplementedException();

    public void OnScrollCompleted() => Rack.CurrentPanel?.TestAndDoShuffle(false);

    /// <summary>
    /// Some of these handlers may be gone already; removing one that isn't there does nothing.
    /// RackNotifications would otherwise keep the destroyed view reachable and go on calling it.
    /// </summary>
    protected override void OnDestroyed()
    {
        StopAllRoutines();
        RackNotifications.RackLoaded -= OnRackLoaded;
        RackNotifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        RackNotifications.LeaveGameState -= OnLeavingMainState;
        RackNotifications.CascadeComplete -= OnCascadeCompleted;
        _rackScroll?.Unload();
        _rackScroll = null;
        base.OnDestroyed();
    }

    private void InitializeRackArt()
    {
        FruitMan!.PreStart(this);
        Particle = _root.AddChild("RackParticles").Add<RackParticle>();
        FruitRootTransform = _root.AddChild("fruit");
        _viewPlumpers = _root.AddChild("Plumpers").Add<ViewPlumpers>();
        BouldersFeature?.AddEffects();
        FruitEffects = Object.AddChild("FruitEffects").Add<FruitEffects>();
        BackgroundObject = _root.AddChild("bg");
        BackgroundObject.LocalPosition = new Vector3(0, 0, BackgroundDepth);
        // Only the renderer depends on graphics. BackgroundObject itself is always made, because
        // the tile manager is hung beneath it further down.
        if (!TesselSimulator.DisableGraphics)
        {
            TileRenderer = BackgroundObject.Add<TileRenderer>();
            TileRenderer.PreStart(Rack.RackDef.BackgroundColor, Rack.IsScrollingEnabled);
        }

        // The list can hold empty entries, which get no fruit.
        foreach (var piece in Rack.PieceManager.RackPiecesList)
            if (piece != null) CreateFruitFromPiece(piece);
        if (!Rack.IsBonusRack)
        {
            Rack.SetupTargetAvatars();
            RackNotifications.RaiseCreateAvatars();
        }

        _splitterManager = _root.AddChild("SplitterManager").Add<SplitterManager>();
        _splitterManager.PreStart(this);
        var rackDef = Rack.RackDef;
        rackDef.GetFeature<RackFeatureBones>()?.SetupBones();
        rackDef.GetFeature<RackFeatureWhirlpool>()?.Setup(Rack);
        if (Jitterbugs is { IsEnabled: true }) Jitterbugs.PopulateRack();
        rackDef.GetFeature<RackFeatureColorCell>()?.Setup(Rack);
        MudTiles?.PreStart(Rack);
        TileManager = BackgroundObject.AddChild("RackTileManager").Add<RackTileManager>();
        if (PortalFeature is { IsEnabled: true }) PortalFeature.AddIndicators();
        if (RopeFeature is { IsEnabled: true }) RopeFeature.AddIndicators();
    }

    /// <summary>
    /// Unsubscribes first, so that a second RackLoaded can't start the level twice.
    /// </summary>
    private void OnRackLoaded()
    {
        RackNotifications.RackLoaded -= OnRackLoaded;
        InitGameCamera();
        StartRoutine(StartLevel());
    }

    private IEnumerator StartLevel()
    {
        // The setting decides between this place and OnRackTransitionInComplete, so that what the
        // player brings is loaded at one of the two, not both.
        if (CoreRackSettings.StartBoostFlowBeforeScrolling) DoLevelLoadActions();
        if (GameSession.LevelRestarted || GameSession.TransitionToLevel)
        {
            yield return new WaitForSeconds(RestartHold);
            // Set before the fade begins: a callback that came at once would otherwise be
            // overwritten and the loop below would never end.
            var isFading = true;
            CoreRackSettings.StartFadingOut(kExtraRestartScreenHoldDuration, () => isFading = false);
            while (isFading) yield return null;
        }

        // Read once, so that both branches below agree even if a setting changes during the
        // waiting.
        var hasIntro = HasRackIntro;
        RackNotifications.RaiseRackIntroInitialized();
        // Has to come before the events below, since without an intro StartLevel itself raises the
        // one that this handler waits for.
        RackNotifications.RackTransitionInCompleted += OnRackTransitionInComplete;
        if (hasIntro)
        {
            GameBusyLockManager.Lock(GameBusyLockManager.LockType.RackIntro);
            StartIntroTransition(Rack.RackDef.rackTransitionIntro!);
        }

        if (!Rack.IsBonusRack && _rackScroll is { ScrollPreviewEnabled: true }) yield return _rackScroll.StartScrollingPreview();
        while (GameBusyLockManager.isSpecificTypeLocked(GameBusyLockManager.LockType.ScrollingRack)) yield return null;
        // Without an intro both events follow each other directly, so listeners see the same pair
        // either way.
        if (!hasIntro)
        {
            RackNotifications.RaiseRackTransitionInStarted();
            RackNotifications.RaiseRackTransitionInCompleted();
        }

        // FrameUpdate returns at once until this is set, so touches and the game's state aren't
        // looked at before.
        IsInitialized = true;
    }

    private void OnRackTransitionInComplete()
    {
        RackNotifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        if (!CoreRackSettings.StartBoostFlowBeforeScrolling) DoLevelLoadActions();
        GameNotifications.RaisePowerupBar();
        // Releases the lock that StartLevel takes for an intro; this call is made without an intro
        // as well.
        GameBusyLockManager.Unlock(GameBusyLockManager.LockType.RackIntro);
    }

    /// <summary>What the player has brought along comes onto the board.</summary>
    private void DoLevelLoadActions()
    {
        // InputAccept takes no arguments, so the mode must be set before it.
        Rack.InputSetMode(RackEnums.InputMode.LevelLoad);
        Rack.InputAccept();
    }

    private void OnCascadeCompleted() => ResetIdleTimer();

    private void OnLeavingMainState()
    {
        RackNotifications.LeaveGameState -= OnLeavingMainState;
        RackNotifications.CascadeComplete -= OnCascadeCompleted;
        Destroy();
    }
}
