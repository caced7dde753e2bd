using System.Collections;

/// <summary>
/// What the back key (Escape) does in the game: nothing while dialogs come and go or a door is closed, otherwise it closes what can be
/// closed, and in the end asks whether the player wants to leave.
/// </summary>
public class GameHardwareManager : Component
{
    private static GameHardwareManager? _instance;

    private bool allowHardwareBackButton = true;
    private bool lastBackButtonState = true;
    private int dialogCount;

    public static GameHardwareManager? Instance => _instance.OrNull();

    public bool IsDisabledOnAllUI => false;

    public void SetBackButtonEnabled(bool enabled) => allowHardwareBackButton = enabled;

    public void DisableBackButton()
    {
        lastBackButtonState = allowHardwareBackButton;
        allowHardwareBackButton = false;
    }

    public void RevertBackButtonToItsPrevState() => allowHardwareBackButton = lastBackButtonState;

    public void SetBackButtonToggled(bool activate)
    {
        if (activate) RevertBackButtonToItsPrevState();
        else DisableBackButton();
    }

    public void ForceEnableHardwareBackButton(bool enable)
    {
        if (enable)
        {
            dialogCount = 0;
            StartRoutine(EnableSoon());
        }
        else
        {
            allowHardwareBackButton = false;
            dialogCount++;
        }
    }

    /// <summary>Steps for the caller to run.</summary>
    public IEnumerator DelayEnableBackButton(float delay)
    {
        yield return Wait.Seconds(delay);
        allowHardwareBackButton = true;
    }

    /// <summary>What the key does when nothing is there to be closed; without an action it asks whether to leave the game.</summary>
    public void ToggleExitCallback(Action? callback) => JXHardware.Singleton.BackButtonExitCallback = callback ?? BackButtonExit;

    /// <summary>Closes something that comes and goes by itself, and says whether the key was used up.</summary>
    public bool DismissUI()
    {
        var hasToaster = JXToaster.ActiveToaster.Exists();
        if (hasToaster) JXToaster.ActiveToaster!.Dismiss();
        var hasLesson = FtueSkipButton.Instance.Exists();
        if (hasLesson) FtueSkipButton.Instance!.OnClicked();
        var hasPickWindow = PickWindowManager.Instance.OrNull()?.ShutdownPickWindow() == true;
        // A purchase is never left by halves.
        return hasToaster || hasLesson || hasPickWindow || JXGameStateManager.Instance.OrNull()?.CurrentState is PurchaseFlowState;
    }

    public void BackButtonExit()
    {
        var hardware = JXHardware.Singleton;
        if ((JXUIManager.HasLoaded && !JXUIManager.DialogsEnabled) || hardware.HardwareDialogOpen) return;
        if (TabbedPanel.Instance.OrNull() is { IsTabbedHudOpen: true } panel)
        {
            panel.CloseTabbedHud();
            return;
        }

        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true) return; // one that has to be answered
        if (ExitGameQuestion.Open() is not { } question)
        {
            JXDebugLog.SplunkLog("Failed to open exit game dialog - JXUIManager.Instance is null.");
            return;
        }

        hardware.HardwareDialog = question.Object;
    }

    protected override void OnCreated()
    {
        _instance = this;
        JXEngineNotifications.BackButtonToggled += SetBackButtonToggled;
        JXEngineNotifications.UIOpenDialog += OnDialogOpened;
        JXEngineNotifications.UICloseDialog += OnDialogClosed;
        GameNotifications.LoadingTransitionClosed += OnLoadingTransitionClosed;
        GameNotifications.LumaraModeStarted += DisableBackButton;
        GameNotifications.LumaraModeEnded += RevertBackButtonToItsPrevState;
        var hardware = JXHardware.Singleton;
        hardware.BackButtonEnabledCallback = () => allowHardwareBackButton;
        hardware.DismissUICallback = DismissUI;
        hardware.BackButtonExitCallback = BackButtonExit;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.BackButtonToggled -= SetBackButtonToggled;
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        JXEngineNotifications.UICloseDialog -= OnDialogClosed;
        GameNotifications.LoadingTransitionClosed -= OnLoadingTransitionClosed;
        GameNotifications.LumaraModeStarted -= DisableBackButton;
        GameNotifications.LumaraModeEnded -= RevertBackButtonToItsPrevState;
        var hardware = JXHardware.Singleton;
        hardware.BackButtonEnabledCallback = null;
        hardware.DismissUICallback = null;
        hardware.BackButtonExitCallback = null;
        if (_instance == this) _instance = null;
    }

    private void OnDialogOpened(JXDialog dialog)
    {
        allowHardwareBackButton = false;
        dialogCount++;
    }

    private void OnDialogClosed(JXDialog dialog)
    {
        dialogCount = Math.Max(0, dialogCount - 1);
        if (dialogCount == 0) StartRoutine(EnableSoon());
    }

    private void OnLoadingTransitionClosed(LoadingTransitionController.TransitionStage stage)
    {
        dialogCount = 0;
        allowHardwareBackButton = true;
    }

    private IEnumerator EnableSoon()
    {
        yield return null;
        yield return null;
        if (dialogCount < 1) allowHardwareBackButton = true;
    }
}
