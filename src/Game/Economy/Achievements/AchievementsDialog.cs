using static Stage.Ui;

/// <summary>A wall with what the player has managed on the way and what he still can, each with what it brings. What is done hangs at the end.</summary>
[Dialog(Results = ["Close"])]
public sealed class AchievementsDialog : ModalDialog, IFollows
{
    private const float CardWidth = 288, CardHeight = 146, Padding = 16, Gap = 12;
    private const float BesideCards = 42;

    public object Facts => Shown;

    /// <summary>So many cards side by side, and so many rows of them.</summary>
    private static (int Columns, int Rows) Shown => Screen.Width < Screen.Height ? (2, 5) : (3, 3);

    public Element Layout()
    {
        var (columns, rows) = Shown;
        var (width, height) = (columns * (CardWidth + Gap) + BesideCards - Gap, rows * (CardHeight + Gap));
        return Dialog("gold",
            Say("TabbedHUD_MenuAchievements"),
            Column(0, Space(width, 12), Scroll(width, height, Grid(columns, Gap, [.. GameAchievementManager.All.OrderBy(IsDone).Select(Feat)]))),
            width + 90)
            .Corner(Close().Answers("Close"));
    }

    private static bool IsDone(ProtoAchievement feat) => GameAchievementManager.Instance.OrNull()?.IsPaid(feat) == true;

    private static Element Feat(ProtoAchievement feat)
    {
        var (isDone, count, inside) = (IsDone(feat), Math.Min(feat.steps, (int)feat.progress.EvaluateOrDefault(0)), CardWidth - 2 * Padding);
        var sign = Icon(feat.icon ?? "", 66);
        return Frame(isDone ? "well" : "row", Padding, 10, Column(8,
            Row(12,
                isDone ? sign.Over(.7f, .7f, Icon("stamp", 54)) : sign,
                Line(GameAchievementManager.TextOf(feat), TextStyle.Body.Sized(19)).Sized(inside - 78, 72)),
            isDone
                ? Space(0, 30)
                : Row(
                    10,
                    Bar("gold", count / (float)feat.steps, inside - 90, 26)
                        .Over(.5f, .5f,
                            Text($"{LocaleFormatter.formatNumber(count)}/{LocaleFormatter.formatNumber(feat.steps)}", TextStyle.Plate.Sized(16).On("gold"))),
                    Price(LocaleFormatter.formatNumber(feat.NumItemsToReward), height: 30)))).Named(feat.id!).Sized(CardWidth, CardHeight);
    }
}
