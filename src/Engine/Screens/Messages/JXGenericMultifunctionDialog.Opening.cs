/// <summary>Opening it: with texts as they stand, or with keys of the package "Dialogs".</summary>
public partial class JXGenericMultifunctionDialog
{
    public static GenericDialogContext DefaultContext { get; } = new(true);

    /// <summary>A button whose text is null isn't there.</summary>
    public static JXGenericMultifunctionDialog? Open(string? titleText, string? bodyText, GenericDialogContext? context, params string?[] actionText)
    {
        // The dialog is open and empty when this gives it back, so Fill must follow at once.
        // Without a manager or a dialog the caller gets null and no callback of the context is
        // stored.
        if (JXUIManager.Instance.OrNull()?.OpenCustomDialog<JXGenericMultifunctionDialog>() is not { } dialog) return null;
        dialog.Fill(titleText, bodyText, context ?? DefaultContext, actionText);
        return dialog;
    }

    /// <summary>
    /// The texts and the context are held by the lambda and put in only when the dialog's turn
    /// comes, so the caller gets no dialog back. Unlike in Open, a context is required here.
    /// </summary>
    public static void Queue(string? titleText, string? bodyText, GenericDialogContext context, params string?[] actionText)
    {
        if (JXUIManager.Instance.OrNull() is { } screens && screens.GetCustomDialogPrefab<JXGenericMultifunctionDialog>() is { } template)
            screens.QueueDialog(template, opened => opened.OrNull()?.Get<JXGenericMultifunctionDialog>()?.Fill(titleText, bodyText, context, actionText));
    }

    /// <summary>Without a context, its buttons leave it open, and Escape does nothing until somebody says what.</summary>
    public static JXGenericMultifunctionDialog? OpenLocalized(
        GenericDialogContext? context, string? titleLocKey, string? bodyLocKey, params string?[]? actionLocKeys)
    {
        if (!JXUIManager.HasLoaded)
        {
            JXDebugLog.SplunkLog("Failed to open JXGenericMultifunctionDialog - JXUIManager.Instance is null.");
            return null;
        }

        if (JXUIManager.Instance!.OpenCustomDialog<JXGenericMultifunctionDialog>() is not { } dialog) return null;
        dialog.SetLocKeys(titleLocKey, bodyLocKey, actionLocKeys);
        // Initialize gives Escape the first button and lets each button close the dialog. When it
        // is skipped, a button with a callback leaves the dialog open, but one without still
        // closes it.
        if (context != null) dialog.Initialize(context);
        return dialog.SwitchToReady();
    }

    private void Fill(string? titleText, string? bodyText, GenericDialogContext context, string?[] actionText)
    {
        Initialize(context);
        // Nulls drop out and later texts move up: "Yes", null, "Help" becomes "Yes", "Help". The
        // callbacks set by Initialize don't move with them.
        SetRawText(titleText, bodyText, [.. actionText.OfType<string>()]);
        SwitchToReady();
    }
}
