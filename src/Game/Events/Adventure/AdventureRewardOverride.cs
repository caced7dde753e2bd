/// <summary>What the publisher changes about one reward. It stays for the whole event, whatever he says later.</summary>
public sealed class AdventureRewardOverride
{
    /// <summary>"final" for the chest.</summary>
    public string PathId = "";

    /// <summary>The step, counted from 1; none for the end of the path.</summary>
    public int? Level;

    public string RewardId = "";

    /// <summary>What it becomes; "" if it stays.</summary>
    public string ReplaceId = "";

    public int? Amount;
    public string Extra = "";

    public int LevelIndex => Level is > 0 and var level ? level - 1 : 0;

    public static AdventureRewardOverride From(JsonMap data) => new()
    {
        PathId = OrvaneUtil.GetOrDefault(data, "path_id", "")!,
        Level = NumberOf(data, "level"),
        RewardId = OrvaneUtil.GetOrDefault(data, "reward_id", "")!,
        ReplaceId = OrvaneUtil.GetOrDefault(data, "replace_id", "")!,
        Amount = NumberOf(data, "amount") is >= 0 and var amount ? amount : null, // nobody could take less than nothing, or go on behind it
        Extra = OrvaneUtil.GetOrDefault(data, "extra", "")!,
    };

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary { { "path_id", PathId }, { "reward_id", RewardId }, { "replace_id", ReplaceId }, { "extra", Extra } };
        if (Level is { } level) section.Add("level", level);
        if (Amount is { } amount) section.Add("amount", amount);
        return section;
    }

    public void OverrideReward(AdventureEventReward? reward)
    {
        if (reward == null) return;
        if (ReplaceId != "") reward.Initialize(ReplaceId, reward.AmountOrDuration, reward.Source, reward.CustomTaxonomy, reward.SourceCategoryId, reward.Extra);
        if (Extra != "") reward.Extra = Extra;
        if (Amount is { } amount) reward.Quantity = amount;
    }

    private static int? NumberOf(JsonMap data, string key) => OrvaneUtil.GetOrDefault(data, key, -1) is var number and not -1 ? number : null;
}
