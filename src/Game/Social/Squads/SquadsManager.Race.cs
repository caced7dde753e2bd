using Orvane.Qkit.Services.LeaderboardV2;

/// <content>How the squad stands in the week's race, and what there is to win. <see cref="SquadsWeek"/> looks after the race itself.</content>
public sealed partial class SquadsManager
{
    private SquadsWeek Week => field ??= new(this);

    /// <inheritdoc cref="SquadsWeek.Unpaid"/>
    public long PendingWeeklyRaceLeaderboardRewardStartTime => Week.Unpaid;

    /// <inheritdoc cref="SquadsWeek.Race"/>
    public SimplePeriodicNonPlayerLeaderboard? WeeklyRace => Week.Race;

    public long WeeklyRaceLeaderboardScore => WeeklyRace?.PlayerMember?.Score ?? 0;

    /// <summary>1 for the first.</summary>
    public int SquadRank => WeeklyRace?.PlayerMember is { } own ? own.Rank + 1 : WeeklyRace?.LeaderboardData.bucketSize ?? 0;

    /// <inheritdoc cref="SquadsWeek.Results"/>
    public IReadOnlyList<SquadLBEntry> CachedWeeklyRaceResultData => Week.Results;

    public bool HasWeeklyRaceReward => Week.Results.Count > 0;

    private static ProtoSquadsWeeklyRaceReward? GetWeeklyRaceRewardData() =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsWeeklyRaceReward>(JXProtoDatabase.GetSetting("squads_weekly_race_reward_override")) ??
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsWeeklyRaceReward>("squads_weekly_race_reward_001_default");

    /// <param name="rank">0 for the first.</param>
    public static ProtoSquadsWeeklyRaceRewardItem? GetWeeklyRaceReward(int rank) =>
        Array.Find(GetWeeklyRaceRewardData()?.rewards ?? [], reward => reward.rank == rank);

    public static int GetEarnedTrophiesForRank(int rank) =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoSquadsRaceTrophies>($"squads_rank_{rank}")?.trophiesWon ?? 0;

    /// <summary>0 for the first; -1 when there was no race.</summary>
    public int GetPastWeeklyRaceRank() => Week.Own?.Rank ?? -1;

    /// <inheritdoc cref="GetPastWeeklyRaceRank"/>
    public long GetPastWeeklyRaceScore() => Week.Own?.Score ?? -1;

    public List<GameReward> GetMyEarnedWeeklyRaceRewards() => GetEarnedWeeklyRaceRewards(GetPastWeeklyRaceRank());

    /// <param name="rank">0 for the first.</param>
    public static List<GameReward> GetEarnedWeeklyRaceRewards(int rank) =>
        ToRewards(GetWeeklyRaceReward(rank)?.rewardInfo, SourceType.SquadsWeeklyRace, "squad_weekly_race_rewards");

    /// <inheritdoc cref="SquadsWeek.Pay"/>
    public void GrantWeeklyRaceRewards() => Week.Pay();

    /// <summary>Settles what has ended, and offers what is left to take.</summary>
    public void CheckWeeklyRaceLeaderboardRewardStatus()
    {
        if (Week.Unpaid > 0) Week.Settle();
        else if (HasLevelUpReward) ByItself.Offer($"squads_level_{CurrentLevel}", ShowWeekEnd, () => HasLevelUpReward);
    }

    /// <summary>How any squad stands in this week's race; null when it isn't in one.</summary>
    public static void GetWeeklyRaceLeaderboardDataForSquadId(long squadId, Action<SquadLBEntry?> callback)
    {
        if (Packages.Leaderboard?.Leaderboard is not { } boards) callback(null);
        else boards.GetLeaderboardDataForPlayerId(new LeaderboardId(SquadsWeek.Id), new(squadId), null, 0, 0, false, true, null, false)
            .ContinueWithCallback(answer => callback(answer is { IsSuccessful: true, Entries: [var entry, ..] } ? new SquadLBEntry(entry, false) : null));
    }
}
