using System.Collections;

/// <summary>What lies over a room: what the player owns, the way to the levels, and what the events want to say.</summary>
public partial class RoomHudController : Component, ITakesUpperEdge
{
    private const int _factoryAnimDelaySeconds = 20;
    private const string _kCantAffordDialogAnimTrigger = "Dance1", _kCantAffordFactoryAnimTrigger = "Dance2", _kStaticAnimTrigger = "Static";
    private const string _kSpotUnlockDialogId = "SocketUnlockDialog";

    /// <summary>The corners that give way, and whose buttons can be switched off.</summary>
    public SceneObject? TopLeft;

    public SceneObject? TopRight;

    /// <summary>The way to the levels. It dances while the next thing is too dear.</summary>
    public Animator? GotoGameButtonAnimator;

    /// <summary>On the way to the levels: which one comes next.</summary>
    public Label? CurrLevelLabel;

    /// <summary>The way to the machines. There lie sugar and bars.</summary>
    public SceneObject? WayToMachines;

    /// <summary>What counts something.</summary>
    public List<HUDElement> _hudWidgets = [];

    public CinematicBarsAndFade? cinematicBarsAndFade;

    /// <summary>Lies over the whole room when there is something to celebrate.</summary>
    public Template? celebrationTemplate;

    private Routine? _dance;
    private bool _dialogOpen;

    public float TakenAtTop => 62;

    /// <summary>A dialog can take the place of the way to the levels while it is open.</summary>
    public Action? OnExpandNodeAction { get; set; }

    public static void OnGotoGame() => GameNotifications.RaiseOnGotoGame();

    public void OnExpandLevelNodesPressed()
    {
        if (OnExpandNodeAction is { } instead) instead();
        else OnGotoGame();
    }

    public static void OnNextRoom() => GameNotifications.RaiseOnNextRoom();

    public static void OnPreviousRoom() => GameNotifications.RaiseOnPreviousRoom();

    /// <summary>What the player owns can't be pressed while something else is offered to him.</summary>
    public void SetButtonStatus(bool enabled)
    {
        foreach (var widget in _hudWidgets)
            if (widget.Exists() && widget.Object.GetBelow<Button>() is { } button) button.IsUsable = enabled;
    }

    protected override void OnCreated()
    {
        GameNotifications.LoadingTransitionClosed += OnDoorClosed;
        GameNotifications.OnRoomReady += OnRoomReady;
        GameNotifications.StartCelebration += Celebrate;
        JXEngineNotifications.UIOpenDialog += OnDialogOpened;
        JXEngineNotifications.UICloseDialog += OnDialogClosed;
        JXEngineNotifications.ResourceChanged += OnResourceChanged;
    }

    protected override void OnFirstRun()
    {
        GameNotifications.StartRoomState += CheckShowLevelProgress;
        JXEngineNotifications.PeriodicUpdate1sec += ShowNextLevel;
        ShowNextLevel();
        if (TransitionManager.Instance.OrNull() is { IsRoomState: true } && RoomManager.Instance.OrNull() is { SceneLoadComplete: true })
            CheckShowLevelProgress();
    }

    protected override void OnDestroyed()
    {
        GameNotifications.LoadingTransitionClosed -= OnDoorClosed;
        GameNotifications.OnRoomReady -= OnRoomReady;
        GameNotifications.StartCelebration -= Celebrate;
        GameNotifications.StartRoomState -= CheckShowLevelProgress;
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        JXEngineNotifications.UICloseDialog -= OnDialogClosed;
        JXEngineNotifications.ResourceChanged -= OnResourceChanged;
        JXEngineNotifications.PeriodicUpdate1sec -= ShowNextLevel;
    }

    /// <summary>The boats come and go while he is at home.</summary>
    private void ShowNextLevel()
    {
        if (CurrLevelLabel.Exists() && GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() != null) CurrLevelLabel.Text = NextLevel.PlayTextAtHome;
    }

    private static void OnDoorClosed(LoadingTransitionController.TransitionStage stage)
    {
        if (JXUIManager.HasLoaded) JXUIManager.DialogsEnabled = false;
    }

    private void OnRoomReady() => UpdateGotoGameButtonAnim();

    private void OnResourceChanged(string inventory, string item, int amount, int delta, string reason)
    {
        if (inventory == JXInventoryManager.CurrencyInventoryName && item == GameProtoDatabase.GetSoftCostCurrencyName()) UpdateGotoGameButtonAnim();
    }

    private void OnDialogOpened(JXDialog dialog)
    {
        if (dialog.dialogIdentifier != _kSpotUnlockDialogId) return;
        _dialogOpen = true;
        GotoGameButtonAnimator.OrNull()?.SetTrigger(_kCantAffordDialogAnimTrigger);
    }

    private void OnDialogClosed(JXDialog dialog)
    {
        if (dialog.dialogIdentifier != _kSpotUnlockDialogId) return;
        _dialogOpen = false;
        GotoGameButtonAnimator.OrNull()?.SetTrigger(_kStaticAnimTrigger);
        UpdateGotoGameButtonAnim();
    }

    /// <summary>Who can't buy the next thing is reminded now and then how he gets there.</summary>
    private void UpdateGotoGameButtonAnim()
    {
        if (_dance is not { IsDone: false } && GotoGameButtonAnimator.Exists()) _dance = StartRoutine(Dance(GotoGameButtonAnimator));
    }

    private IEnumerator Dance(Animator button)
    {
        while (button.Exists() && !_dialogOpen && SocketManager.Instance.OrNull()?.CanAffordNextSocket() == false)
        {
            button.SetTrigger(_kCantAffordFactoryAnimTrigger);
            yield return Wait.Seconds(_factoryAnimDelaySeconds);
        }
    }

    private void Celebrate(CelebrationIntensity intensity) =>
        celebrationTemplate?.Copy(Object).Get<CelebrationSystemViewModel>()?.Initialize(null, [intensity]);
}
