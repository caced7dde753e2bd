using static Stage.Ui;

/// <summary>Says what there is to win, and for what.</summary>
/// <param name="prizes">What lies at each place, and the squad's cups; without a name when there is only one.</param>
public sealed class SquadsInfoDialog(string title, string words, IReadOnlyList<(string Place, List<GameReward> Rewards, int Cups)> prizes)
    : SquadSheet("weekly_score_info_ui", "click_cta"), IHasLayout
{
    private const float Width = 520;

    public static SquadsInfoDialog Example => new("Level 2", "This waits there.", [
        ("1", GameRewardManager.ParseRewards("Reward_Inv_Gold-15,Reward_Inv_Sugar-10"), 20),
        ("2", GameRewardManager.ParseRewards("Reward_Inv_Gold-10"), 15)]);

    public Element Layout()
    {
        var rows = Column(8, [.. prizes.Select(Row)]);
        return Dialog("teal", title, Column(
            16,
            Space(420, 12),
            Text(words).Sized(Width - 40, 64),
            prizes.Count > 1 ? Scroll(Width, 300, rows) : rows,
            Button("green", Say("OK"), 170, 64).OnEnter().Answers("Close", true)), 640);
    }

    private static Element Row((string Place, List<GameReward> Rewards, int Cups) prize)
    {
        Element[] gifts = [.. prize.Rewards.Select(static reward => RewardCards.Card(reward, 54).Sized(100))];
        return prize.Place == ""
            ? Ui.Row(16, gifts)
            : Frame("row", 18, 0, Ui.Row(6, [Text(prize.Place, TextStyle.Figure).Sized(40, 40), .. gifts, Spring(), Cups(prize.Cups)]).Sized(Width - 90, 96));
    }

    private static Element Cups(int cups) =>
        cups == 0 ? Space(0) : Column(3, Icon("cup", 54), RewardCards.Amount(QLoc.T2("Dialogs", "XAmount", "n", cups), 54)).Sized(76);
}
