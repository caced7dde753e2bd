/// <summary>What he is reminded of while the game is away.</summary>
public sealed partial class AdventureEventFeatureManager
{
    private const string Ending = "Adventure_ExpiringReminder";
    private const string Refilled = "Adventure_LivesRefilled";
    private const int SecondsBeforeEnd = 8 * JXTime.SECONDS_IN_A_HOUR;

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused || !InActiveState || !JXProtoDatabase.GetSetting("choose_adventure_local_notifs_enabled")) return;
        if (GetSecondsUntilEventEnd() - SecondsBeforeEnd is > 0 and var untilReminder)
            Remind(
                Ending, "CYOA_001_ADVENTURE_SOON_EXPIRE_NOTIF", untilReminder, "adventure_soon_expire",
                NotificationManager.NotificationType.Adventures_AboutToEnd);
        if (NumLives < kMAXADVENTUREEVENTLIVES && _nextLivesRefillTime > 0)
            Remind(
                Refilled, "CYOA_001_ADVENTURE_LIVES_REFILLED_NOTIF", _nextLivesRefillTime - JXTime.SteadyUnix, "adventure_life_refill",
                NotificationManager.NotificationType.Adventures_LifeRefill);
    }

    public void ClearLocalNotifications()
    {
        if (!JXProtoDatabase.GetSetting("choose_adventure_local_notifs_enabled")) return;
        NotificationManager.Instance.OrNull()?.RemoveLocalNotification(NotificationManager.NotificationSubtype.Others, Ending);
        NotificationManager.Instance.OrNull()?.RemoveLocalNotification(NotificationManager.NotificationSubtype.Others, Refilled);
    }

    private static void Remind(string id, string text, long seconds, string trackedAs, NotificationManager.NotificationType type) =>
        NotificationManager.Remind(id, QLoc.T("Dialogs", text), JXTime.CurrentUnix() + seconds, type, trackedAs);
}
