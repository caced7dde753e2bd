public partial class NotificationManager
{
    /// <summary>
    /// Both sides of a member leave the game in Queue: the number as the id by which
    /// CancelLocalNotifications finds it, the name as richImageKey. Reminders of one type share
    /// that id.
    /// </summary>
    public enum NotificationType
    {
        FullLives = 0,
        React = 1,
        Other = 2,
        DailyRewardUnlocked = 3,
        GoldenTicket_FullGoldenLives = 4,
        GoldenTicket_RushEndingSoon = 5,
        GoldenTicket_LEItemEndingSoon = 6,
        GoldenTicket_NewLEItem = 7,
        GoldenTicket_LowEngagementReminder = 8,
        EOC_Cooldown_Ended = 9,
        EOC_Reset = 10,
        DailyLevel_Ended = 11,
        DailyLevel_AboutToEnd = 12,
        DailyLevel_Replay = 13,
        Adventures_AboutToEnd = 14,
        Adventures_LifeRefill = 15,
    }

    /// <summary>
    /// Together with uniqueId this is the tracker's key, and KeepApart spaces reminders that share
    /// it.
    /// </summary>
    public enum NotificationSubtype
    {
        Adventure = 0,
        Craft = 1,
        Collect = 2,
        Building = 3,

        /// <summary>Never shown.</summary>
        Reactivation = 4,

        Others = 5,
    }

    /// <summary>What can be told as one.</summary>
    public enum NotificationAggregation
    {
        AdventureReady = 0,
        CraftReady = 1,
        CollectReady = 2,
        BuildingReady = 3,
        EdictReady = 4,
        /// <summary>
        /// Skips Merge, so the reminder keeps its own message and track data.
        /// </summary>
        None = 5,
    }
}
