using System.Globalization;
using static Stage.Ui;

/// <summary>How many rows it is to something extra. A quarter of the bar leads to each gift.</summary>
public sealed class RowsMeter : Component
{
    private const float Width = 264;
    private const float GiftSize = 52;
    private const float FillTime = .6f;

    private float _shown;

    /// <summary>-1 before anybody has looked.</summary>
    private int _streak = -1;

    public static Element Layout() => new Element("Rows", static box => (box.FixedWidth, box.FixedHeight) = (Width, 96)).Add<RowsMeter>();

    /// <summary>From 0 to 1.</summary>
    public static float FillOf(int streak, int[] milestones) =>
        milestones.Select((goal, i) => (From: i == 0 ? 0 : milestones[i - 1], To: goal))
            .Sum(part => Math.Clamp((float)(streak - part.From) / (part.To - part.From), 0, 1)) / milestones.Length;

    /// <summary>A gift that is reached just now opens when the bar has come to it.</summary>
    public void Show(int streak)
    {
        var milestones = TestYourLuckContext.MilestoneStreakValues;
        var reached = _streak < 0 ? -1 : Array.FindIndex(milestones, goal => _streak < goal && goal <= streak);
        _streak = streak;
        Object.DestroyChildren();
        var meter = Bar("blue", _shown, Width, 20);
        for (var i = 0; i < milestones.Length; i++)
        {
            var (milestone, at) = (i, (i + 1f) / milestones.Length);
            meter = meter.Over(at, 0,
                GiftTip.Layout(Icon(PictureOf(i, streak >= milestones[i] && i != reached), GiftSize), () =>
                    RewardCards.Row(TestYourLuckContext.GetMilestoneRewards(milestone), 40, 20)).Named($"Gift{i + 1}"),
                -10, -28)
                .Over(at, 1, Chip(streak >= milestones[i] ? "blue" : "white", milestones[i].ToString(CultureInfo.InvariantCulture), "", 24), -10, 10);
        }

        meter = meter.Over(.5f, .5f,
            Text(QLoc.T2("Dialogs", "Event_Gathered", "num", streak, "total", milestones[^1]), TextStyle.Plate.Sized(15).On("blue")).Named("Count"));
        var bar = meter.Build(Object).Get<ProgressBar>()!;
        _shown = FillOf(streak, milestones);
        var filling = bar.FillTo(_shown, FillTime);
        if (reached >= 0) filling.Then(() => Open(reached));
    }

    private static string PictureOf(int gift, bool isOpen) =>
        gift == TestYourLuckContext.Jackpot ? "coins-jar" : $"fair-gift-{gift + 1}{(isOpen ? "-open" : "")}";

    private void Open(int gift)
    {
        if (Object.Find($"Gift{gift + 1}") is not { } place) return;
        place.GetBelow<PictureWidget>(true)!.PictureName = PictureOf(gift, true);
        place.Punch(.4f, .6f);
        RewardSparks.Burst(place);
        JXEngineNotifications.RaiseAudio("rux_main_giftbox_open");
    }
}
