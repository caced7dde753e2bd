/*
 * Draws the week's chests from the manager's day, claims and streak, and opens today's. Open sets
 * _isGranting and starts Fly, which claims the chest, builds Layout a second time in the same
 * sheet and lets the rewards fly. Until that is over, the flag holds off another opening, the help
 * and the back button. Layout renews _day first, because the chests, the scene and the row of
 * streaks are all drawn from it.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>
/// The week, and what lies in its seven chests. Today's can be opened here, and it says what the mornings in a row bring. The first time it says where
/// the chests come from.
/// </summary>
public sealed class DailyBonusV2Dialog(DailyBonusManagerV2 doorstep, bool isFirst = false) : ModalDialog, IHidesHud, IFollows, IHardwareBackButtonHandler
{
    private const int DaysInNarrowRow = 4;

    /// <summary>
    /// Empty until the chest is opened. Layout also asks whether today's is claimed before it shows
    /// them, so that yesterday's finds do not stand over a new chest.
    /// </summary>
    private IReadOnlyList<GameReward> _found = [];
    private int _day;
    private bool _isGranting;

    public static DailyBonusV2Dialog Example => new(DailyBonusManagerV2.Instance.OrNull() ?? new());

    /// <summary>Each day has its chest.</summary>
    public object Facts => DailyBonusManagerV2.GetCurrentDay();

    /// <summary>
    /// Three streaks are tried, from one below the current one. At streak 3 on day 5 these are 2, 3
    /// and 4, and 4 - 3 + 5 = 6 still lies in the week; on day 6 it would be 7, and is dropped, as
    /// is -1 at streak 0.
    /// </summary>
    public Element Layout()
    {
        _day = DailyBonusManagerV2.GetCurrentDay();
        return Dialog("rose", Say("DailyBonus_Title"), Column(14, Space(0, 10),
            WideSheet.Painting(226, (width, height) => Doorstep.View(width, height, .5f, Inhabit))
                .InFront(.5f, 1, EventTimer.Layout(static () => DailyBonusManagerV2.GetSecondsUntilNextDay()), 0, -2),
            Space(0, 1),
            _found.Count > 0 && doorstep.HasClaimedCurrentDay()
                ? Doorstep.Found(_found)
                : Text(Say(doorstep.HasClaimedCurrentDay() ? "DailyBonus_Opened" : isFirst ? "DailyBonusV2_Story" : Doorstep.Greeting), TextStyle.Lead),
            WideSheet.Cards(10, DaysInNarrowRow, [.. Enumerable.Range(0, DailyBonusManagerV2.DAYS_IN_A_WEEK).Select(Day)]),
            Row(10, [.. Enumerable.Range(doorstep.CurrentStreak - 1, 3).Where(IsInThisWeek).Select(Streak)]).Named("Streaks"),
            doorstep.HasClaimedCurrentDay()
                ? Button("green", Say("OK"), 220, 72).Named("Done").OnEnter().OnClick(Close)
                : Button("green", Say("DailyBonus_Open"), 260, 72).Named("Open").OnEnter().OnClick(Open)), 1000)
            .CanClose(countedAs: "click_close").WithHelp(Explain);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (_isGranting) flags.CloseDialogInEngine = false;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        this.CountAs("daily_bonus_v2", "", $"{doorstep.CurrentStreak + 1}");
    }

    private void Inhabit(SceneObject scene)
    {
        EventView.Figure(scene, "marzel", 470, 690, 230, doorstep.HasClaimedCurrentDay() ? "idle" : "wave");
        Doorstep.Put(scene, _day, doorstep.HasClaimedCurrentDay() ? "-open" : "").Name = "Chest";
    }

    /// <summary>
    /// A claimed day hands over no rewards, so Doorstep.Day draws its open chest instead. A past
    /// day without a claim counts as missed.
    /// </summary>
    private Element Day(int day)
    {
        var (hasIt, rewards) = (doorstep.HasClaimedRewardForDay(day), DailyBonusManagerV2.GetRewardsForDay(day));
        return Doorstep.Day(
            day, DailyBonusManagerV2.GetNameForDay(day), hasIt, day == _day, day < _day && !hasIt, hasIt ? null : RewardCards.Row(rewards, 36, 6),
            rewards.Count > 1 ? 138 : 114);
    }

    /// <summary>Yesterday's morning, today's and tomorrow's, as long as they belong together.</summary>
    private bool IsInThisWeek(int streak) => streak >= 0 && streak - doorstep.CurrentStreak + _day < DailyBonusManagerV2.DAYS_IN_A_WEEK;

    private Element Streak(int streak)
    {
        var (gold, ahead) = (DailyBonusManagerV2.GetCoinBonusForStreak(streak), streak - doorstep.CurrentStreak);
        return Frame(ahead < 0 ? "well" : ahead == 0 ? "row-own" : "row", 14, 5,
            Row(8, Text(Say("BonusCoinTable_StreakDescription", "x", streak + 1), TextStyle.Note), gold > 0 ? Price($"+{gold}") : Space(0)));
    }

    private void Open()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        _isGranting = true;
        JXEngineNotifications.RaiseAudio("chest_open");
        StartRoutine(Fly());
    }

    /// <summary>
    /// The claim comes first, because the new Layout takes the open chest, the finds and the OK
    /// button from it. Doorstep.Fly then looks up "Chest" and "Found" by name in what was just
    /// built.
    /// </summary>
    private IEnumerator Fly()
    {
        _found = doorstep.ClaimCurrentDay();
        Object.DestroyChildren();
        Layout().Build(Object);
        yield return Doorstep.Fly(Object, _found);
        _isGranting = false;
    }

    private void Explain()
    {
        if (_isGranting) return;
        Close();
        Dialogs.Open(new DailyBonusV2_InfoDialog());
    }

    private void Close() => Dialogs.Close(this);
}
