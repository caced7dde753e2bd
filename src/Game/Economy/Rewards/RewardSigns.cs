using static Stage.Ui;

/// <summary>Rewards where there is less room: the same cards as elsewhere, closer together.</summary>
public static class RewardSigns
{
    public static Element Row(float height, params IEnumerable<GameReward> rewards) => RewardCards.Row(rewards, height, height * .5f);

    public static Element Row(float height, IEnumerable<KeyValuePair<string, int>> rewards) =>
        Row(height, rewards.Select(static one => GameReward.Create(one.Key, one.Value, SourceType.Event)).OfType<GameReward>());
}
