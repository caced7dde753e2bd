/// <summary>Reminders that are still to come. A desktop shows none while the game is closed, so they only wait here, and can be taken back.</summary>
public static class OrvaneLocalNotifications
{
    private static List<UILocalNotification> _waiting = [];

    public static IReadOnlyList<UILocalNotification> Waiting => _waiting;

    /// <summary>Not while the game asks whether it may run at all.</summary>
    public static void QueueNotification(UILocalNotification notification)
    {
        if (!JXSystemMessageManager.checkingSystemMessages) _waiting.Add(notification);
    }

    public static void CancelAllLocalNotifications() => _waiting.Clear();

    /// <param name="ids">Separated by commas.</param>
    public static void CancelLocalNotifications(string ids)
    {
        var gone = ids.Split(',', StringSplitOptions.TrimEntries);
        _waiting.RemoveAll(waiting => gone.Contains(waiting.id));
    }
}
