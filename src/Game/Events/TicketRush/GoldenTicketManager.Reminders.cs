using static NotificationManager;

/// <content>What the player is reminded of while he is away.</content>
public sealed partial class GoldenTicketManager
{
    private long _lowEngagementReminderLastTimestamp;

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused) return;
        var rush = RushHelper.ActiveRush;
        Remind(
            "golden_rush_ending", QLoc.T("Game", "GoldenTicket_RushEndingSoon"), rush?.EndTime - JXTime.SECONDS_IN_A_HOUR ?? 0,
            NotificationType.GoldenTicket_RushEndingSoon, "rush_ending");
        Remind(
            "golden_lives_all", QLoc.T("Game", "GoldenTicket_FullGoldenLives"),
            rush != null && NumLives < MaxLives ? Now + GetTimeUntilNextLife() + (MaxLives - 1 - NumLives) * SecondsForRefill : 0,
            NotificationType.GoldenTicket_FullGoldenLives, "full_lives");
        if (ActiveTimeframe is not { } active || !IsGoldenTicketFeatureAvailableWithDownload) return;
        Remind(
            "golden_le_item_ending", About("GoldenTicket_LEItemExpiring", RushHelper.Leg == 1 ? active.baseLEItemId : active.eliteLEItemId),
            EndOf(active) - 2 * JXTime.SECONDS_IN_A_DAY, NotificationType.GoldenTicket_LEItemEndingSoon, "leitem_ending");
        if (Calendar.Near(Now).FirstOrDefault(other => other.startTimestamp >= EndOf(active)) is { } next)
            Remind(
                "golden_new_le_item", About("GoldenTicket_NewLEItem", next.eliteLEItemId), next.startTimestamp,
                NotificationType.GoldenTicket_NewLEItem, "new_leitem");
    }

    private static string About(string text, string? item) =>
        QLoc.T2("Game", text, "leItem", JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(item)?.GetItemName() ?? "");

    /// <summary>Once a week at most.</summary>
    private void SetupLowEngagementReminderNotif()
    {
        var now = JXTime.CurrentUnix();
        if (_lowEngagementReminderLastTimestamp <= now) // else the game that wanted to say it was ended before
        {
            if (_lowEngagementReminderLastTimestamp + JXTime.SECONDS_IN_A_WEEK >= now) return;
            _lowEngagementReminderLastTimestamp = now + 5 * JXTime.SECONDS_IN_A_HOUR;
        }

        Remind(
            "golden_low_engagement", QLoc.T("Game", "GoldenTicket_LowEngagementNotif"), _lowEngagementReminderLastTimestamp,
            NotificationType.GoldenTicket_LowEngagementReminder, "goldenticket_reminder");
    }
}
