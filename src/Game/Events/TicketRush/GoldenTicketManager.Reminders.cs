/// <content>What the player is reminded of while he is away.</content>
public sealed partial class GoldenTicketManager
{
    private long _lowEngagementReminderLastTimestamp;

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused) return;
        var rush = RushHelper.ActiveRush;
        Remind(
            "golden_rush_ending", rush?.EndTime - JXTime.SECONDS_IN_A_HOUR ?? 0, QLoc.T("Game", "GoldenTicket_RushEndingSoon"), "rush_ending",
            NotificationManager.NotificationType.GoldenTicket_RushEndingSoon);
        Remind(
            "golden_lives_all",
            rush != null && NumLives < MaxLives ? Now + GetTimeUntilNextLife() + (MaxLives - 1 - NumLives) * SecondsForRefill : 0,
            QLoc.T("Game", "GoldenTicket_FullGoldenLives"), "full_lives", NotificationManager.NotificationType.GoldenTicket_FullGoldenLives);
        if (ActiveTimeframe is not { } active || !IsGoldenTicketFeatureAvailableWithDownload) return;
        Remind(
            "golden_le_item_ending",
            EndOf(active) - 2 * JXTime.SECONDS_IN_A_DAY,
            About("GoldenTicket_LEItemExpiring", RushHelper.Leg == 1 ? active.baseLEItemId : active.eliteLEItemId),
            "leitem_ending", NotificationManager.NotificationType.GoldenTicket_LEItemEndingSoon);
        if (Calendar.Near(Now).FirstOrDefault(other => other.startTimestamp >= EndOf(active)) is { } next)
            Remind(
                "golden_new_le_item", next.startTimestamp, About("GoldenTicket_NewLEItem", next.eliteLEItemId), "new_leitem",
                NotificationManager.NotificationType.GoldenTicket_NewLEItem);
    }

    private static string About(string text, string? item) =>
        QLoc.T2("Game", text, "leItem", JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(item)?.GetItemName() ?? "");

    private static void Remind(string id, long time, string message, string trackedAs, NotificationManager.NotificationType type)
    {
        if (NotificationManager.Instance.OrNull() is not { } reminders) return;
        reminders.RemoveLocalNotification(NotificationManager.NotificationSubtype.Others, id);
        if (time > Now)
            reminders.AddLocalNotification(
                NotificationManager.NotificationSubtype.Others, 2, id, message, time, NotificationManager.NotificationAggregation.None, "", trackedAs, type,
                false);
    }

    /// <summary>Once a week at most.</summary>
    private void SetupLowEngagementReminderNotif()
    {
        var now = JXTime.CurrentUnix();
        if (_lowEngagementReminderLastTimestamp <= now) // else the game that wanted to say it was ended before
        {
            if (_lowEngagementReminderLastTimestamp + JXTime.SECONDS_IN_A_WEEK >= now) return;
            _lowEngagementReminderLastTimestamp = now + 5 * JXTime.SECONDS_IN_A_HOUR;
        }

        Remind("golden_low_engagement", _lowEngagementReminderLastTimestamp, QLoc.T("Game", "GoldenTicket_LowEngagementNotif"), "goldenticket_reminder",
            NotificationManager.NotificationType.GoldenTicket_LowEngagementReminder);
    }
}
