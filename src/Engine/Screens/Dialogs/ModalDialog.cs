using System.Collections;

/// <summary>
/// A dialog that is asked something. Whoever needs one makes it with what it shows, and <see cref="Dialogs"/> opens it. What data open by name goes
/// through texts instead, with arguments for <see cref="Setup"/>; then the answer is a text:
/// <code>
/// string[] answer = ["Close"];
/// yield return ModalDialog.WaitOnClose(ModalDialog.DoModal&lt;GamePauseDialog&gt;(), answer);
/// if (answer[0] == "Quit") ...
/// </code>
/// What was written into the answer beforehand stays when the dialog could not open, or was closed without one.
/// </summary>
public partial class ModalDialog : Component
{
    /// <summary>It has been closed, or only the screen behind it is awaited: whoever waits for its answer may go on.</summary>
    internal event Action? Ended;

    public bool IsOpen
    {
        get;
        protected set
        {
            field = value;
            if (!value) Ended.Tell();
        }
    } = true;

    /// <summary>The answer of a dialog that <see cref="IAsks{TAnswer}">asks</see> for a type.</summary>
    internal object? Given { get; set; }

    /// <summary>A button has given the answer.</summary>
    public bool Clicked { get; set; }

    public string? Result { get; set; }

    // How it is counted when a button closes it
    public string Counter { get; } = "dialog";
    public string Kingdom { get; set; } = "";
    public string Phylum { get; set; } = "";
    public string ClassValue { get; set; } = "";
    public string Family { get; set; } = "";
    public string Genus { get; set; } = "";
    public string Milestone { get; set; } = "";
    public int Val { get; set; } = 1;

    /// <summary>What the opener wants shown; each dialog says what it expects at which place.</summary>
    public virtual void Setup(object?[] setupArgs) => AddCloseDelegate();

    /// <summary>Without it the dialog never hears that it was closed, and nobody else does.</summary>
    public void AddCloseDelegate()
    {
        if (Get<JXDialog>() is { } dialog) dialog.CloseDelegate += OnClose;
    }

    public virtual void OnClose()
    {
        IsOpen = false;
        JXEngineNotifications.RaiseModalDialogClosed(this, Result);
    }

    /// <summary>One of the dialogs' texts, with what it needs as name, value, name, value.</summary>
    protected static string Say(string key, params object?[] values) => QLoc.T2("Dialogs", key, values);

    /// <summary>Waits for the answer, and then until the dialog has gone.</summary>
    public static IEnumerator WaitOnClose(ModalDialog? dlg, string?[]? result = null, bool CloseDialog = false, Action? callback = null)
    {
        while (dlg.Exists() && !dlg.Clicked) yield return null;
        if (!dlg.Exists()) yield break;
        callback?.Invoke();
        if (result != null) result[0] = dlg.Result;
        if (CloseDialog) Dialogs.Close(dlg);
        while (dlg.Exists() && dlg.IsOpen) yield return null;
    }

    /// <summary>The same, but one answer ends the wait while the dialog is still open.</summary>
    public static IEnumerator WaitOnClickExitOnResult(ModalDialog? dlg, string?[] result, string? exitResult, bool CloseDialog = false)
    {
        while (dlg.Exists() && !dlg.Clicked) yield return null;
        if (!dlg.Exists()) yield break;
        result[0] = dlg.Result;
        if (CloseDialog) Dialogs.Close(dlg);
        if (!string.IsNullOrEmpty(exitResult) && exitResult == dlg.Result) yield break;
        while (dlg.Exists() && dlg.IsOpen) yield return null;
    }
}
