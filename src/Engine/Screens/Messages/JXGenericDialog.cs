/// <summary>
/// Messages: a title, a text, and one or two buttons. The close callback comes whatever closed it; a click beside it counts as "cancel".
/// </summary>
public static class JXGenericDialog
{
    private const string Package = "Dialogs";

    public static JXGenericMultifunctionDialog? Open(
        string? titleText, string? bodyText, string? okButtonText, Action? callback = null, Action? cancelCallback = null, Action? closeCallback = null,
        bool showCloseButton = true, string? cancelButtonText = null) => JXGenericMultifunctionDialog.Open(
            titleText, bodyText, new(showCloseButton, closeCallback, cancelCallback, callback), [okButtonText, cancelButtonText]);

    public static void Queue(
        string? titleText, string? bodyText, string? okButtonText, Action? callback = null, Action? cancelCallback = null, Action? closeCallback = null,
        bool showCloseButton = true, string? cancelButtonText = null) => JXGenericMultifunctionDialog.Queue(
            titleText, bodyText, new(showCloseButton, closeCallback, cancelCallback, callback), [okButtonText, cancelButtonText]);

    public static JXGenericMultifunctionDialog? OpenLocalized(
        string? titleLocKey, string? bodyLocKey, string? actionLocKey, Action? callback = null, Action? cancelCallback = null, Action? closeCallback = null,
        bool showCloseButton = true, string? cancelTextLocKey = null) => Open(
            Text(titleLocKey), Text(bodyLocKey), Text(actionLocKey), callback, cancelCallback, closeCallback, showCloseButton, Text(cancelTextLocKey));

    public static void QueueLocalized(
        string? titleLocKey, string? bodyLocKey, string? actionLocKey, Action? callback = null, Action? cancelCallback = null, Action? closeCallback = null,
        bool showCloseButton = true, string? cancelTextLocKey = null) => Queue(
            Text(titleLocKey), Text(bodyLocKey), Text(actionLocKey), callback, cancelCallback, closeCallback, showCloseButton, Text(cancelTextLocKey));

    public static void OpenLocalizedWithReplacements(
        string? titleLocKey, string? bodyLocKey, string? actionLocKey, Dictionary<string, object?>? replacements, Action? callback = null,
        Action? cancelCallback = null, Action? closeCallback = null, bool showCloseButton = true) => Open(
            Text(titleLocKey, replacements), Text(bodyLocKey, replacements), Text(actionLocKey, replacements), callback, cancelCallback,
            closeCallback, showCloseButton);

    private static string? Text(string? key, Dictionary<string, object?>? replacements = null) => key == null ? null : QLoc.T(Package, key, replacements);
}
