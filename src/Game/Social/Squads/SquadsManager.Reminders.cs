/// <content>What he is reminded of while he doesn't play.</content>
public sealed partial class SquadsManager
{
    private const string JoinReminder = "squads_join";
    private const string PrizeReminder = "squads_reward_collect";
    private const int SecondsToSettleRace = 15;

    /// <summary>Once, for who could be in a squad and is in none.</summary>
    public void SetLocalNotificationForJoin()
    {
        if (!IsEligible(true) || NotificationManager.Instance.OrNull() is not { } reminders) return;
        if (InGuild) reminders.RemoveLocalNotification(NotificationManager.NotificationSubtype.Others, JoinReminder);
        else if (!reminders.HasLocalNotification(NotificationManager.NotificationSubtype.Others, JoinReminder))
            NotificationManager.Remind(
                JoinReminder, QLoc.T(Texts, "SS_JoinReminder_LN"),
                JXTime.CurrentServerTimeWithOffset + JXProtoDatabase.GetSetting("squads_master_join_reminder"));
    }

    /// <summary>Whoever has won crowns has a part in what the week brings.</summary>
    public void SetLocalNotificationForRewardCollect()
    {
        if (SquadsMember is { Score: > 0 } && WeeklyRace is { History.Current: not null } race)
            NotificationManager.Remind(PrizeReminder, QLoc.T(Texts, "SS_WeeklyRewards_LN"), race.EndTimestamp + SecondsToSettleRace);
    }
}
