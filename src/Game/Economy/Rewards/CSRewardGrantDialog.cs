using Game.AdminTool.Managers;
using static Stage.Ui;

/// <summary>Tells the player what he has been given by whoever helps players.</summary>
public sealed class CSRewardGrantDialog(IReadOnlyList<(string Picture, string Amount, GameReward? Reward)> rewards) : PrizeDialog, IHasLayout
{
    private const int Columns = 5;

    public static CSRewardGrantDialog Example => new([("coin", "50", GameReward.OfItem("gold", 50)), ("heart", "60", null)]);

    public Element Layout() => Notice(
        "gold",
        Say("RewardDialog_Title"),
        Grid(Math.Min(Columns, rewards.Count), 20,
            [.. rewards.Select(static reward => Column(4, Icon(reward.Picture, 76), Text(reward.Amount, TextStyle.Figure)))])
            .Do(gifts => Prizes = [.. gifts.Children.Where((_, i) => rewards[i].Reward != null)]),
        Button("green", Say("OK"), 180, 68).OnEnter().Answers("Close")).CanClose();

    public override void OnClose()
    {
        base.OnClose();
        CSRewardGrantManager.Instance.OrNull()?.OnCloseDialog();
        StatManager.TrackCount("dialog", "csgrant", "click", 1);
    }

    protected override IReadOnlyList<GameReward> Grant() => [.. rewards.Select(static gift => gift.Reward).OfType<GameReward>()];

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "csgrant", "view", 1);
    }
}
