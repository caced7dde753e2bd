using System.Collections;

/// <summary>Opens a dialog and leaves when that is gone.</summary>
public abstract class DialogFlowState : JXGameState
{
    private Routine? _asking;

    public override void OnEnterState()
    {
        base.OnEnterState();
        if (_asking is not { IsDone: false }) _asking = StartRoutine(Run()); // otherwise its dialog was only covered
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
