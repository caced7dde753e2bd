/// <content>
/// Who gets what. What is given and the note that it was given stand in one save, so nobody gets a share twice, and none is lost, whenever the game ends.
/// </content>
public sealed partial class CommunityEventManager
{
    /// <summary>Whoever has brought anything gets something.</summary>
    private const double MIN_PERCENT = 0.1;

    /// <summary>How many percent of the kettle that makes, to one decimal place.</summary>
    public double GetPlayerContributionPercentage(long playerScore)
    {
        if (EventContext.CurrentQuestTargetScore is not (> 0 and var target) || playerScore <= 0) return 0;
        return Math.Clamp(Math.Round(playerScore * 100.0 / target * 10) / 10, MIN_PERCENT, 100);
    }

    /// <summary>What somebody gets for it when the kettle is full.</summary>
    public List<GameReward> GetRewardShareForPlayer(long playerScore)
    {
        var percent = GetPlayerContributionPercentage(playerScore);
        return ToRewards(EventContext.CurrentQuestRewards.Select(reward => KeyValuePair.Create(reward.Key, (int)Math.Ceiling(percent * reward.Value / 100))));
    }

    /// <summary>When no kettle was full by the end of the week.</summary>
    public List<GameReward> GetConsolationRewardsForPlayer() =>
        ToRewards(EventContext.GetConsolationRewardsBySlab(GetSlabIdForPlayerContribution(GetPlayerContributionPercentage(EventContext.EventItemAmount))));

    private static string GetSlabIdForPlayerContribution(double percent) => percent switch { < 5 => "lt5", <= 10 => "5to10", <= 20 => "10to20", _ => "gt20" };

    /// <summary>His share of the full kettle, and the next one comes onto the fire. Empty when there is none to take.</summary>
    public List<GameReward> GrantQuestCompleteReward()
    {
        if (!EventContext.IsQuestCompleteRewardPending) return [];
        StatManager.TrackCount(
            "community", "team_share_reward", "collected", EventContext.CurrentQuestProgressStringStat, $"{EventContext.EventItemAmount}",
            $"{LeaderboardHelper.Rank}", EventContext.BucketExpressionStat, 1);
        return Grant(GetRewardShareForPlayer(EventContext.EventItemAmount), EventContext.BeginNextQuest);
    }

    /// <summary>What the end of the week brings him, and with that it is over. Empty when he has had it.</summary>
    public List<GameReward> GrantFinalRewards()
    {
        if (GetState() is not MarzelMatch.Community.State.CommunityEvent_RewardState) return [];
        StatManager.TrackCount(
            "community", IsConsolation ? "consolation_reward" : "mvp_reward", "collected", EventContext.CurrentQuestProgressStringStat,
            $"{EventContext.EventItemAmount}", $"{LeaderboardHelper.Rank}", EventContext.BucketExpressionStat, 1);
        var rewards = GetFinalRewards();
        return Grant(rewards, () =>
        {
            EventContext.HasFinalRewards |= rewards.Count > 0;
            Fire(Trigger.EndEvent);
        });
    }

    /// <summary>No kettle was full.</summary>
    public bool IsConsolation => EventContext.CurrentQuestNumber == 0;

    /// <summary>Nobody has brought more.</summary>
    public bool IsMvp => LeaderboardHelper.Rank == 1 && EventContext.AccumulatedScore > 0;

    public List<GameReward> GetFinalRewards() =>
        EventContext.HasFinalRewards ? [] : IsConsolation ? GetConsolationRewardsForPlayer() : IsMvp ? [.. EventContext.PendingRewards] : [];

    private List<GameReward> Grant(List<GameReward> rewards, Action note)
    {
        GameRewardManager.Give(rewards, () =>
        {
            foreach (var reward in rewards)
                EventContext.RewardSummary[reward.RewardId!] = EventContext.RewardSummary.GetValueOrDefault(reward.RewardId!) + reward.Quantity;
            note();
        });
        return rewards;
    }

    internal static List<GameReward> ToRewards(IEnumerable<KeyValuePair<string, int>> rewards, string phylum = "") =>
        GameReward.CreateAll(rewards.Where(static reward => reward.Value > 0), SourceType.Community, new(kEventTypeId, phylum), kStatId);
}
