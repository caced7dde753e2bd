/// <summary>
/// What the back key (Escape) does. Whoever shows a screen says what; the last to say so is asked.
/// </summary>
public class JXHardware
{
    private static JXHardware? _singleton;

    private Func<bool>? backButtonCallback;
    private Func<bool>? dismissUICallback;
    private Action? backButtonExitCallback;

    public static JXHardware Singleton => _singleton ??= new JXHardware();

    /// <summary>May the key do anything now?</summary>
    public Func<bool>? BackButtonEnabledCallback { set => backButtonCallback = value; }

    /// <summary>Closes something of the game's own and says whether it did.</summary>
    public Func<bool>? DismissUICallback { set => dismissUICallback = value; }

    /// <summary>What happens when nothing was there to be closed.</summary>
    public Action? BackButtonExitCallback { set => backButtonExitCallback = value; }

    public bool IsBackButtonEnabled => backButtonCallback?.Invoke() ?? true;

    /// <summary>It was pressed too early, and whoever set this remembers it: then nobody has to be told.</summary>
    public Action? BackButtonTooEarlyCallback { private get; set; }

    /// <summary>The pause or exit prompt that the key itself opened.</summary>
    public SceneObject? HardwareDialog { private get; set; }

    /// <summary>It is showing.</summary>
    public bool HardwareDialogOpen => HardwareDialog.Exists();

    /// <summary>Says that there is no way back just now; once is enough.</summary>
    public static void ShowBackDisabledMessage()
    {
        if (!BackDisableTooltip.Instance.Exists()) JXUIManager.Instance.OrNull()?.ShowTooltip(BackDisableTooltip.Path);
    }

    /// <summary>One press of the key. The topmost dialog is asked first, then whatever else can be closed; only then does it mean "leave".</summary>
    public void RespondToBackButton()
    {
        if (UiKeys.TookEscape || IsBehindADoor()) return;
        if (FTUEManager.IsFTUEActive)
        {
            if (FtueSkipButton.Instance.OrNull() is { } skip) skip.OnClicked();
            else ShowBackDisabledMessage();
            return;
        }

        if (RoomHudController.BackButtonDisabler.IsDisabled)
        {
            if (RoomHudController.BackButtonDisabler.showMessageIfDisabled) ShowBackDisabledMessage();
            return;
        }

        var flags = new BackButtonFlags();
        var wasDialog = JXUIManager.Instance.OrNull()?.AskTopDialog(flags) == true;
        if (wasDialog && !flags.BackButtonEnabled) return;
        var wasDismissed = dismissUICallback?.Invoke() == true;
        if (wasDismissed || (wasDialog && flags.ReportDialogDismissed)) return;
        if (IsBackButtonEnabled)
        {
            backButtonExitCallback?.Invoke();
            return;
        }

        if (BackButtonTooEarlyCallback is { } remember) remember();
        else ShowBackDisabledMessage();
    }

    /// <summary>On the title the doors to the map are closed already, but nobody sees them.</summary>
    private static bool IsBehindADoor() =>
        TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true && !World.Get<MainMenuHudController>().Exists();
}
