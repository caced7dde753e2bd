/// <summary>Says that a dialog with explanations came, and that it went.</summary>
public class RaiseInfoDialogOpenClose : Component
{
    public bool bypassRaiseInfoDialogClosed;

    protected override void OnFirstRun() => UIGameNotifications.RaiseInfoDialogOpened();

    protected override void OnDestroyed()
    {
        if (!bypassRaiseInfoDialogClosed) UIGameNotifications.RaiseInfoDialogClosed();
    }
}
