using static Stage.Ui;

/// <summary>Rewards as one sees them on a sheet: a picture each, and how much of it.</summary>
public static class RewardCards
{
    /// <summary>However small the picture, its number is read at a glance.</summary>
    private const float LeastAmount = 19;

    public static Element Row(IEnumerable<GameReward> rewards, float height = 74, float gap = 36) =>
        Ui.Row(gap, [.. rewards.Select(reward => Card(reward, height))]);

    /// <summary>The same thing from several sides is one card.</summary>
    public static IEnumerable<GameReward> Together(IEnumerable<GameReward> rewards) =>
        rewards.GroupBy(static reward => reward.RewardId)
            .Select(static same => same.Count() == 1 ? same.First() : GameReward.Create(same.Key, same.Sum(static reward => reward.Quantity)) ?? same.First());

    public static Element Card(GameReward reward, float height) => Column(height * .06f,
        Picture(reward, height).Named("Reward"),
        Amount(reward.RewardType == GameRewardType.Sticker ? "" : reward.GetAmountOrDurationText(), height));

    /// <summary>It says what it is to whoever rests the mouse on it.</summary>
    public static Element Picture(GameReward reward, float height) => Icon(PictureOf(reward), height).Add<RewardTip>(tip => tip.Reward = reward);

    public static Element Amount(string words, float height) => Text(words, TextStyle.Figure.Sized(MathF.Max(height * .36f, LeastAmount))).Named("Amount");

    public static string PictureOf(GameReward reward) => reward.RewardType == GameRewardType.Sticker ? reward.Extra ?? "" : reward.IconName ?? "gift";
}
