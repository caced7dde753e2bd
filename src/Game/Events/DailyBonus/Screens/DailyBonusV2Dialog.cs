using System.Collections;
using static Stage.Ui;

/// <summary>The week with its seven chests. Today's can be opened here, and it says what the mornings in a row bring.</summary>
public sealed class DailyBonusV2Dialog(DailyBonusManagerV2 doorstep) : ModalDialog, IHidesHud, IFollows, IHardwareBackButtonHandler
{
    private const float Width = 900;

    private IReadOnlyList<GameReward> _found = [];
    private int _day;
    private bool _isGranting;

    public static DailyBonusV2Dialog Example => new(DailyBonusManagerV2.Instance.OrNull() ?? new());

    /// <summary>Each day has its chest.</summary>
    public object Facts => DailyBonusManagerV2.GetCurrentDay();

    public Element Layout()
    {
        _day = DailyBonusManagerV2.GetCurrentDay();
        return Dialog("rose", Say("DailyBonus_Title"), Column(14, Space(0, 10),
            Doorstep.View(Width, 226, .5f, Inhabit).InFront(.5f, 1, EventTimer.Layout(static () => DailyBonusManagerV2.GetSecondsUntilNextDay()), 0, -2),
            Space(0, 1),
            _found.Count > 0 && doorstep.HasClaimedCurrentDay()
                ? Doorstep.Found(_found)
                : Text(Say(doorstep.HasClaimedCurrentDay() ? "DailyBonus_Opened" : Doorstep.Greeting), TextStyle.Lead),
            Row(10, [.. Enumerable.Range(0, DailyBonusManagerV2.DAYS_IN_A_WEEK).Select(Day)]),
            Row(10,
                Text(Say("BonusCoinTable_StreakDescription", "x", doorstep.CurrentStreak + 1), TextStyle.Body),
                doorstep.CurrentStreakCoins > 0 ? Price($"+{doorstep.CurrentStreakCoins}") : Space(0)),
            doorstep.HasClaimedCurrentDay()
                ? Button("green", Say("OK"), 220, 72).Named("Done").OnEnter().OnClick(Close)
                : Button("green", Say("DailyBonus_Open"), 260, 72).Named("Open").OnEnter().OnClick(Open)), 1000)
            .CanClose();
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (_isGranting) flags.CloseDialogInEngine = false;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "daily_bonus_v2", "view", "", $"{doorstep.CurrentStreak + 1}", 1);
    }

    private void Inhabit(SceneObject scene)
    {
        EventView.Figure(scene, "marzel", 470, 690, 230, doorstep.HasClaimedCurrentDay() ? "idle" : "wave");
        Doorstep.Put(scene, _day, doorstep.HasClaimedCurrentDay() ? "-open" : "").Name = "Chest";
    }

    private Element Day(int day)
    {
        var hasIt = doorstep.HasClaimedRewardForDay(day);
        return Doorstep.Day(day, DailyBonusManagerV2.GetNameForDay(day), hasIt, day == _day, day < _day && !hasIt);
    }

    private void Open()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        _isGranting = true;
        JXEngineNotifications.RaiseAudio("chest_open");
        StartRoutine(Fly());
    }

    private IEnumerator Fly()
    {
        var flights = new RewardFlights();
        _found = doorstep.ClaimCurrentDay();
        Object.DestroyChildren();
        Layout().Build(Object);
        yield return Doorstep.Fly(Object, flights, _found);
        _isGranting = false;
    }

    private void Close() => JXUIManager.Instance.OrNull()?.CloseDialog(Object);
}
