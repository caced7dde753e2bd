using System.Collections;

namespace CoreRack;

/// <summary>From the making of a board to the moment at which the player may begin, and its end.</summary>
public partial class RackView
{
    private const float RestartHold = 0.5f;

    public bool HasRackIntro => Rack.HasIntro;

    public bool HasRackOutro => Rack.HasOutro;

    protected override void OnCreated()
    {
        var signs = Rack.Signs;
        signs.Built += Initialize;
        signs.Begun += Begin;
        signs.Stepped += FrameUpdate;
    }

    /// <summary>The board's own state stands; now come its visuals and whoever helps to play it.</summary>
    public void Initialize()
    {
        _gameFlow = Rack.Host.Stage;
        if (Rack.IsUnseen)
        {
            InitializeUnseen();
            return;
        }

        Listen(Rack.Signs);
        InitializeDatabaseVars();
        InitializeRackViewTransform();
        UpdateOffsetAndScaleByAspectRatio();
        Notifications.LeaveGameState += OnLeavingMainState;
        Notifications.CascadeComplete += OnCascadeCompleted;
        GameplayState = GameplayStateEnum.Pregame;
        _root = Object.AddChild("root");
        FruitMan = _root.AddChild("FruitMan").Add<FruitMan>();
        GameCamera = _gameFlow?.Game3DCamera;
        _fingerInput = Object.Add<FingerInput>();
        Layout = new MainLayout(Rack);
        Rack.Finger.ResetIdleTimer();
        Rack.CanMove = false;
        UpdateRackLandscape(false);
        if (Rack.isDragOnlyLevel()) Layout.ScreenWidthInTiles = Math.Max(Rack.Width, Rack.Height);
        SetGameBoardPosition(-(Rack.Width - 1) / 2f, -(Rack.Height - 1) / 2f);
        InitializeScrolling();
        Rack.Host.UpdateLevelPlayCount(Rack.RackDef.LevelName);
        InitializeSurroundings();
        InitializeRackArt();
        Rack.SwipingPing += HandleSwiping;
        Notifications.RackLoaded += OnRackLoaded;
        Save3DCameraSetting();
        if (_rackScroll is { BeginsAtOnce: true }) _rackScroll.OnGameBoardScrollComplete();
    }

    /// <summary>Scrolls to where the goals are, if the board is larger than what shows of it.</summary>
    public IEnumerator ScrollTheRack()
    {
        if (_rackScroll != null) yield return _rackScroll.ScrollTheRack();
    }

    public void StartIntroTransition(RackTransitionIntro? intro) => Object.GetOrAdd<RackTransitions>().StartIntroTransition(intro);

    public void StartOutroTransition(RackTransitionOutro? outro) => Object.GetOrAdd<RackTransitions>().StartOutroTransition(outro);

    protected override void OnDestroyed()
    {
        StopAllRoutines();
        Notifications.RackLoaded -= OnRackLoaded;
        Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        Notifications.LeaveGameState -= OnLeavingMainState;
        Notifications.CascadeComplete -= OnCascadeCompleted;
        _rackScroll?.Unload();
        _rackScroll = null;
        base.OnDestroyed();
    }

    public void Begin()
    {
        Notifications.RackLoaded -= OnRackLoaded;
        if (!_isUnseen) InitGameCamera();
        StartRoutine(StartLevel());
    }

    private void InitializeScrolling()
    {
        var scroll = Rack.RackDef.ScrollManager;
        scroll.Initialize(Rack, Rack.IsSimulating);
        _rackScroll = scroll.IsScrollingEnabled ? scroll : null;
    }

    private void Listen(RackSigns signs)
    {
        signs.Left += StartOutroTransition;
        signs.PieceShown += ShowPiece;
        signs.WindowMoved += ShowWindow;
        signs.PieceCame += Fruit.Make;
        signs.PieceShrinks += static (piece, seconds) => piece.fruit.OrNull()?.Shrink(seconds);
        signs.PiecesSwap += Fruit.DoSwapPiecesVisuals;
        signs.PiecesSwapped += Fruit.EndSwap;
        signs.Plays<PieceComesToRest>(static scene => Fruit.WaitForRest(scene.Piece));
        signs.Plays<PieceFall>(fall => EffectGravityFall.Play(Rack, fall));
        signs.ThingShown += ShowThing;
        signs.PointsShown += ShowPoints;
        signs.GoalFed += updateAvatarAnimStateOnFruitConsumed;
        signs.GoalCounted += (goal, _, _) => updateAvatarAnimStateOnFruitConsumed(goal);
        signs.PieceSwungBack += static piece => piece.fruit.OrNull()?.SwingBack();
        signs.Swelled += static (piece, isLanding) => piece.fruit.OrNull()?.Swell(isLanding);
        signs.PieceBurst += static (piece, size, isLast) => piece.fruit.OrNull()?.GetExplodeEffect()?.TriggerBomb(piece, size, isLast);
        signs.DragEnded += EndDraggerCamera;
        signs.Veiled += Veil;
        signs.Mown += BlockInput;
        signs.LineEnded += isPlayed => { if (!isPlayed) ReleaseSelection(); };
        signs.GrassGone += () => OnDestroyGrassUI(new ResultDestroyGrassUIArgs());
        signs.CellRevealed += ShowRevealed;
        signs.CellsRevealed += AddBackgroundArt;
    }

    private void OnRackLoaded() => Begin();

    private IEnumerator StartLevel()
    {
        DoLevelLoadActions();
        if (RackPlay.LevelRestarted || RackPlay.TransitionToLevel) yield return new WaitForSeconds(RestartHold);
        Rack.Host.Hud?.SetRackDef(Rack.RackDef);
        var hasIntro = HasRackIntro;
        Notifications.RaiseRackIntroInitialized();
        Notifications.RackTransitionInCompleted += OnRackTransitionInComplete;
        if (hasIntro)
        {
            Rack.Locks.Lock(GameBusyLockManager.LockType.RackIntro);
            StartIntroTransition(Rack.RackDef.rackTransitionIntro!);
        }

        if (!Rack.IsBonusRack && _rackScroll is { ScrollPreviewEnabled: true }) yield return _rackScroll.StartScrollingPreview();
        while (Rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.ScrollingRack)) yield return null;
        if (!hasIntro)
        {
            Notifications.RaiseRackTransitionInStarted();
            Notifications.RaiseRackTransitionInCompleted();
        }

        if (DropArrows.Exists()) DropArrows.UpdateDropArrowsVisibility();
        Rack.IsOpened = true;
        if (Rack._levelLoadParams?._moves is { Count: > 0 } moves) Rack.Host.PlayMoves(_root, moves);
    }

    private void OnRackTransitionInComplete()
    {
        Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        Rack.Host.RaisePowerupBar();
        JXUIManager.DialogsEnabled = true;
        Rack.Locks.Unlock(GameBusyLockManager.LockType.RackIntro);
    }

    /// <summary>What the player has brought along comes onto the board.</summary>
    private void DoLevelLoadActions()
    {
        Rack.InputSetMode(RackEnums.InputMode.LevelLoad);
        Rack.InputAccept();
    }

    private void OnCascadeCompleted() => ResetIdleTimer();

    private void OnLeavingMainState()
    {
        Notifications.LeaveGameState -= OnLeavingMainState;
        Notifications.CascadeComplete -= OnCascadeCompleted;
        Destroy();
    }
}
