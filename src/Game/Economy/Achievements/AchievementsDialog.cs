using static Stage.Ui;

/// <summary>What the player has managed on the way and what he still can, each with what it brings. What is done stands at the end.</summary>
[Dialog(Results = ["Close"])]
public sealed class AchievementsDialog : ModalDialog, IHasLayout
{
    private const float Width = 660, RowHeight = 92, Height = 470;

    public Element Layout() => Dialog("gold", Say("TabbedHUD_MenuAchievements"), Column(0, Space(Width, 12), Scroll(Width, Height, Column(8, [.. GameAchievementManager.All.OrderBy(IsDone).Select(Feat)]))), Width + 90)
        .Corner(Close().Answers("Close"));

    private static bool IsDone(ProtoAchievement feat) => GameAchievementManager.Instance.OrNull()?.IsPaid(feat) == true;

    private static Element Feat(ProtoAchievement feat)
    {
        var (isDone, count) = (IsDone(feat), Math.Min(feat.steps, (int)feat.progress.EvaluateOrDefault(0)));
        var words = Line(Say(feat.id!, "target", feat.steps));
        return Frame("row", 18, 0, Row(16,
            Icon(feat.icon ?? "", 58).Sized(62, 58),
            (isDone ? words : Column(6, words, Row(12, Bar("gold", count / (float)feat.steps, 250, 18), Line($"{LocaleFormatter.formatNumber(count)}/{LocaleFormatter.formatNumber(feat.steps)}", TextStyle.Note)))).Growing(),
            isDone ? Icon("check-on", 40) : Price(LocaleFormatter.formatNumber(feat.NumItemsToReward)))).Named(feat.id!).Shape(static row => (row.FixedWidth, row.FixedHeight) = (Width - 44, RowHeight));
    }
}
