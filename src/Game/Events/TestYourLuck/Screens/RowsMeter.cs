using System.Globalization;
using static Stage.Ui;

/// <summary>How many rows it is to something extra. A quarter of the bar leads to each gift.</summary>
public sealed class RowsMeter : Component
{
    private const float Width = 264;
    private const float GiftSize = 52;
    private const float FillTime = .6f;

    private float _shown;

    public static Element Layout() => new Element("Rows", static box => (box.FixedWidth, box.FixedHeight) = (Width, 96)).Add<RowsMeter>();

    /// <summary>From 0 to 1.</summary>
    public static float FillOf(int streak, int[] milestones) =>
        milestones.Select((goal, i) => (From: i == 0 ? 0 : milestones[i - 1], To: goal))
            .Sum(part => Math.Clamp((float)(streak - part.From) / (part.To - part.From), 0, 1)) / milestones.Length;

    public void Show(int streak)
    {
        var milestones = TestYourLuckContext.MilestoneStreakValues;
        Object.DestroyChildren();
        var meter = Bar("blue", _shown, Width, 20);
        for (var i = 0; i < milestones.Length; i++)
        {
            var (milestone, at) = (i, (i + 1f) / milestones.Length);
            var gift = Icon(i == TestYourLuckContext.Jackpot ? "coins-jar" : $"fair-gift-{i + 1}{(streak >= milestones[i] ? "-open" : "")}", GiftSize);
            meter = meter.Over(at, 0,
                GiftTip.Layout(gift, () => RewardSigns.Row(40, TestYourLuckContext.GetMilestoneRewards(milestone))).Named($"Gift{i + 1}"),
                -10, -28)
                .Over(at, 1, Chip(streak >= milestones[i] ? "blue" : "white", milestones[i].ToString(CultureInfo.InvariantCulture), "", 24), -10, 10);
        }

        var bar = meter.Build(Object).Get<ProgressBar>()!;
        _shown = FillOf(streak, milestones);
        bar.To(_shown, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
    }
}
