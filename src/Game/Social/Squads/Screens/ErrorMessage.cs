/// <summary>Why something with squads didn't go. A new one takes the place of the one before.</summary>
public static class ErrorMessage
{
    private const float Seconds = 3.5f;

    private static JXToaster? _shown;

    public static void ShowWithKey(string key) => Show(QLoc.T("Dialogs", key));

    public static void Show(string message)
    {
        Hide();
        _shown = ToasterHelper.ShowInfoToaster(message, Seconds);
    }

    public static void Hide()
    {
        if (_shown.Exists()) JXToaster.DismissToaster(_shown);
        _shown = null;
    }
}
