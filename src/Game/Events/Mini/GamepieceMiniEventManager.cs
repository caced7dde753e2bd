/*
 * Supplies the words, scenes and dialog of the event in which fruit is gathered and a row of wins
 * multiplies it. Everything is read from EventContext: the row gives the multiplier, and the
 * gathered amount gives the progress and the texts. MakeMainDialog paints the field and, if a row
 * can count more than once, lays the chips from Steps over it. The counting itself happens in
 * MiniEvent_ActiveState.
 */
using static Stage.Ui;

/// <summary>Strawberry days: each one picked counts, and once more with each new level won in a row.</summary>
public class GamepieceMiniEventManager : MiniEventManagerV2
{
    private const float StepWidth = 46;

    protected override string ScheduleId => "MiniEventInstanceScheduler";

    protected override (string Title, string Words) End => ("MiniEvent001_End_Title", "MiniEvent001_End_Body");

    /// <summary>
    /// While a level runs the row is stashed, but LevelStreak takes the larger of both slots, so
    /// the multiplier holds until the level ends.
    /// </summary>
    public override int GetScoreMultiplier(ProtoArcadeLevel? level) => EventContext.LevelStreakMultiplier;
    public override int TimesAtStake => EventContext.LevelStreakMultiplier;

    /// <summary>Whoever leaves loses his row, if he has one, and else what is in the basket.</summary>
    public override string GetWords(EventMoment moment)
    {
        // Row must not be empty here, since its first letter is taken to be capitalised.
        if (moment == EventMoment.PreLevel) return EventContext.EventItemAmount > 0 ? EventContext.ToGo : char.ToUpperInvariant(Row[0]) + Row[1..];
        // With a row of 2 and 5 in the basket, Quit speaks of the row and other moments of the 5.
        // With an empty basket they speak of the row too.
        var isRow = EventContext.LevelStreak > 0 && (moment == EventMoment.Quit || EventContext.InLevelEventItemAmount == 0);
        return QLoc.T2("Dialogs", isRow ? "MiniEvent001_Quit" : "MiniEvent001_DesperateBuy", "num", EventContext.InLevelEventItemAmount);
    }

    protected override Element MakeInfoScene() => EventView.Layout("strawberry-field", EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, .5f,
        static field =>
        {
            EventView.Figure(field, "marzel", 550, 706, 320, "point");
            EventView.Thing(field, "strawberry-basket-3", 760, 630, 174);
        }, 1);

    protected override ModalDialog MakeMainDialog()
    {
        var progress = EventContext.RewardData?.GetTierNormalizedProgress(EventContext.EventItemAmount) ?? 0;
        var scene = WideSheet.Painting(CountingEventDialog.SceneHeight, (width, height) => EventView.Layout("strawberry-field", width, height, .5f, field =>
        {
            EventView.Figure(field, "marzel", 380, 690, 270, EventContext.LevelStreak > 0 ? "cheer" : "idle");
            // Progress picks the basket in quarters: 0 gives picture 1, 0.5 gives 3 and 1 gives 5.
            EventView.Thing(field, $"strawberry-basket-{1 + (int)(progress * 4)}", 640, 590, 216);
            EventView.Figure(field, "pipkin", 890, 690, 200, "wave");
        }, .94f));
        // Half the width of the chips keeps them off the left edge, but at least 80. Four chips
        // give 16 + 92 = 108, three give 16 + 80 = 96.
        if (MostTimes > 1) scene = scene.InFront(0, 0, Steps(), 16 + MathF.Max(80, MostTimes * StepWidth / 2), 80);
        return new CountingEventDialog(EventContext, scene.WithTimer(EventContext),
            Text(EventContext.HasMaxEventItems ? Tell("End_Title") + " " + Tell("End_Body") : Tell("Progress"), TextStyle.Lead.Sized(21)));
    }

    /// <summary>
    /// A row of n counts n + 1 times, so the longest row of 3 needs 4 chips. Without score data
    /// this is 1 and no steps are drawn.
    /// </summary>
    private int MostTimes => 1 + (EventContext.ScoreData?.MaxLevelStreak ?? 0);

    /// <summary>How often each counts now, and how often it can with more levels won in a row.</summary>
    private Element Steps() => Column(4, Icon($"strawberry-row-{Math.Min(EventContext.LevelStreakMultiplier, 3)}", 72), Chip("red", Row, "", 26),
        Ui.Row(4, [.. Enumerable.Range(1, MostTimes).Select(times => Chip(times <= EventContext.LevelStreakMultiplier ? "red" : "white",
            QLoc.T2("Dialogs", "XAmount", "n", times), "", times == EventContext.LevelStreakMultiplier ? 34 : 26))]));

    /// <summary>
    /// Multipliers up to 3 have a text of their own, larger ones share a text with the number put
    /// in.
    /// </summary>
    private string Row =>
        EventContext.LevelStreakMultiplier is <= 3 and var times
            ? QLoc.T("Dialogs", $"MiniEvent001_Streak{times}")
            : QLoc.T2("Dialogs", "XAmount", "n", EventContext.LevelStreakMultiplier);

    private string Tell(string what) => QLoc.T2("Dialogs", "MiniEvent001_" + what, "num", EventContext.EventItemAmount);
}
