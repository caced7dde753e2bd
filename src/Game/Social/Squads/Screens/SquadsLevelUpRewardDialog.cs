using static Stage.Ui;

/// <summary>The squad has reached a new level: what that brings each of its members.</summary>
public sealed class SquadsLevelUpRewardDialog(string squad, int level, IReadOnlyList<GameReward> rewards) : PrizeDialog, IHasLayout
{
    public static SquadsLevelUpRewardDialog Example => new("The Small Boots", 3, GameRewardManager.ParseRewards("Reward_Inv_Gold-15,Reward_Inv_Sugar-10"));

    public Element Layout() => Notice(
        "gold",
        Say("SquadLevel_Title", "level", level),
        Icon("cup", 130),
        Text(squad, TextStyle.Headline).AsWritten().Sized(450, 36),
        Text(Say("SquadLevel_Body")).Sized(450, 64),
        RewardCards.Row(rewards).Do(row => Prizes = [.. row.Children]),
        Button("green", Say("Race_Take"), 270, 74).Named("Take").OnEnter().Answers("Take"));

    protected override IReadOnlyList<GameReward> Grant()
    {
        SquadsManager.Instance.OrNull()?.GrantLevelUpRewards();
        return rewards;
    }
}
