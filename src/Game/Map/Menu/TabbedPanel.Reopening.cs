using System.Collections;

/// <summary>Dialogs that the panel opens, and how it comes back when none is left.</summary>
public partial class TabbedPanel
{
    private const float DIALOG_WAIT_TIME = .4f;
    private const int MIN_WAIT_FRAMES = 5;

    private eCurrTab tabToReOpen;
    private float lastOpenDialogtime;
    private bool isCheckingForOpenDialogsAndReOpenTabbedPanel;
    private Routine? reopening;

    public void SetupAutoReturnToTabbedPanel(eCurrTab tab)
    {
        if (viewModel.Exists() && viewModel.disableWhenClosed) viewModel.SetDisableMenu(false);
        tabToReOpen = tab;
        reopening?.Stop();
        isCheckingForOpenDialogsAndReOpenTabbedPanel = true;
        reopening = StartRoutine(CheckForOpenDialogsAndReOpenTabbedPanel());
    }

    public void CancelReopeningTabbedHud()
    {
        if (viewModel.Exists() && viewModel.disableWhenClosed) viewModel.SetDisableMenu(true);
        isCheckingForOpenDialogsAndReOpenTabbedPanel = false;
        reopening?.Stop();
    }

    public void CloseAndReopenTabbedHud()
    {
        if (!IsTabbedHudOpen) return;
        var tab = CurrentActiveTab;
        CloseTabbedHud();
        SetupAutoReturnToTabbedPanel(tab);
    }

    private void OnModalDimmerChanged(bool isEnabled)
    {
        if (!isEnabled && isCheckingForOpenDialogsAndReOpenTabbedPanel && scrimBackground.Exists()) scrimBackground.IsActive = true;
    }

    /// <summary>Comes back when no dialog has been seen for a while and for some frames in a row.</summary>
    private IEnumerator CheckForOpenDialogsAndReOpenTabbedPanel()
    {
        lastOpenDialogtime = StageClock.Now;
        for (var frames = 0; ; frames++)
        {
            if ((sunflowerScrim.Exists() && sunflowerScrim.IsActiveInScene) || JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true)
                (lastOpenDialogtime, frames) = (StageClock.Now, -1);
            else if (StageClock.Now - lastOpenDialogtime > DIALOG_WAIT_TIME && frames > MIN_WAIT_FRAMES)
                break;
            yield return null;
        }

        isCheckingForOpenDialogsAndReOpenTabbedPanel = false;
        switch (tabToReOpen)
        {
            case eCurrTab.Chapter: OnTabChapter(); break;
            case eCurrTab.MainMenu: OnTabMainMenu(); break;
        }
    }
}
