using System.Globalization;

/// <summary>Rewards as texts: "Reward_Inv_Gold-50,Reward_Inv_Sugar".</summary>
public partial class GameRewardManager
{
    /// <summary>A name stands for the reward that is called so, or else for the first that has it in its name.</summary>
    public static List<GameReward> ParseRewards(
        string? rewardsStr, SourceType source = SourceType.Debug, TaxonomyWrapper? customTaxonomy = null, string? sourceCategoryId = null)
    {
        var rewards = new List<GameReward>();
        foreach (var token in SplitRewards(rewardsStr))
        {
            var (rewardType, quantity) = SplitRewardTokens(token);
            if (rewardType == "") continue;
            var id = IsRewardValid(rewardType) ? rewardType
                : JXProtoDatabase.GetDataByType<ProtoGameReward>(true)?.Keys.FirstOrDefault(known => known.Contains(rewardType, StringComparison.Ordinal));
            if (GameReward.Create(id, quantity, source, customTaxonomy, sourceCategoryId) is { } reward) rewards.Add(reward);
        }

        return rewards;
    }

    public static List<string> SplitRewards(string? appendedRewards) => appendedRewards == null ? [] : [.. appendedRewards.Split(',')];

    public static (string rewardType, int quantity) SplitRewardTokens(string unparsedReward) =>
        unparsedReward.Split('-') is [var type, var amount, ..] ? (type, StringUtil.ParseInt(amount, 0)) : (unparsedReward, 1);

    /// <summary>The amount line of a dialog.</summary>
    public static string GetRewardAmountText(GameReward? reward) => reward == null ? "" : QLoc.T2("Dialogs",
        reward.IsTimeReward ? "Incentive_Reward_Minutes_Duration" : "Incentive_Reward_Amount", "amount",
        LocaleFormatter.formatNumber(reward.Quantity));

    /// <summary>Shows a reward in a picture, or else as an object of its own below it.</summary>
    public static SceneObject? SetRewardUI(GameReward reward, PictureWidget sprite)
    {
        if (!string.IsNullOrEmpty(reward.IconName))
        {
            sprite.PictureName = reward.IconName;
            return null;
        }

        return string.IsNullOrEmpty(reward.TemplateName) ? null : JXAssetManager.LoadPrefab(reward.TemplateName)?.Copy(sprite.Object);
    }
}
