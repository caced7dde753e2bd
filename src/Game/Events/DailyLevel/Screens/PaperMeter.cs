using static Stage.Ui;

/// <summary>Beside the puzzle: what has been gathered, and how far it is to the next page.</summary>
public sealed class PaperMeter : Component
{
    private Label _count = null!;
    private ProgressBar _way = null!;
    private (int Count, float Way) _shown = (-1, 0);

    public static Element Layout() => Frame("panel-medium", 18, 14, Column(4, Icon("event-puzzle", 64).Named("Target"), Text("0", TextStyle.Figure.Sized(34)).Named("Count").Sized(110, 40), Bar("gold", 0, 110))).Add<PaperMeter>();

    protected override void OnFirstRun()
    {
        (_count, _way) = (Object.Find("Count")!.GetBelow<Label>(true)!, Object.GetBelow<ProgressBar>(true)!);
        Object.GetAbove<GameHudClass>().OrNull()?.DailyLevelBadgeTarget = Object.Find("Target");
    }

    protected override void OnFrame()
    {
        if (DailyLevelManager.Instance.OrNull() is not { } paper || GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>() is not { } puzzle) return;
        var now = (paper.LevelGoalCollected, puzzle.MilestoneGoal < 1 ? 0 : MathF.Min(1, paper.MilestoneProgress / (float)puzzle.MilestoneGoal));
        if (now == _shown) return;
        _shown = now;
        (_count.Text, _way.Value) = (LocaleFormatter.formatNumber(now.LevelGoalCollected), now.Item2);
    }
}
