using System.Collections;
using Game.AdminTool.Managers;
using static Stage.Ui;

/// <summary>Tells the player what he has been given by whoever helps players.</summary>
public sealed class CSRewardGrantDialog(IReadOnlyList<(string Picture, string Amount, GameReward? Reward)> rewards) : ModalDialog, IHasLayout, ITakesLeave
{
    private const int Columns = 5;

    private SceneObject _gifts = null!;

    public static CSRewardGrantDialog Example => new([("coin", "50", GameReward.OfItem("gold", 50)), ("heart", "60", null)]);

    public Element Layout() => Notice(
        "gold",
        Say("RewardDialog_Title"),
        Grid(Math.Min(Columns, rewards.Count), 20,
            [.. rewards.Select(static reward => Column(4, Icon(reward.Picture, 76), Text(reward.Amount, TextStyle.Figure)))]).Do(gifts => _gifts = gifts),
        Button("green", Say("OK"), 180, 68).OnEnter().Answers("Close", true)).CanClose();

    /// <summary>They fly to where they are counted, as far as something counts them.</summary>
    public IEnumerator TakeLeave()
    {
        var flying = rewards.Zip(_gifts.Children).Where(static gift => gift.First.Reward != null).ToList();
        return RewardFlights.Fly(this, [.. flying.Select(static gift => gift.First.Reward!)], [.. flying.Select(static gift => gift.Second)]);
    }

    public override void OnClose()
    {
        base.OnClose();
        CSRewardGrantManager.Instance.OrNull()?.OnCloseDialog();
        StatManager.TrackCount("dialog", "csgrant", "click", 1);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "csgrant", "view", 1);
    }
}
