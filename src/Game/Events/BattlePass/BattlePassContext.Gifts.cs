/// <content>What hangs on the leaves, from 0: the free gifts on the left, those of the pass on the right.</content>
public sealed partial class BattlePassContext
{
    private const string FirstGrandSetting = "battlepass_first_grand_reward_tier";
    private const string SecondGrandSetting = "battlepass_second_grand_reward_tier";
    private const string TimedThemeSetting = "battlepass_master_timed_theme_enabled";

    /// <summary>In place of clothes for the board, or a sticker, that the player has already.</summary>
    private const int GoldForKnownThing = 30;

    /// <summary>So many gifts stand for a season that leaves nothing to pick.</summary>
    private const int MostShown = 3;

    private static readonly bool[] _sides = [false, true];

    /// <summary>Nothing hangs there for the player.</summary>
    public bool AllUnlockedRewardsCollected => !Enumerable.Range(0, CurrMilestoneTier).Any(tier => CanClaim(tier, false) || CanClaim(tier, true));

    /// <summary>He has had a palette from the golden side.</summary>
    public bool IsColorChangerPowerupPurchased =>
        _premiumRewardGrantStatus.Any(tier => GetRewardData().ElementAtOrDefault(tier)?.premiumRewardId == GameReward.REWARD_INV_PALETTE);

    /// <summary>The leaves with what only this season gives, from 0.</summary>
    public static (int First, int Second) GetGrandRewardTiers() =>
        (JXProtoDatabase.GetSetting(FirstGrandSetting), JXProtoDatabase.GetSetting(SecondGrandSetting));

    /// <summary>0 for good; else what only the season gives goes with it.</summary>
    private long LentUntil => TimedThemeEnabled ? EndTimestamp : 0;

    private static bool TimedThemeEnabled => JXProtoDatabase.GetSetting(TimedThemeSetting);

    /// <summary>Clothes for the board, or a sticker.</summary>
    public static bool IsGrandReward(GameReward reward) => reward.RewardType is GameRewardType.Theme or GameRewardType.Sticker;

    /// <summary>Null where nothing hangs.</summary>
    public GameReward? GetRewardByTier(int tier, bool isPremium)
    {
        if (GetRewardData().ElementAtOrDefault(tier) is not { } item || (isPremium ? item.premiumRewardId : item.rewardId) is not { Length: > 0 } id)
            return null;
        var amount = isPremium ? item.premiumRewardAmount : item.rewardAmount;
        var reward = GameReward.Create(id, amount, SourceType.BattlePass);
        if (reward == null || !IsGrandReward(reward)) return reward;
        var isSticker = reward.RewardType == GameRewardType.Sticker;
        reward.Extra = isSticker ? UIData?.sticker : UIData?.theme;
        if (!GetRewardClaimStatusByTier(tier, isPremium) && GameRewardManager.Instance.OrNull()?.HasSeasonThing(reward) == true)
            return GameReward.Create(GameReward.REWARD_INV_GOLD, GoldForKnownThing, SourceType.BattlePass);
        if (!isSticker) reward.IconName = JXProtoDatabase.GetDataByTypeAndId<ProtoBattlePassCustomRewardsInfo>(reward.Extra)?.themeHudIcon;
        return reward;
    }

    /// <summary>Whether that gift was picked.</summary>
    public bool GetRewardClaimStatusByTier(int tier, bool isPremium) => (isPremium ? _premiumRewardGrantStatus : _freeRewardGrantStatus).Contains(tier);

    public bool CanClaim(int tier, bool isPremium) => tier < CurrMilestoneTier && (!isPremium || IsPremiumUser) && !GetRewardClaimStatusByTier(tier, isPremium)
        && GetRewardData().ElementAtOrDefault(tier) is { } item && !string.IsNullOrEmpty(isPremium ? item.premiumRewardId : item.rewardId);

    /// <summary>The player picks it, and has it from then on. Null if it isn't his.</summary>
    public GameReward? Claim(int tier, bool isPremium)
    {
        if (!CanClaim(tier, isPremium) || GetRewardByTier(tier, isPremium) is not { } reward) return null;
        JXGameManager.SaveTogether(() =>
        {
            (isPremium ? _premiumRewardGrantStatus : _freeRewardGrantStatus).Add(tier);
            Grant(reward);
        });
        StatManager.TrackCount(
            "battlepass", "battlepass_main_ui", "reward_claim", reward.RewardId, isPremium ? "premium" : "free", Bucket, GetMilestoneForStats(),
            reward.Quantity);
        if (manager.OrNull() is not BattlePassEventManager kind) return reward;
        GameNotifications.RaiseEventHudStateChanged(kind);
        if (IsPremiumUser && AreAllMilestoneUnlocked && AllUnlockedRewardsCollected) kind.Fire(EventTrigger.EndEvent); // there is nothing left to do
        return reward;
    }

    /// <summary>The season is over: what still hangs there waits for the player.</summary>
    public void CollectAll()
    {
        for (var tier = 0; tier < CurrMilestoneTier; tier++)
            foreach (var isPremium in _sides)
                if (CanClaim(tier, isPremium) && GetRewardByTier(tier, isPremium) is { } reward && !IsOver(reward))
                {
                    (isPremium ? _premiumRewardGrantStatus : _freeRewardGrantStatus).Add(tier);
                    if (PendingRewards.Find(other => other.RewardId == reward.RewardId && other.Extra == reward.Extra) is { } same)
                        same.Quantity += reward.Quantity;
                    else PendingRewards.Add(reward);
                }

        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The best of what the season has given: for the pass what only it has, and all palettes together; else what hung highest.</summary>
    public IReadOnlyList<GameReward> GetAcquiredRewards()
    {
        var all = Enumerable.Range(0, CurrMilestoneTier)
            .Select(tier => GetRewardByTier(tier, IsPremiumUser))
            .OfType<GameReward>()
            .Where(reward => !IsOver(reward))
            .ToArray();
        if (!IsPremiumUser || CurrMilestoneTier <= GetGrandRewardTiers().First) return [.. all.Reverse().Take(MostShown)];
        var palettes = all.Where(static reward => reward.RewardId == GameReward.REWARD_INV_PALETTE).Sum(static reward => reward.Quantity);
        var together = palettes > 0 ? GameReward.Create(GameReward.REWARD_INV_PALETTE, palettes) : null;
        return [.. all.Where(IsGrandReward), .. together == null ? [] : (GameReward[])[together]];
    }

    /// <summary>It was lent for the season only.</summary>
    private bool IsOver(GameReward reward) => IsGrandReward(reward) && LentUntil > 0 && LentUntil <= Now;

    protected override void Grant(GameReward reward)
    {
        if (reward.RewardType == GameRewardType.Theme) GameRewardManager.Instance.OrNull()?.AddNewInLevelTheme(reward.Extra ?? "", LentUntil);
        else if (reward.RewardType == GameRewardType.Sticker) GameRewardManager.Instance.OrNull()?.AddBattlePassCustomSticker(reward, LentUntil);
        else base.Grant(reward);
    }
}
