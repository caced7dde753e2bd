using MarzelMatch.Leagues.State;

/// <content>
/// A week's end. When it began is noted down as soon as it is over; then how it ended is fetched, the podium is shown, and the crate, the next hill and the
/// new week come in a single save. Wherever the game ends between, it goes on from there.
/// </content>
public sealed partial class LeaguesEventFeatureManager
{
    private const string RewardSetSetting = "leagues_reward_override";
    private const string RewardSet = "lg_reward_001_default";

    private ProtoLeaguesReward? _rewards;

    /// <summary>How the week ended that still has to be paid, the first in front; null until it is known.</summary>
    public List<BaseLeaderboardMember>? CachedResultData { get; set; }

    public long PendingLeaderboardRewardStartTime => EventContext.PendingLeaderboardRewardStartTime;

    /// <summary>What the crates hold stays as it was seen until the next week.</summary>
    private ProtoLeaguesReward? LeaguesRewardData =>
        _rewards ??= JXProtoDatabase.GetDataByTypeAndId<ProtoLeaguesReward>(JXProtoDatabase.GetSetting(RewardSetSetting))
            ?? JXProtoDatabase.GetDataByTypeAndId<ProtoLeaguesReward>(RewardSet)
            ?? JXProtoDatabase.GetDataByType<ProtoLeaguesReward>(true)?.Values.FirstOrDefault();

    private BaseLeaderboardMember? OwnResult =>
        JXGameManager.GetPlayerId()?.ToString() is { } own ? CachedResultData?.Find(member => member.PlayerId == own) : null;

    /// <summary>0 for the first; -1 for whoever took no part.</summary>
    public int GetPastRank() => OwnResult?.Rank ?? -1;

    /// <inheritdoc cref="GetPastRank"/>
    public long GetPastScore() => OwnResult?.Score ?? -1;

    /// <summary>What a place brings.</summary>
    /// <param name="rank">0 for the first.</param>
    /// <param name="tier">On which hill; without one, on that from which he flies.</param>
    public ProtoLeaguesRewardItem? GetReward(int rank, int? tier = null) =>
        rank < 0 ? null : Array.Find(LeaguesRewardData?.rewards ?? [], reward => reward.tier == (tier ?? EventContext.Tier) && rank < reward.rankThreshold);

    /// <inheritdoc cref="GetReward"/>
    public List<GameReward> GetEarnedRewards(int rank, int? tier = null) =>
        GameReward.CreateAll(GetReward(rank, tier)?.rewardInfo, SourceType.Leagues, new(null, "leagues_reward_grant"));

    public void AddPendingLeaderboardRewardStartTime(long start)
    {
        if (PendingLeaderboardRewardStartTime != 0) return;
        EventContext.PendingLeaderboardRewardStartTime = start;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>Looks whether the week is over, and goes on with whatever follows from that.</summary>
    public void CheckLeaderboardRewardStatus()
    {
        if (GetState() is not { IsActiveForMeState: true }) return;
        TryMovingToWaitingRewardState();
        LeaderboardHelper.SetupLeaderboardIfElligible();
        // A new week runs, and the old one owes nothing.
        if (PendingLeaderboardRewardStartTime is > 0 and var week)
        {
            if (IsOnline && week >= LeaguesLeaderboardHelper.WeekStart) // it goes on: the clock was ahead
            {
                LeaderboardHelper.Leaderboard?.TellEndLater(week);
                ClearDataAndMoveToEnd();
            }
            else LeaderboardHelper.HandlePendingReward();
        }
        else if (GetState() is Leagues_WaitingForRewardState or Leagues_RewardState && EventContext.SecondsToGather > 0) ClearDataAndMoveToEnd();
    }

    /// <summary>In the last hours of a week the kites are rolled up. A level that was begun before still counts.</summary>
    public void TryMovingToWaitingRewardState()
    {
        if (EventContext is { HasWindDropped: true } && !(EventContext.EventActiveInLevel && GameSession.Rack.Exists())) Fire(Trigger.WaitingForReward);
    }

    public void ShowResults()
    {
        if (GetState() is not Leagues_RewardState) Fire(Trigger.Reward);
    }

    /// <summary>The crate, the next hill and the new week: all or nothing.</summary>
    public void GrantRewards()
    {
        var rank = GetPastRank();
        if (rank < 0) return;
        GameRewardManager.Give(GetEarnedRewards(rank), () =>
        {
            EventContext.NoteCrate();
            EventContext.PromoteOrDemote(rank);
            EventContext.AdjustBucket();
            EventContext.UpdateInfoDialogLastSeenTimestamp(LeaguesEventContext.Now); // who has flown needs no invitation
            ClearDataAndMoveToEnd();
        });
    }

    public void ClearDataAndMoveToEnd()
    {
        (CachedResultData, _rewards) = (null, null);
        EventContext.EndWeek();
        ForgetBoard();
        Fire(Trigger.ResetEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
