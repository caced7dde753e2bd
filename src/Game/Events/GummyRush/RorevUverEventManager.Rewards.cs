using System.Collections;
using MarzelMatch.RorevUver;

/// <content>How it ends for the player. Until he has his share, the saved game says that it is owed; the save that holds the share says that he has
/// had it.</content>
public sealed partial class RorevUverEventManager
{
    private RaidResult? _result;

    public bool IsResultKnown => _result != null;

    /// <summary>What his place among the throwers, and the squad's lamps, bring him.</summary>
    public static IReadOnlyList<GameReward> RewardsOf(RaidResult result) =>
        result is { Tier: > 0, Own: { } own } && RorevUverContext.GetReward((RorevUverTier)result.Tier, own.Rank + 1, result.Bucket)?.rewardInfo is { } share
            ? GameReward.CreateAll(share, SourceType.RorevUver)
            : [];

    /// <summary>The publisher has settled it. The player hears of it when it is his turn.</summary>
    public void OnRaidSettled(RaidResult result)
    {
        if (GetState() is not RorevUver_RewardState || _result != null) return;
        _result = result;
        StatManager.TrackMilestone("gummy_progress", $"{result.Total}");
        GameNotifications.RaiseEventHudStateChanged(this);
        ByItself.OfferEnd($"jelly_end_{EventContext.EventStartTimestamp}", ShowResult, () => _result != null);
    }

    /// <summary>He has it, and the jelly is over for him: both in the same save.</summary>
    public IReadOnlyList<GameReward> GrantRewards()
    {
        if (_result is not { } result || GetState() is not RorevUver_RewardState) return [];
        var rewards = RewardsOf(result);
        GameRewardManager.Give(rewards, () =>
        {
            _result = null;
            EventContext.HasShare |= rewards.Count > 0;
            Fire(Trigger.EndEvent);
        });
        return rewards;
    }
}
