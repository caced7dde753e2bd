using System.Runtime.CompilerServices;

/// <summary>
/// Opens dialogs that are given what they show, and answer with a type:
/// <code>
/// var answer = Dialogs.Open(new QuitLevelDialog());
/// yield return answer;
/// if (answer.Value) ...
/// </code>
/// The answer always comes. A dialog that couldn't open, was closed without one, or went with its screen answers with the type's default value.
/// </summary>
public static class Dialogs
{
    /// <summary>Now, on top of whatever is open.</summary>
    [OverloadResolutionPriority(1)]
    public static Answer<TAnswer> Open<TAnswer>(IAsks<TAnswer> dialog) => Begin(new Answer<TAnswer>((ModalDialog)dialog), isQueued: false);

    public static Answer Open(ModalDialog dialog) => Begin(new Answer(dialog), isQueued: false);

    /// <summary>When nothing is open any more, and those that wait already have had their turn.</summary>
    [OverloadResolutionPriority(1)]
    public static Answer<TAnswer> Queue<TAnswer>(IAsks<TAnswer> dialog) => Begin(new Answer<TAnswer>((ModalDialog)dialog), isQueued: true);

    public static Answer Queue(ModalDialog dialog) => Begin(new Answer(dialog), isQueued: true);

    /// <summary>Null while one of its kind is open: a second click on the same button.</summary>
    public static Answer? OpenOnce<TDialog>(TDialog dialog) where TDialog : ModalDialog =>
        JXUIManager.Instance.OrNull()?.IsDialogOpen<TDialog>() == true ? null : Open((ModalDialog)dialog);

    /// <summary>For what leads on to the next of its kind: null only while one lies on top of all.</summary>
    public static Answer? OpenNext<TDialog>(TDialog dialog) where TDialog : ModalDialog =>
        OnTop.OrNull()?.Get<TDialog>().Exists() == true ? null : Open((ModalDialog)dialog);

    /// <summary>What lies on top of all, and stays; null when nothing is open.</summary>
    public static JXDialog? OnTop => JXUIManager.Instance.OrNull()?.OpenDialogs.LastOrDefault(static open => open.Exists() && !open.IsClosing);

    /// <summary>Nothing lies over it any more, not even what is just closing.</summary>
    public static bool IsOnTop(SceneObject sheet) =>
        JXUIManager.Instance.OrNull()?.OpenDialogs.LastOrDefault(static open => open.Exists()) is { IsClosing: false } top && top.Object == sheet;

    /// <param name="dialog">Any component of it.</param>
    /// <param name="immediately">Nobody sees it go.</param>
    public static void Close(Component dialog, bool immediately = false) =>
        JXUIManager.Instance.OrNull()?.CloseDialog(dialog.Object, immediately: immediately);

    /// <summary>Gives the dialog's answer and closes it.</summary>
    public static void Answer<TAnswer>(this IAsks<TAnswer> asking, TAnswer answer)
    {
        var dialog = (ModalDialog)asking;
        (dialog.Given, dialog.Result, dialog.Clicked) = (answer, answer?.ToString(), true);
        if (dialog.Exists() && dialog.Object.Exists()) JXUIManager.Instance.OrNull()?.CloseDialog(dialog.Object);
    }

    private static TResult Begin<TResult>(TResult answer, bool isQueued) where TResult : Answer
    {
        var dialog = answer.Dialog;
        dialog.Ended += answer.End;
        if (!JXUIManager.HasLoaded || (!isQueued && ModalDialog.AreHeldBack))
        {
            answer.End();
            return answer;
        }

        var template = DialogTemplates.Of(dialog);
        if (isQueued) JXUIManager.Instance!.QueueDialog(template, SetUp, dialog.GetType().Name);
        else SetUp(JXUIManager.Instance!.OpenDialog(template));
        return answer;

        void SetUp(SceneObject? opened)
        {
            if (opened.Exists()) opened.Get<JXDialog>()!.Gone += answer.End;
            if (!ModalDialog.OpenModal([], opened).Exists()) answer.End();
        }
    }
}
