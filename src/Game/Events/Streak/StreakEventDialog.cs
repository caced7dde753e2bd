/*
 * Shows the brook with the player on the stone he has reached, the stones with their helpers, and
 * a button that closes the dialog or goes on to the next level. Layout picks the words and
 * pictures from the streak, and OnFirstRun then starts the hop. Everything is read from the
 * StreakContext; nothing here changes it.
 */
using static Stage.Ui;

/// <summary>How far the player has come over the brook, and what each stone gives him for the next level.</summary>
public sealed class StreakEventDialog(StreakContext streak) : ModalDialog, IHidesHud, IFollows
{
    private const float StoneWidth = 250, NarrowStone = 200;
    private const float DoneShade = .6f;

    private readonly string _texts = streak.ContextData?.texts ?? "StreakEvent";
    private bool _leadsToLevel;

    public static StreakEventDialog Example =>
        new(new() { CurrentEventId = "StreakEvent001", EventInstanceScheduler = BaseEvent_SchedulerData.Load("StreakEventInstanceScheduler") });

    public object? Facts => streak.SecondsLeft > 0 ? (streak.Streak, streak.InLevelStreak) : null;

    /// <summary>
    /// Starting a level moves the wins from Streak to InLevelStreak and leaves 0 behind, so the
    /// larger of the two is right both in and between levels.
    /// </summary>
    private int Reached => Math.Max(streak.Streak, streak.InLevelStreak);

    public Element Layout()
    {
        // Wet means no wins and a slip: after a loss with 3 at stake both counts are 0 and
        // HasSlipped is set, so the lost texts are chosen.
        var (reached, isWet) = (Reached, Reached == 0 && streak.HasSlipped);
        // Kept in a field so that Play does what the button's text promised.
        _leadsToLevel = GlobalHelper.IsInRoomState();
        var title = reached == 1 ? "StreakDialog_Title2" : _texts + (isWet ? "_Lost_Title" : "_Title");
        var words = isWet ? _texts + "_Lost_Body"
            : reached == 0 ? "StreakDialog_Body1"
            : reached >= streak.MaxTier ? "StreakDialog_Body2"
            : "StreakDialog_Body3";
        // Tier 0 is no stone and stays out of the row. The stone whose info matches the reached
        // streak is framed as his own, the others have paler pictures.
        return Dialog(streak.ContextData?.ribbon ?? "teal", Say(title), Column(
            12, Space(0, 10),
            WideSheet.Painting(296, (width, height) => BrookCrossing.Layout(
                    width, height, reached, streak.ContextData?.GetStreakInfoForStreak(streak.MaxTier), isWet))
                .Over(.5f, 1, EventTimer.Layout(streak), 0, -2),
            Space(0, 2),
            Text(Say(words), TextStyle.Lead.Sized(21)),
            Row(0, [.. (streak.ContextData?.streakInfos ?? []).Where(static info => info.tier > 0)
                .Select(info => Stone(info, info == streak.ContextData!.GetStreakInfoForStreak(reached)))])
                .Turning(static (row, isUpright) => row.Gap = isUpright ? 10 : 18),
            Space(0, 2),
            Button("green", _leadsToLevel ? NextLevel.PlayText : Say("OK"), 250, 72).OnEnter().OnClick(Play)), 1000)
            .Add<BlocksInterstitials>()
            .CanClose()
            .WithHelp(Explain);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "streak_event", "view", "", "", $"{StatManager.GetMaxLevelReached()}", 1);
        // At 0 he is on the bank and there is no stone to hop to.
        if (Reached > 0) StartRoutine(BrookCrossing.Hop(Object.Find("marzel")!, Reached));
    }

    /// <summary>A click on one tells what its pictures are there for.</summary>
    private Element Stone(StreakInfo info, bool isReached) => GiftTip.Layout(
        Frame(isReached ? "row-own" : "row", 0, 0, Column(
                2, Text(Say($"{_texts}_Stone{info.tier}"), TextStyle.Note), StreakCard.Helpers(info, 50, isReached ? 1 : DoneShade)))
            .Turning(static (box, isUpright) => (box.FixedWidth, box.Padding) = isUpright ? (NarrowStone, new Vector2(8)) : (StoneWidth, new Vector2(18, 8))),
        static () => Text(Say("StreakDialog_tooltip"), TextStyle.Body.Sized(19)).Sized(300));

    private void Explain() => (streak.manager.OrNull() as IGiftEvent)?.ShowEventInfoDialog();

    private void Play()
    {
        Dialogs.Close(this);
        if (_leadsToLevel) NextLevel.Go();
    }
}
