/// <summary>Stands on older dialogs and no longer does anything.</summary>
public class JXAnimateDialogOnTap : Component
{
    public JXDialog? Dialog;

    protected override void OnFirstRun() => IsEnabled = false;
}
