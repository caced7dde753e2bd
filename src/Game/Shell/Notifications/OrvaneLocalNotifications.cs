using System.Globalization;
using Orvane.Core.Util;

/// <summary>
/// Reminders that are still to come while the window is put away. The desktop shows each when its time has come; a closed game reminds nobody.
/// </summary>
public static class OrvaneLocalNotifications
{
    private const string WantedKey = "reminders";

    private static List<UILocalNotification> _waiting = [];

    public static IReadOnlyList<UILocalNotification> Waiting => _waiting;

    /// <summary>The player can switch them off.</summary>
    public static bool AreWanted
    {
        get => Preferences.GetInt(WantedKey, 1) != 0;
        set => Preferences.Set(WantedKey, value ? 1 : 0);
    }

    /// <summary>He has said so himself.</summary>
    public static bool IsDecided => Preferences.HasKey(WantedKey);

    /// <summary>Not while the game asks whether it may run at all.</summary>
    public static void QueueNotification(UILocalNotification notification)
    {
        if (!JXSystemMessageManager.checkingSystemMessages) _waiting.Add(notification);
    }

    /// <summary>For the host, as long as the window is away.</summary>
    public static void ShowDue()
    {
        var now = JXTime.dateTimeToUnix(OrvaneUtil.CurrentUTCTime);
        for (var i = _waiting.Count - 1; i >= 0; i--)
        {
            var reminder = _waiting[i];
            if (long.Parse(reminder.firedateunixts, CultureInfo.InvariantCulture) > now) continue;
            _waiting.RemoveAt(i);
            if (AreWanted)
                Notices.Show?.Invoke((reminder.alertTitle, reminder.alertBody, () => Open(reminder)));
        }
    }

    public static void CancelAllLocalNotifications() => _waiting.Clear();

    /// <summary>What has just happened is still told.</summary>
    public static void CancelThoseToCome()
    {
        var now = JXTime.dateTimeToUnix(OrvaneUtil.CurrentUTCTime);
        _waiting.RemoveAll(reminder => long.Parse(reminder.firedateunixts, CultureInfo.InvariantCulture) > now);
    }

    /// <param name="ids">Separated by commas.</param>
    public static void CancelLocalNotifications(string ids)
    {
        var gone = ids.Split(',', StringSplitOptions.TrimEntries);
        _waiting.RemoveAll(waiting => gone.Contains(waiting.id));
    }

    /// <summary>He has come back for it: for one of the game's own, or for a word of the host.</summary>
    private static void Open(UILocalNotification reminder)
    {
        var about = reminder.userInfo.ToDictionary(static pair => pair.Key, static pair => (object?)pair.Value);
        if (about.ContainsKey(NotificationManager.SendKey)) OrvanePushNotification.RaisePushNotificationClicked(about);
        else OrvaneNativeCallbacks.RaiseLocalNotificationReceived(about);
    }
}
