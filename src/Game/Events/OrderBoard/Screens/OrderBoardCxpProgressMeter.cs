using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>How far the workshop is on the way to its next level, and the chests that lie there. A tap on a chest says what can be in it.</summary>
public sealed class OrderBoardCxpProgressMeter : Component
{
    /// <summary>So many gears stand for what one order was worth.</summary>
    public const int InFlight = 2;

    private const float FillTime = .7f;

    private Label _level = null!;
    private Label _amount = null!;
    private ProgressBar _bar = null!;
    private SceneObject? _chests;
    private float _from, _to, _passed = FillTime;

    private static OrderBoardProgressManager? Board => OrderBoardProgressManager.Instance;

    public static Element Layout() => Count(Frame("panel-medium", 24, 4, Row(16,
        Icon("workshop-level", 84).Over(.5f, .5f, Text("", TextStyle.Headline).Named("Level")),
        Bar("gold", 0, 360, 26).Over(.5f, .46f, Text("", TextStyle.Plate).Named("Amount")),
        Row(6).Named("Chests"))));

    /// <summary>Without the chests, beside a purse.</summary>
    public static Element Small() => Count(Row(8,
        Icon("workshop-level", 58).Over(.5f, .5f, Text("", TextStyle.Figure).Named("Level")),
        Bar("gold", 0, 110, 22).Over(.5f, .46f, Text("", TextStyle.Plate.Sized(14)).Named("Amount"))));

    private static Element Count(Element layout) => layout.Named("Meter").Do(static built => built.Add<OrderBoardCxpProgressMeter>(meter =>
    {
        (meter._level, meter._amount) = (built.Find("Level")!.GetBelow<Label>(true)!, built.Find("Amount")!.GetBelow<Label>(true)!);
        (meter._bar, meter._chests) = (built.GetBelow<ProgressBar>(true)!, built.Find("Chests"));
    }));

    /// <summary>What the stars were worth to the workshop flies to its level.</summary>
    /// <param name="sheet">On which both are.</param>
    public static IEnumerator FlyTo(SceneObject sheet, SceneObject from)
    {
        var gear = sheet.Find("Level")!.Parent!;
        yield return JXDoober.SpawnDoobers(
            RewardFlight.Create(sheet, from, gear, PostLevelWinRewardCellViewModel.Reward.SoftCurrency, InFlight),
            RewardFlight.Pickup("workshop-level"), () => gear.Punch(.15f, .3f));
    }

    protected override void OnFirstRun()
    {
        OrderBoardProgressManager.EventRaiseCxpUpdated += Refresh;
        Refresh();
        (_passed, _bar.Value) = (FillTime, _to);
    }

    protected override void OnDestroyed() => OrderBoardProgressManager.EventRaiseCxpUpdated -= Refresh;

    /// <summary>A chest jumps when the bar has come to it.</summary>
    protected override void OnFrame()
    {
        if (_passed >= FillTime) return;
        _passed = MathF.Min(FillTime, _passed + StageClock.Delta);
        var before = _bar.Value;
        _bar.Value = _from + (_to - _from) * (1 - MathF.Pow(1 - _passed / FillTime, 2));
        if (_chests.OrNull() is not { } chests || Board.OrNull()?.GetNextMileStoneRewardData().Count is not (> 0 and var count)) return;
        for (var chest = 0; chest < count; chest++) // the way has a part for each
            if ((chest + 1f) / count is var place && before < place && _bar.Value >= place) chests.Children[chest].Punch(.25f, .7f);
    }

    /// <summary>While a chest is on its way, the meter is full.</summary>
    private void Refresh()
    {
        if (Board.OrNull() is not { } board || board.GetNextMileStone() is not { } next) return;
        var (have, need) = board.WayToNextLevel;
        _level.Text = (board.CurrentRezizirododLevel - (board.IsLevelFull ? 1 : 0)).ToString(CultureInfo.InvariantCulture);
        _amount.Text = $"{LocaleFormatter.formatNumber(have)}/{LocaleFormatter.formatNumber(need)}";
        (_from, _to, _passed) = (_bar.Value, board.ShareOfLevel, 0);
        if (_chests.OrNull() is not { } chests) return;
        chests.DestroyChildren();
        foreach (var chest in board.GetNextMileStoneRewardData())
        {
            SceneObject built = null!;
            built = Icon(OrderBoardChests.PictureOf(chest), 62).Named("Chest").AsButton().OnClick(() => OrderBoardChests.Explain(chest, built)).Build(chests);
        }

        if (next.machineId is { Length: >= 2 } machine) Icon(OrderBoardMachinePicture.NameOf(machine[1] - '0'), 62).Build(chests);
    }
}
