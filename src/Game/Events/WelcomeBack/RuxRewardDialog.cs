using System.Collections;
using static Stage.Ui;

/// <summary>At the door, the neighbours with what they have taken in. What can be opened today is opened here.</summary>
public sealed class RuxRewardDialog(RuxManager welcome) : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private readonly int _daysOpen = welcome.DaysOpen;

    /// <summary>The day's own parcel is open already.</summary>
    private readonly bool _hasOnlyStars = !welcome.CanClaimDailyReward && welcome.CanClaimStarReward;

    private IReadOnlyList<GameReward> _found = [];
    private bool _isGranting;

    public static RuxRewardDialog Example => new(RuxManager.Instance.OrNull() ?? new());

    private bool HasParcel => welcome.CanClaimDailyReward || welcome.CanClaimStarReward;

    private string Words => welcome.CanClaimDailyReward ? Say("RUX_Body") : welcome.CanClaimStarReward ? Say("RUX_Star_Body")
        : welcome.DailyClaims < RuxManager.NumberOfRewardDays ? Say(
            "RUX_Next", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(RuxManager.SecondsUntilNextDay))
        : Say("RUX_End");

    public Element Layout() => Dialog("teal", Say(_hasOnlyStars ? "RUX_Star_Title" : "RUX_Title"), Column(14, Space(0, 10),
        WideSheet.Painting(250, (width, height) => EventView.Layout("doorstep", width, height, .5f, Inhabit, .96f))
            .InFront(.5f, 1,
                welcome.AreAllRewardsCollected ? Space(0) : EventTimer.Layout(() => welcome.EndTimestamp - JXTime.CurrentServerTimeWithOffset),
                0, -2),
        Space(0, 1),
        _found.Count > 0 ? Doorstep.Found(_found) : Text(Words, TextStyle.Lead),
        WideSheet.Cards(14, 2, [.. Enumerable.Range(1, RuxManager.NumberOfRewardDays).Select(Day), Stars()]), Space(0, 2),
        HasParcel ? Button("green", Say("RUX_Open"), 280, 72).Named("Open").OnEnter().OnClick(Open)
            : Button("green", NextLevel.PlayText, 280, 72).Named("Play").OnEnter().OnClick(Play)), 1010).CanClose();

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (_isGranting) flags.CloseDialogInEngine = false;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.PeriodicUpdate1sec += FollowTheDays;
        if (welcome.DailyClaims == 0) JXEngineNotifications.RaiseAudio("WelcomeBack");
        StatManager.TrackCount("dialog", "return_reward", "view", "", $"{welcome.DailyClaims + 1}", 1);
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= FollowTheDays;
        base.OnDestroyed();
    }

    private void Inhabit(SceneObject scene)
    {
        EventView.Figure(scene, "marzel", 340, 686, 230, HasParcel ? "cheer" : "wave");
        EventView.Figure(scene, "maneth", 960, 690, 290, "wave")!.FacesLeft = true;
        foreach (var (parcel, x, y, size) in new[] { (3, 730, 606, 1.15f), (2, 590, 610, 1.1f), (1, 655, 676, 1.2f) })
            if (parcel > welcome.DailyClaims)
                EventView.Part(scene, $"parcel-{parcel}", x, y, size).Name = parcel == welcome.DailyClaims + 1 ? "Parcel" : "Later";
    }

    private Element Day(int day)
    {
        var isOpen = day <= welcome.DailyClaims;
        var parcel = Icon($"parcel-{(isOpen ? "open-" : "")}{(day - 1) % 3 + 1}", 62);
        var label = !isOpen && day <= welcome.DaysOpen ? Say("RUX_Day1") : Say("Day_number", "1", day);
        return Frame(isOpen ? "well" : day <= welcome.DaysOpen ? "row-own" : "row", 14, 8, Column(4, Text(label, TextStyle.Note),
            Row(10, isOpen ? parcel.Over(.5f, .5f, Icon("stamp", 50)) : parcel, RewardCards.Row(RuxManager.GetDailyRewardsForDay(day), 40, 8))))
            .Named($"Day{day}")
            .Shape(static box => box.FixedHeight = 112);
    }

    private Element Stars() => Frame(welcome.CanClaimStarReward ? "row-own" : "row", 14, 8, Column(10, Text(Say("RUX_Stars"), TextStyle.Note),
        Row(8, Icon(welcome.HasStarToday || welcome.IsStarRewardClaimed ? "star" : "star-empty", 42), Mark("arrow-right", 22, TextStyle.SoftInk),
            welcome.IsStarRewardClaimed ? Icon("gift", 46).Over(.5f, .5f, Icon("stamp", 44)) : Icon("gift", 46))))
        .Named("Stars")
        .Shape(static box => box.FixedHeight = 112);

    private void Open()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        _isGranting = true;
        JXEngineNotifications.RaiseAudio("rux_main_giftbox_open");
        StartRoutine(Fly());
    }

    /// <summary>It is the player's at once. What was in the parcel flies away, and stands there until he goes or opens what else there is today.</summary>
    private IEnumerator Fly()
    {
        _found = welcome.CanClaimDailyReward ? welcome.ClaimDailyReward() : welcome.ClaimStarReward();
        Object.DestroyChildren();
        Layout().Build(Object);
        yield return Doorstep.Fly(Object, _found);
        _isGranting = false;
    }

    /// <summary>Another day has come while he looks on, or the last one is over. Who reads what the last parcel had may go on reading.</summary>
    private void FollowTheDays()
    {
        if (!_isGranting && welcome.DaysOpen != _daysOpen && (welcome.IsRuxPeriodActive || _found.Count == 0)) ShowAgain();
    }

    private void ShowAgain()
    {
        Close();
        if (welcome.IsRuxPeriodActive && !welcome.AreAllRewardsCollected) Dialogs.Queue(new RuxRewardDialog(welcome));
    }

    private void Play()
    {
        Close();
        if (NextLevel.IsNear) NextLevel.Go();
    }

    private void Close() => Dialogs.Close(this);
}
