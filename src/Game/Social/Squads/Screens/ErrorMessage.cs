/// <summary>Why something with squads didn't go, or that it did. A new one takes the place of the one before, and another sheet that of both.</summary>
public static class ErrorMessage
{
    private const float Seconds = 3.5f;
    private const float SecondsOfLeaving = .15f;

    private static JXToaster? _shown;

    public static void ShowWithKey(string key) => Show(QLoc.T("Dialogs", key));

    public static void Show(string message)
    {
        Hide();
        _shown = ToasterHelper.ShowInfoToaster(message, Seconds);
        JXEngineNotifications.UIOpenDialog += MakeRoom;
    }

    public static void Hide()
    {
        JXEngineNotifications.UIOpenDialog -= MakeRoom;
        if (_shown.Exists())
        {
            _shown.dismissSeconds = SecondsOfLeaving;
            JXToaster.DismissToaster(_shown);
        }

        _shown = null;
    }

    private static void MakeRoom(JXDialog sheet) => Hide();
}
