using static Stage.Ui;

/// <summary>What lies in the crate of a place.</summary>
public sealed class LeaguesCrateDialog(List<GameReward> rewards, string crate) : ModalDialog, IHasLayout
{
    public static LeaguesCrateDialog Example => new([.. new[] { GameReward.Create(GameReward.REWARD_INV_GOLD, 10), GameReward.Create(GameReward.REWARD_INV_SUGAR, 5) }.OfType<GameReward>()], "kite-crate-silver");

    public Element Layout() => Notice("blue", Say("Leagues_Crate_Title"), Icon(crate + "-open", 120), Contents(rewards, 64), Button("green", Say("OK"), 220, 72).OnEnter().Answers("OK")).CanClose();

    /// <summary>Side by side, each with its amount below.</summary>
    public static Element Contents(IEnumerable<GameReward> rewards, float size) =>
        Row(26, [.. rewards.Select(reward => Column(4, Icon(reward.IconName ?? "", size), Text(GameRewardManager.GetRewardAmountText(reward), TextStyle.Figure.Sized(22))))]);
}
