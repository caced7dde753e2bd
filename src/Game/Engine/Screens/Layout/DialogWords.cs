/// <summary>What the parts of a dialog do, chained behind the words of <see cref="Ui"/>.</summary>
public static class DialogWords
{
    /// <summary>Gives the dialog's answer and closes it; also on Escape, if asked.</summary>
    public static Element Answers(this Element button, string result, bool onEscape = false) => button.Do(built => built.Add<ButtonModalDialogResult>(answer =>
        (answer.Result, answer.HardwareBackButton, answer.dialogToClose) = (result, onEscape, built.GetAbove<JXDialog>()?.Object)));

    /// <summary>Closes the dialog, and that is all.</summary>
    public static Element Closes(this Element button) => button.Do(built => built.Add<JXButtonCloseDialog>(close =>
        close.dialogToClose = built.GetAbove<JXDialog>()?.Object));
}
