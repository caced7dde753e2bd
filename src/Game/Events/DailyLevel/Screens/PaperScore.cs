using static Stage.Ui;

/// <summary>After the puzzle: what this try has brought counts up, and the best one before it stands below. Whoever has passed that one gets a crown.</summary>
public sealed class PaperScore : Component
{
    private const float Seconds = 1.2f;

    public static Element Layout()
    {
        var (now, before) = DailyLevelManager.Instance.OrNull() is { } paper ? (paper.LevelGoalCollected, paper.ScorePriorToEnteringLevel) : default;
        var number = Row(12, now > before && before > 0 ? Icon("crown", 54).Named("Better") : Space(0), Text("0", TextStyle.BigFigure).Named("Now"));
        return (before > 0
            ? Column(4, number, Text($"{QLoc.T("Dialogs", "DailyLevel_Now")}: {LocaleFormatter.formatNumber(before)}", TextStyle.Note).Named("Before"))
            : number).Add<PaperScore>();
    }

    protected override void OnFirstRun() =>
        StartRoutine(UIHelper.crDoRollup(0, DailyLevelManager.Instance.OrNull()?.LevelGoalCollected ?? 0, Seconds, Object.Find("Now")!.GetBelow<Label>(true)));
}
