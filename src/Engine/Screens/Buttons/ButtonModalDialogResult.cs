using System.Collections;

/// <summary>Gives its dialog's answer and closes it.</summary>
public class ButtonModalDialogResult : JXButtonCloseDialog, IHardwareBackButtonHandler
{
    public string Result = "";

    /// <summary>The answer of a dialog that asks for a type.</summary>
    public object? Value;

    /// <summary>Escape presses it.</summary>
    public bool HardwareBackButton;

    public string Phylum = "";
    public string pressSound = "";

    public override void PerformAction()
    {
        if (pressSound != "") JXEngineNotifications.RaiseAudio(pressSound);
        var dialog = Object.GetAbove<ModalDialog>();
        if (dialog is ITakesLeave && dialog.Clicked) return; // it is on its way
        if (dialog.Exists())
        {
            if (Value != null && !typeof(IAsks<>).MakeGenericType(Value.GetType()).IsInstanceOfType(dialog))
                StageLog.Error($"{Object.Name} answers with a {Value.GetType().Name}, which {dialog.GetType().Name} doesn't ask for");
            (dialog.Result, dialog.Given) = (Result, Value ?? Result);
            Count(dialog);
        }

        base.PerformAction();
        if (dialog.Exists()) dialog.Clicked = true;
    }

    public virtual void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (!HardwareBackButton || !Object.IsActiveInScene) return;
        flags.BackButtonEnabled = false;
        PerformAction();
    }

    protected override void Close()
    {
        if (Object.GetAbove<ModalDialog>() is { } dialog and ITakesLeave guest) dialog.StartRoutine(CloseAfter(dialog.StartRoutine(guest.TakeLeave())));
        else base.Close();
    }

    /// <param name="leave">A routine of its own: whatever goes wrong there, nobody is left before a sheet that hears no button any more.</param>
    private IEnumerator CloseAfter(Routine leave)
    {
        yield return leave;
        base.Close();
    }

    private void Count(ModalDialog dialog)
    {
        if (dialog.Kingdom == "") return;
        if (Phylum == "") Phylum = Object.Name.ToLowerInvariant();
        JXEngineNotifications.RaiseDialogAnswered(dialog, Phylum);
    }
}
