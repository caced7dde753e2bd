/// <summary>What dims the game behind a screen. A click on it closes the screen.</summary>
public class UIStateScrim : Component, IWidgetEvents
{
    public Widget? ScrimSprite;

    /// <summary>Clicks end here and close nothing.</summary>
    public bool BlockInput;

    private UIStateManager? _uiStateMan;

    public void OnClick() => CloseScrim();

    public virtual void CloseScrim()
    {
        if (BlockInput) return;
        if (!_uiStateMan.Exists()) return;
        if (UiPointer.HasJustClicked(Object)) UiPointer.KeepLastClickFree(JXDialog.FirstMoments);
        _uiStateMan.CurrentState.OrNull()?.CloseDialog("CLOSE");
        Get<Animator>()?.SetTrigger("Outro");
    }

    protected override void OnCreated()
    {
        _uiStateMan = UIStateManager.Instance;
        if (!_uiStateMan.Exists()) JXDebugLog.SplunkLog("UIStateScrim - UIStateManager is null!", ToString());
    }
}
