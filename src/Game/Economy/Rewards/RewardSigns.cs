using static Stage.Ui;

/// <summary>Rewards as they stand in a sheet: each a picture with how much of it there is.</summary>
public static class RewardSigns
{
    public static Element Row(float height, params IEnumerable<GameReward> rewards) => Ui.Row(height * .5f,
        [.. rewards.Select(reward =>
            Column(2, Icon(reward.IconName ?? "", height), RewardCards.Amount(GameRewardManager.GetRewardAmountText(reward), height)))]);

    public static Element Row(float height, IEnumerable<KeyValuePair<string, int>> rewards) =>
        Row(height, rewards.Select(static one => GameReward.Create(one.Key, one.Value, SourceType.Event)).OfType<GameReward>());
}
