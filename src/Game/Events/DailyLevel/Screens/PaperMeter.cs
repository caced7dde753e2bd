using CoreRack;
using static Stage.Ui;

/// <summary>
/// Beside the puzzle: what has been gathered, and how far it is to the next page. A badge counts when it has arrived. When a page is full, the meter
/// rocks until its gift comes.
/// </summary>
public sealed class PaperMeter : Component
{
    private const float Swing = 9;
    private const float SwingsASecond = 1.4f;

    private Label _count = null!;
    private ProgressBar? _way;
    private SceneObject _target = null!;
    private int _badges;
    private float? _rockingSince;
    private (int Count, float Way) _shown = (-1, 0);

    public bool IsRocking => _rockingSince != null;

    public static Element Layout() => Frame("panel-medium", 18, 14, Column(4, Target(64), Count(34), Bar("gold", 0, 110))).Add<PaperMeter>();

    /// <summary>No page is to be filled any more.</summary>
    public static Element InBonusRound() => Row(6, Target(60), Count(42)).Add<PaperMeter>();

    protected override void OnFirstRun()
    {
        (_target, _count, _way) = (Object.Find("Target")!, Object.Find("Count")!.GetBelow<Label>(true)!, Object.GetBelow<ProgressBar>(true));
        Object.GetAbove<GameHudClass>().OrNull()?.DailyLevelBadgeTarget = _target;
        GameNotifications.DailyLevelBadgeCollected += OnBadgeArrived;
        GameNotifications.OnDailyLevelMilestoneRewardStarted += Celebrate;
        GameNotifications.OnDailyLevelMilestoneRewardDoneWaiting += Calm;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.DailyLevelBadgeCollected -= OnBadgeArrived;
        GameNotifications.OnDailyLevelMilestoneRewardStarted -= Celebrate;
        GameNotifications.OnDailyLevelMilestoneRewardDoneWaiting -= Calm;
    }

    protected override void OnFrame()
    {
        if (_rockingSince is { } since) _target.LocalAngles = new(0, 0, Swing * MathF.Sin((StageClock.Now - since) * SwingsASecond * MathF.Tau));
        if (DailyLevelManager.Instance.OrNull() is not { } paper || GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>() is not { } puzzle)
            return;
        _badges = Math.Min(_badges, paper.LevelGoalCollected);
        var count = puzzle.LevelType == DailyLevelType.Badge ? _badges : paper.LevelGoalCollected;
        var progress = paper.MilestoneProgress - (paper.LevelGoalCollected - count);
        var now = (count, puzzle.MilestoneGoal < 1 ? 0 : Math.Clamp(progress / (float)puzzle.MilestoneGoal, 0, 1));
        if (now == _shown) return;
        _shown = now;
        _count.Text = LocaleFormatter.formatNumber(count);
        _way.OrNull()?.Value = now.Item2;
    }

    private static Element Target(float size) => Icon("event-puzzle", size).Named("Target");

    private static Element Count(float size) => Text("0", TextStyle.Figure.Sized(size)).Named("Count").Sized(110, size + 6);

    private void OnBadgeArrived(int total) => _badges = total;

    private void Celebrate() => _rockingSince = StageClock.Now;

    private void Calm()
    {
        _rockingSince = null;
        _target.LocalAngles = Vector3.Zero;
    }
}
