using System.Collections;

/// <summary>Opens a dialog and leaves when that is gone.</summary>
public abstract class DialogFlowState : JXGameState
{
    public override void OnEnterState()
    {
        base.OnEnterState();
        StartRoutine(Run());
    }

    protected abstract ModalDialog? Open();

    protected virtual void OnDialogGone() { }

    private IEnumerator Run()
    {
        var dialog = Open();
        while (dialog.Exists() && dialog.IsOpen) yield return null;
        OnDialogGone();
        Leave();
    }
}
