/// <summary>Gives the player what a <see cref="GameReward"/> promises, now or later.</summary>
public partial class GameRewardManager : Component
{
    /// <summary>A reward that had been waiting was handed out.</summary>
    public static event Action<GameReward>? onRewardGranted;
    private static void RaiseRewardGranted(GameReward reward) => onRewardGranted?.Invoke(reward);

    public static GameRewardManager? Instance => throw new NotImplementedException();

    public bool GrantRewardImmediate(GameReward? reward) => throw new NotImplementedException();
    public void AddPendingReward(string id, string amountOrDuration, SourceType source = SourceType.Debug, TaxonomyWrapper? customTaxonomy = null,
        string? sourceCategoryId = null) => throw new NotImplementedException();
    public void AddPendingReward(GameReward? reward) => throw new NotImplementedException();
    public List<GameReward> GetPendingRewards(SourceType source) => throw new NotImplementedException();
    public bool HasPendingRewards(SourceType source) => throw new NotImplementedException();
    public void GrantPendingRewards(SourceType source) => throw new NotImplementedException();
    public static List<GameReward> ParseRewards(string? rewardsStr, SourceType source = SourceType.Debug, TaxonomyWrapper? customTaxonomy = null,
        string? sourceCategoryId = null) => throw new NotImplementedException();
    public static string GetRewardAmountText(GameReward? reward) => throw new NotImplementedException();
}
