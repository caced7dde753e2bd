/// <content>What hangs on the leaves, from 0: the free gifts on the left, those of the pass on the right.</content>
public sealed partial class BattlePassContext
{
    private const string FirstGrandSetting = "battlepass_first_grand_reward_tier";
    private const string SecondGrandSetting = "battlepass_second_grand_reward_tier";
    private const string LentSetting = "battlepass_master_timed_theme_enabled";

    /// <summary>In place of clothes for the board, or a sticker, that the player has already.</summary>
    private const int GoldForKnownThing = 30;

    /// <summary>Something hangs there for the player.</summary>
    public bool HasUnclaimed => Enumerable.Range(0, Leaves).Any(leaf => CanClaim(leaf, false) || CanClaim(leaf, true));

    /// <summary>He has had a palette from the golden side.</summary>
    public bool HasPalette => _claimedWithPass.Any(leaf => Items.ElementAtOrDefault(leaf)?.premiumRewardId == GameReward.REWARD_INV_PALETTE);

    /// <summary>The leaves with what only this season gives, from 1.</summary>
    public static (int First, int Second) GrandLeaves => (JXProtoDatabase.GetSetting(FirstGrandSetting) + 1, JXProtoDatabase.GetSetting(SecondGrandSetting) + 1);

    /// <summary>0 for good; else what only the season gives goes with it.</summary>
    private long LentUntil => JXProtoDatabase.GetSetting(LentSetting) ? EndTimestamp : 0;

    /// <summary>Null where nothing hangs.</summary>
    public GameReward? RewardOf(int leaf, bool withPass)
    {
        if (Items.ElementAtOrDefault(leaf) is not { } item || (withPass ? item.premiumRewardId : item.rewardId) is not { Length: > 0 } id) return null;
        var amount = withPass ? item.premiumRewardAmount : item.rewardAmount;
        var reward = GameReward.Create(id, amount, SourceType.BattlePass);
        if (reward is not { RewardType: GameRewardType.Sticker or GameRewardType.Theme }) return reward;
        var isSticker = reward.RewardType == GameRewardType.Sticker;
        reward.Extra = isSticker ? Look?.sticker : Look?.theme;
        if (!IsClaimed(leaf, withPass) && GameRewardManager.Instance.OrNull()?.HasSeasonThing(reward) == true) return GameReward.Create(GameReward.REWARD_INV_GOLD, GoldForKnownThing, SourceType.BattlePass);
        if (!isSticker) reward.IconName = JXProtoDatabase.GetDataByTypeAndId<ProtoBattlePassCustomRewardsInfo>(reward.Extra)?.themeHudIcon;
        return reward;
    }

    public bool IsClaimed(int leaf, bool withPass) => (withPass ? _claimedWithPass : _claimed).Contains(leaf);

    public bool CanClaim(int leaf, bool withPass) => leaf < Leaves && (!withPass || IsPremiumUser) && !IsClaimed(leaf, withPass)
        && Items.ElementAtOrDefault(leaf) is { } item && !string.IsNullOrEmpty(withPass ? item.premiumRewardId : item.rewardId);

    /// <summary>The player picks it, and has it from then on. Null if it isn't his.</summary>
    public GameReward? Claim(int leaf, bool withPass)
    {
        if (!CanClaim(leaf, withPass) || RewardOf(leaf, withPass) is not { } reward) return null;
        JXGameManager.SaveTogether(() =>
        {
            (withPass ? _claimedWithPass : _claimed).Add(leaf);
            Grant(reward);
        });
        Track("battlepass_main_ui", "reward_claim", reward.Quantity);
        if (manager.OrNull() is not BattlePassEventManager kind) return reward;
        GameNotifications.RaiseEventHudStateChanged(kind);
        if (IsPremiumUser && AreAllMilestoneUnlocked && !HasUnclaimed) kind.Fire(EventTrigger.EndEvent); // there is nothing left to do
        return reward;
    }

    /// <summary>The season is over: what still hangs there waits for the player.</summary>
    public void Harvest()
    {
        for (var leaf = 0; leaf < Leaves; leaf++)
            foreach (var withPass in (bool[])[false, true])
                if (CanClaim(leaf, withPass) && RewardOf(leaf, withPass) is { } reward)
                {
                    (withPass ? _claimedWithPass : _claimed).Add(leaf);
                    if (PendingRewards.Find(other => other.RewardId == reward.RewardId && other.Extra == reward.Extra) is { } same) same.Quantity += reward.Quantity;
                    else PendingRewards.Add(reward);
                }

        JXGameManager.SaveUserBlobImmediate(true);
    }

    protected override void Grant(GameReward reward)
    {
        if (reward.RewardType == GameRewardType.Theme) GameRewardManager.Instance.OrNull()?.AddNewInLevelTheme(reward.Extra ?? "", LentUntil);
        else if (reward.RewardType == GameRewardType.Sticker) GameRewardManager.Instance.OrNull()?.AddBattlePassCustomSticker(reward, LentUntil);
        else base.Grant(reward);
    }
}
