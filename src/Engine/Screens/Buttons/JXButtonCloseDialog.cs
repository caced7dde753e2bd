/// <summary>Closes a dialog. On a toaster it dismisses them all.</summary>
public class JXButtonCloseDialog : JXButtonAction
{
    public SceneObject? dialogToClose;

    public event Action? OnCloseButtonPressed;

    public override void PerformAction()
    {
        base.PerformAction();
        RaiseCloseButtonPressed();
        JXEngineNotifications.RaiseAudio(TapSound);
        Close();
    }

    protected virtual void Close()
    {
        if (!dialogToClose.Exists()) return;
        if (dialogToClose.Get<JXToaster>() is not null) JXToaster.DismissAllToasters();
        else JXUIManager.Instance.OrNull()?.CloseDialog(dialogToClose);
    }

    public void RaiseCloseButtonPressed() => OnCloseButtonPressed?.Invoke();
}
