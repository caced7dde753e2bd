using static Stage.Ui;

/// <summary>The picture is whole once more: for that there are small things.</summary>
/// <param name="rewards">They are the player's already.</param>
public sealed class GoldenTicketLeg3RewardScreen(IReadOnlyList<GameReward> rewards) : PrizeDialog, IHasLayout
{
    public static GoldenTicketLeg3RewardScreen Example => new(GameRewardManager.ParseRewards("Reward_Inv_Gold-40,Reward_Inv_Axe-1"));

    public Element Layout() => Notice("violet", Say("GoldenTicket_PuzzleComplete_Title"), Text(Say("GoldenTicket_Leg3Won_Body")).Sized(440, 56),
        RewardCards.Row(rewards).Do(row => Prizes = [.. row.Children]),
        Button("green", Say("GoldenTicket_TakeThem"), 260, 76).OnEnter().Answers("OK"));

    protected override IReadOnlyList<GameReward> Grant() => rewards;
}
