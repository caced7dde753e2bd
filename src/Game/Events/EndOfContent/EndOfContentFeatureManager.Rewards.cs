/// <summary>What a course brings, and a full box. What is given and what follows from it stand in one save.</summary>
public sealed partial class EndOfContentFeatureManager
{
    private const int MostForTier = 3;
    private const int MostForBox = 4;

    public List<GameReward> GetRewardsForTier(int tier) => Read($"eoc_tier_{tier}_reward_", MostForTier, BoxManager.IsEndlessMode);

    public List<GameReward> GetRewardsForBox() => Read("eoc_box_complete_reward_", MostForBox, false);

    /// <summary>He has tasted it. The last course of a recipe is a sweet, and another recipe follows.</summary>
    public IReadOnlyList<GameReward> ExitRewardState()
    {
        if (!RecipeProgressManager.HasFinishedTier) return [];
        LogEOCDialogStats("end_of_content_reward", "click_collect");
        var rewards = GetRewardsForTier(RecipeProgressManager.CurrentTier);
        GameRewardManager.Give(rewards, () =>
        {
            if (RecipeProgressManager.IsInLastTier && BoxManager.ActiveItem is { } sweet)
            {
                BoxManager.Claim(sweet);
                BoxManager.ChangeActiveItem();
            }

            RecipeProgressManager.AdvanceTier();
            AssignCurrentTierProgressToActiveItem();
            SetupNotifications();
        });
        return rewards;
    }

    public IReadOnlyList<GameReward> BoxRewardsComplete()
    {
        if (BoxManager.FullBox is not { } box) return [];
        StatManager.TrackCount("dialog", "end_of_content_box_reward", "click_collect", "", box.Id, $"{LevelNumber}", 1);
        var rewards = GetRewardsForBox();
        GameRewardManager.Give(rewards, () => BoxManager.SetRewarded(box));
        StatManager.TrackMilestone("EOC_chocolate_box_complete", box.Id);
        return rewards;
    }

    /// <summary>This week's recipe begins anew, with a sweet for that box.</summary>
    public void SwitchToBox(EOCBoxData box)
    {
        if (State == RecipeState.Reward || !BoxManager.SetActiveBox(box)) return;
        RecipeProgressManager.ChangeRecipe();
        AssignCurrentTierProgressToActiveItem();
        JXGameManager.SaveUserBlobImmediate(true);
        GameNotifications.RaiseOnActiveChocolateBoxChanged();
    }

    /// <summary>For each hour that is left. 0 when nothing cools, or nobody has set a price: then the window stays shut.</summary>
    public int GetBuythroughCooldownCost() => State == RecipeState.Cooldown
        ? JXProtoDatabase.GetSetting("eoc_1hour_buythrough") * Math.Max(1, (int)MathF.Round(RecipeProgressManager.GetActiveCooldownSeconds / 3600f)) : 0;

    /// <summary>False when he hasn't enough gold; then he is shown where there is more.</summary>
    public bool BuythroughCooldown()
    {
        if (GetBuythroughCooldownCost() is not (> 0 and var price)) return false;
        var isPaid = false;
        JXGameManager.SaveTogether(() =>
        {
            isPaid = InventoryHelper.PayHardCurrency(price, StatManager.econReasonField("purchase", Phylum, "skip_cleanup", $"{LevelNumber}", ""));
            if (!isPaid) return;
            RecipeProgressManager.FastForwardCooldown();
            SetupNotifications();
        });
        return isPaid;
    }

    private void AssignCurrentTierProgressToActiveItem()
    {
        if (BoxManager.ActiveItem is { } sweet) RecipeProgressManager.AssignCurrentTierProgressToItem(BoxManager.StateOf(sweet));
    }

    private string Phylum => BoxManager.IsEndlessMode ? "end_of_content_endless" : "end_of_content";

    /// <summary>The list ends where nothing is written.</summary>
    private List<GameReward> Read(string setting, int most, bool isEndless)
    {
        var rewards = new List<GameReward>();
        for (var i = 0; i < most; i++)
        {
            string id = JXProtoDatabase.GetSetting(setting + i);
            int amount = JXProtoDatabase.GetSetting($"{setting}{i}_amount");
            if (isEndless && id == GameReward.REWARD_INV_MARZELBAR)
                amount *= Math.Max(1, (int)JXProtoDatabase.GetSetting("eoc_endless_mode_reward_multiplier"));
            if (string.IsNullOrEmpty(id) || amount < 1) break;
            if (GameReward.Create(id, amount, SourceType.EOC, new("game_grant", Phylum, id, $"{LevelNumber}")) is { } reward) rewards.Add(reward);
        }

        return rewards;
    }
}
