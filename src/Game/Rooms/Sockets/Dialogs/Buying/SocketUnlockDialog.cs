using System.Collections;
using static Stage.Ui;

/// <summary>
/// A bubble over a drawing: what could stand there, and its price. When it is paid, the stars fly into the drawing, and the designs are shown. Who has too
/// few stars is sent to the next level.
/// </summary>
[Dialog(ViewModel = typeof(SocketUnlockViewModel))]
public class SocketUnlockDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    public float CheckmarkUpdateDelay = .1f;
    public float DialogCloseDelay = .5f;
    public List<ProgressBar> _bars = [];

    private const float Tail = 20;
    private const float PursesAbove = 74;
    private const float Margin = 12;
    private const float TailFromEdge = 44;

    /// <summary>So far from its tail's tip may the drawing be.</summary>
    private const float Aside = 30;

    /// <summary>So much of a drawing may lie behind the bubble.</summary>
    private const float Covered = 40;

    private ProtoSocket? _protoSocket;
    private SocketObject? _spot;
    private Vector2 _place;
    private Vector2 _chosenFor; // the size of the screen
    private readonly List<SceneObject> _tails = []; // one points down, one up
    private SceneObject? _bubble;
    private SceneObject? _price;
    private bool _hasRoom;
    private bool _disabledHud;
    private bool _hasLockedScreen;

    /// <summary>The designs come next, and want the room, too: the controls stay aside until they are there.</summary>
    private bool _leadsToDesigns;

    private int starDooberCount;

    public static event Action? Opened;

    public static event Action? Closed;

    /// <summary>When it has gone.</summary>
    public event Action? Closing;

    private static RoomCameraManager? Cameras => RoomCameraManager.Instance;

    public static void OpenExample() => DoModal<SocketUnlockDialog>(JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>("rug"));

    public Element Layout()
    {
        var frame = Object.Get<JXDialog>()!;
        (frame.inputBlockerMode, frame.DismissOnFocusOutside) = (EInputBlockerMode.None, true);
        (frame.overrideDefaultOpenTransitionSettings, frame.openDuration, frame.overrideDefaultCloseTransitionSettings, frame.closeDuration,
            frame.closeEaseType) =
            (true, .3f, true, .14f, Ease.InQuad);
        var words = Column(5,
            Text("", TextStyle.Headline.Sized(27)).Shows(nameof(SocketUnlockViewModel.getTitleText)),
            Text("").Shows(nameof(SocketUnlockViewModel.getBodyText)).Shape(static box => box.MostWidth = 290),
            Row(8,
                Text("", TextStyle.Note).Shows(nameof(SocketUnlockViewModel.ZoneName)), Bar("gold", 0, 120, 14).With<ProgressBar>(_bars.Add), Icon("gift", 22))
                .Named("Zone").ShownIf(nameof(SocketUnlockViewModel.ShowZoneProgressBar)),
            Row(6)
                .ShowsList<SocketUnlockCellViewModel>(nameof(SocketUnlockViewModel.getSocketStages), static () => Row(
                    0, Icon("check-on", 26).ShownIf(nameof(SocketUnlockCellViewModel.Purchased)),
                    Icon("check", 26).ShownIf(nameof(SocketUnlockCellViewModel.IsToCome)),
                    Text("", TextStyle.Note).Shows(nameof(SocketUnlockCellViewModel.Count)).ShownIf(nameof(SocketUnlockCellViewModel.IsCounter)))),
            Space(0, 2),
            Button("green", "", 230, 64, "star", "0")
                .Named("Buy")
                .Shows(nameof(SocketUnlockViewModel.getFreeButtonText))
                .OnEnter()
                .Calls(nameof(SocketUnlockViewModel.BuySocket))
                .Do(static button =>
                    button.Find("Price")!.Add<UILabelBinder>(static price => price.bindProperties = [new(nameof(SocketUnlockViewModel.getCostText))]))
                .ShownIf(nameof(SocketUnlockViewModel.CanAfford)),
            Button("green", "", 230, 64)
                .Named("PlayLevel")
                .Shows(nameof(SocketUnlockViewModel.getPlayText))
                .OnEnter()
                .Calls(nameof(SocketUnlockViewModel.PlayLevel))
                .ShownIf(nameof(SocketUnlockViewModel.CanAfford), true));
        var sheet = Frame("speech", 24, 18, words).Named("Sheet").Add<HitArea>()
            .Over(.5f, 1, Icon("speech-tail", 28).Do(tail => _tails.Add(tail)), 0, 12)
            .Over(.5f, 0, Icon("speech-tail", 28).Do(tail => _tails.Add(tail)).Do(static tail => tail.LocalScale = new(1, -1, 1)), 0, -12);
        return Column(0, sheet, Space(0, Tail))
            .Named("Bubble").Shape(static box => (box.Pivot, box.MostWidth) = (Pivot.Bottom, 460)).Do(bubble => _bubble = bubble);
    }

    public override void Setup(object?[] setupArgs)
    {
        Get<JXDialog>()!.DismissedOnTap += OnDismissedOnTap;
        if (setupArgs is [ProtoSocket socket, ..]) _protoSocket = socket;
        base.Setup(setupArgs);
        (Kingdom, Phylum, Family) = ("socket_unlock_dialog", "view", _protoSocket?.id ?? "");
        Track("view", "");
        var share = SocketManager.Instance.OrNull() is { } manager ? manager.GetZoneClearPercentage(manager.GetLastUnlockedZoneDataWithProtoData()) : 0;
        foreach (var bar in _bars) bar.Value = share;
        if (SocketManager.Instance.OrNull()?.GetSocketObjectById(_protoSocket?.id).OrNull() is not { } spot) return;
        (_spot, _price) = (spot, spot.PriceAnchor);
        ShowPrice(false);
    }

    /// <summary>Also what the way to the levels does meanwhile.</summary>
    public void HandleExpandNodeAction()
    {
        Track("click", "play_level");
        Close(false);
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not LevelNodesBarState } states) return;
        var lesson = states.CurrentState as ForcedQuestFlowState;
        NextLevel.Go();
        if (lesson.Exists()) ForcedQuestFlowState.activateState();
    }

    /// <summary>The stars are paid. Until the designs are there, nothing else can be touched.</summary>
    public void SpendAndClose(ProtoSocket socket)
    {
        Track("click", "purchase");
        JXEngineNotifications.RaiseAudio("FurnitureBought");
        _hasLockedScreen = true;
        GameHardwareManager.Instance.OrNull()?.DisableBackButton();
        JXUIManager.Instance.OrNull()?.EnableInputBlocker(true);
        var purse = RoomHudController.Current.Exists()
            ? RoomHudController.GetCurrencyWidgetByName(GameProtoDatabase.GetSoftCostCurrencyName()).OrNull()?.dooberTarget
            : null;
        if (purse.Exists() && socket.costAmount > 0) StartRoutine(SpendSequence(socket, purse));
        else FinishSpendSequence(socket);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (FTUEManager.IsFTUEActive || _hasLockedScreen) (flags.CloseDialogInEngine, flags.ReportDialogDismissed) = (false, false);
    }

    protected override void OnCreated() => Opened.Tell();

    protected override void OnFirstRun()
    {
        _hasRoom = true;
        HUDTween.RaiseTween(HUDTweenType.disperseKeepTopHUDs);
        WaypointAnimatorOverride.dialogCount++;
        if (RoomHudController.Current.OrNull() is { } hud) hud.OnExpandNodeAction = HandleExpandNodeAction;
        JXEngineNotifications.UIOpenDialog += OnDialogOpened;
    }

    protected override void OnLateFrame()
    {
        if (!_spot.Exists() || _bubble!.Get<Box>() is not { Size.Y: > 0 } || JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>() is not { } view) return;
        if (_chosenFor != UiRoot.ScreenSize) ChoosePlace(_spot, view);
        _chosenFor = UiRoot.ScreenSize;
        _bubble.LocalPosition = new(_place / Object.LocalScale.X, 0); // the dialog grows around the middle of the screen, the bubble where it stands
    }

    protected override void OnDestroyed()
    {
        GiveRoomBack();
        Cameras.OrNull()?.PopCamera(JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>());
        UnlockScreen();
        Closed.Tell();
        Closing.Tell();
        BringControlsBack();
        if (_disabledHud) JXHud.GetCurrentHud()?.ReenableHUDColliders();
    }

    /// <summary>Called when it begins to close.</summary>
    private void OnDialogClosing() => GiveRoomBack();

    /// <summary>The bubble says it itself.</summary>
    private void ShowPrice(bool isShown)
    {
        if (_price.Exists()) _price.IsActive = isShown;
    }

    /// <summary>Once, however it ends.</summary>
    private void GiveRoomBack()
    {
        ShowPrice(true);
        if (Get<JXDialog>() is { } frame) frame.DismissedOnTap -= OnDismissedOnTap;
        if (RoomHudController.Current.OrNull() is { } hud && hud.OnExpandNodeAction == HandleExpandNodeAction) hud.OnExpandNodeAction = null;
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        if (!_leadsToDesigns) BringControlsBack();
    }

    private void BringControlsBack()
    {
        if (!_hasRoom) return;
        _hasRoom = false;
        HUDTween.RaiseReset(HUDTweenType.disperseKeepTopHUDs);
        WaypointAnimatorOverride.dialogCount--;
    }

    private void UnlockScreen()
    {
        if (!_hasLockedScreen) return;
        _hasLockedScreen = false;
        GameHardwareManager.Instance.OrNull()?.RevertBackButtonToItsPrevState();
        JXUIManager.Instance.OrNull()?.EnableInputBlocker(false);
    }

    private void OnDialogOpened(JXDialog other) => Close(true);

    private void OnDismissedOnTap() => Track("close", "");

    private void Close(bool isCancel) => JXUIManager.Instance.OrNull()?.CloseDialog(Object, isCancel);

    private IEnumerator SpendSequence(ProtoSocket socket, SceneObject purse)
    {
        if (Get<JXDismissDialogOnTap>() is { } dismisses) dismisses.IsEnabled = false;
        if (JXHud.GetCurrentHud() is { IsDisabled: false } hud)
        {
            hud.DisableHUDColliders();
            _disabledHud = true;
        }

        starDooberCount = socket.costAmount;
        var flight = RewardFlight.Create(Object, purse, _bubble!.Find("Icon"), PostLevelWinRewardCellViewModel.Reward.SoftCurrency, starDooberCount);
        yield return JXDoober.SpawnDoobers(flight, null, () => starDooberCount--);
        if (OrderBoardProgressManager.Instance.OrNull()?.HasOrdered(socket.id) == true && OrderBoardHUDWidget.Counter.OrNull() is { } counter)
        {
            GiveRoomBack(); // the counter had gone aside with the rest
            yield return JXDoober.SpawnDoobers(
                RewardFlight.Create(
                    Object, _bubble.Find("Icon")!, counter, PostLevelWinRewardCellViewModel.Reward.SoftCurrency, OrderBoardCxpProgressMeter.InFlight),
                RewardFlight.Pickup("workshop-level"));
        }

        yield return Wait.Seconds(CheckmarkUpdateDelay);
        if (Object.AllBelow<SocketUnlockCellViewModel>() is { Count: > 0 } stages)
        {
            foreach (var stage in stages) stage.NotifyAllPropertiesChanged();
            yield return Wait.Seconds(DialogCloseDelay);
        }

        FinishSpendSequence(socket);
    }

    private void FinishSpendSequence(ProtoSocket socket)
    {
        _leadsToDesigns = true;
        Close(false);
        if (socket.suppressMarket || socket.CheckActive(true))
        {
            _leadsToDesigns = false;
            BringControlsBack();
            UnlockScreen();
            return;
        }

        Closing += () =>
        {
            if (!DoModal<SocketDialog>(socket).Exists() || SocketManager.Instance.OrNull()?.GetSocketObjectById(socket.id).OrNull() is not { } spot) return;
            Cameras.OrNull()?.PopCamera(JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>());
            spot.FocusAtSocket(true, true);
        };
    }

    /// <summary>
    /// Its tail points at the drawing, and the whole bubble stays in sight, as does Marzel, who stands still beside it. The place is chosen once, for
    /// where the camera will come to rest: what one wants to press doesn't move. Under the ceiling there is no room for it: it hangs below the
    /// drawing, which it would cover otherwise.
    /// </summary>
    private void ChoosePlace(SocketObject spot, Camera view)
    {
        RoomEdges.KeepInside(view);
        var (size, free) = (_bubble!.Get<Box>()!.Size, UiRoot.ScreenSize / 2 - new Vector2(Margin));
        var (point, area) = (InSight.On(view, (spot.PriceAnchor.OrNull() ?? spot.Object).Position), spot.Get<HitArea>()!);
        var below = InSight.On(view, spot.Object.ToWorld(area.Center - new Vector3(0, area.Size.Y / 2, 0))).Y;
        var highest = free.Y - PursesAbove - size.Y;
        var hangs = point.Y > highest + Covered && below - size.Y > -free.Y - Covered;
        var y = Math.Clamp(hangs ? below - Tail - size.Y : point.Y, -free.Y - Tail, MathF.Max(-free.Y, highest));
        var most = size.X / 2 - TailFromEdge;
        var paper = new Rect(point.X - size.X / 2, y + Tail, size.X, size.Y - Tail);
        var reach = paper.Grow(most + Aside, 0, most + Aside, hangs ? Covered : 0).Intersect(InSight.Window(Margin));
        var marzel = StandBeside(spot) is { } figure ? InSight.OfFigure(view, figure.Object.Position, figure.Height) : default;
        _place = new Vector2(point.X, y) + InSight.FindWayPast([(marzel, 1)], reach, paper);
        for (var i = 0; i < _tails.Count; i++)
        {
            _tails[i].IsActive = hangs == (i == 1);
            _tails[i].LocalPosition = _tails[i].LocalPosition with { X = Math.Clamp(point.X - _place.X, -most, most) };
        }
    }

    /// <summary>It is Marzel who asks for the thing: he is there at once, wherever he was.</summary>
    private static WalkerFigure? StandBeside(SocketObject spot)
    {
        if (WaypointFollowerManager.Instance.OrNull()?.GetFirstActiveFollower(RoomEntityManager.RoomEntityType.Marzel).OrNull() is not { } marzel) return null;
        if (World.All<WaypointNode>().Find(node => node.IsBesideNext && node.socketObjectList.Contains(spot)) is { } place) marzel.StandAt(place);
        return marzel.Get<WalkerFigure>();
    }

    private void Track(string phylum, string classValue) => StatManager.TrackCount(
        Counter, Kingdom, phylum, classValue, _protoSocket?.id ?? "",
        StatManager.GetMaxLevelReached().ToString(System.Globalization.CultureInfo.InvariantCulture), 1);
}
