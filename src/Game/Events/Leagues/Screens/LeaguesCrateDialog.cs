using static Stage.Ui;

/// <summary>What lies in the crate of a place.</summary>
public sealed class LeaguesCrateDialog(List<GameReward> rewards, string crate) : ModalDialog, IHasLayout
{
    public static LeaguesCrateDialog Example => new(
        [.. new[] { GameReward.Create(GameReward.REWARD_INV_GOLD, 10), GameReward.Create(GameReward.REWARD_INV_SUGAR, 5) }.OfType<GameReward>()],
        "kite-crate-silver");

    public Element Layout() => Notice("blue", Say("Leagues_Crate_Title"),
        Icon(crate + "-open", 120), RewardCards.Row(rewards),
        Button("green", Say("OK"), 220, 72).OnEnter().Answers("OK")).CanClose();
}
