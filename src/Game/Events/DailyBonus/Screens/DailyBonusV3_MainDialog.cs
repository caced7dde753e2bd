/*
 * Shows one of four states that the manager reports: a broken run that can be revived, a chest
 * that waits, one that fills again, or one that is done. Open starts FlyRewards, which claims and
 * rebuilds this same sheet, and goes on to the painting if a piece was found. Reviving, giving up
 * the run or a new day go through ShowAgain instead, which closes this sheet and queues a new one,
 * since _day is fixed for its lifetime. While _isGranting is set, neither path can be started
 * again.
 */
using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>
/// Seven mornings with a chest each. Today's can be opened here; a run that was broken can go on. The first time it says where the chests come from.
/// </summary>
/// <param name="opensChest">A missed chest was fetched in, and opens by itself.</param>
public sealed class DailyBonusV3_MainDialog(DailyBonusManagerV3 doorstep, bool isFirst = false, bool opensChest = false)
    : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    /// <summary>
    /// An empty space of the same width stands on the other side of the buttons and keeps them in
    /// the middle. Upright, the row becomes a column and that space is switched off.
    /// </summary>
    private const float PaintingWidth = 280;
    private const int DaysInNarrowRow = 4;
    private const int LastSeconds = 10;
    private const float LookAtChest = .8f;

    private IReadOnlyList<GameReward> _found = [];

    /// <summary>
    /// Read once, as the sheet is made. When the manager's day moves on, this one is out of date
    /// and has to be replaced, not laid out again.
    /// </summary>
    private readonly int _day = doorstep.GetCurrentDay();
    private bool _isGranting;

    /// <summary>A piece of the painting was in the chest. It is shown on a sheet of its own.</summary>
    private bool _hasNewPiece;

    public static DailyBonusV3_MainDialog Example => new(DailyBonusManagerV3.Instance.OrNull() ?? new());

    /// <summary>
    /// While a revive is offered no chest counts as waiting, even if today's could be claimed: the
    /// question of the broken run comes first.
    /// </summary>
    private bool IsChestWaiting => !doorstep.isEligibleForRevive && doorstep.EligibleForRewardClaim(_day);

    /// <summary>It is open, and will be full again today.</summary>
    private bool IsFilling => doorstep.IsInFillingState(_day);

    /// <summary>With missed mornings, the day after the last chest.</summary>
    private int CurrentDay => Math.Min(_day, doorstep.LastDayStreakWasIncreased + 1);

    public Element Layout() => Dialog("rose", Say("DailyBonus_Title"), Column(14, Space(0, 10),
            WideSheet.Painting(226, (width, height) => Doorstep.View(width, height, .5f, Inhabit))
                .InFront(.5f, 1, IsChestWaiting ? Space(0) : EventTimer.Layout(Next), 0, -2),
            Space(0, 1),
            _found.Count > 0
                ? Doorstep.Found(_found)
                : Text(
                    doorstep.isEligibleForRevive ? Say("Streakcopyquestion", "x", CurrentDay + 1)
                        : IsChestWaiting ? Say(isFirst ? "DailyBonus_Story" : Doorstep.Greeting)
                        : IsFilling ? Say("Info_center", "time", DailyBonusManagerV3.GetRewardReCollectionInterval / JXTime.SECONDS_IN_A_HOUR)
                        : Say("DailyBonus_Opened"),
                    TextStyle.Lead)
                    .Named("Words"),
            WideSheet.Cards(10, DaysInNarrowRow, [.. Enumerable.Range(0, DailyBonusManagerV3.DAYS_IN_A_WEEK).Select(Day)]),
            Space(0, 2),
            Row(18, Painting(), Buttons(),
                doorstep.isEligibleForRevive ? Space(0) : Space(PaintingWidth).Turning(static (box, isUpright) => box.IsEnabled = !isUpright))
                .Turning(static (row, isUpright) => (row.Flow, row.Gap) = isUpright ? (BoxFlow.Column, 12) : (BoxFlow.Row, 18))), 1000)
        .CanClose().WithHelp(Explain);

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (_isGranting) flags.CloseDialogInEngine = false;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        DailyBonusManagerV3.EventNewDayStarted += ShowAgain;
        JXEngineNotifications.PeriodicUpdate1sec += OpenBeforeItIsGone;
        Track("view");
        if (doorstep.isEligibleForRevive) Track("revive_view");
        if (opensChest && IsChestWaiting) CallLater(LookAtChest, Open);
    }

    /// <summary>
    /// Both events are static and would go on calling a sheet that is gone, so each subscription
    /// from OnFirstRun is taken back here.
    /// </summary>
    protected override void OnDestroyed()
    {
        DailyBonusManagerV3.EventNewDayStarted -= ShowAgain;
        JXEngineNotifications.PeriodicUpdate1sec -= OpenBeforeItIsGone;
        base.OnDestroyed();
    }

    /// <summary>
    /// Days count from 0, so tomorrow's number is CurrentDay + 2: on day 2, the third, it says 4.
    /// On day 6 that would be 8, which no week has, and the other text is taken.
    /// </summary>
    private string Next() =>
        IsFilling ? Say("Event_WatchAgain", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(doorstep.GetSecondsUntilNextReclaim))
            : Say(
                CurrentDay < 6 ? "Nextdayinfo" : "Nextdayinfo2", "x", CurrentDay + 2, "timer",
                LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(doorstep.GetSecondsUntilNextDay));

    private void Inhabit(SceneObject scene)
    {
        EventView.Figure(scene, "marzel", 470, 690, 230, _found.Count > 0 ? "cheer" : IsChestWaiting ? "wave" : "idle");
        EventView.Figure(scene, "quince", 810, 680, 120);
        Doorstep.Put(scene, CurrentDay, doorstep.isEligibleForRevive ? "-missed" : IsChestWaiting ? "" : "-open").Name = "Chest";
    }

    /// <summary>
    /// With the last chest on day 2, today day 4 and a revive on offer, CurrentDay is min(4, 3) =
    /// 3: days 0 to 2 are stamped, and 3 is the missed one. CurrentDay is never above _day, so
    /// today's own chest needs the second condition to get its stamp.
    /// </summary>
    private Element Day(int day)
    {
        var (hasIt, isNext, isMissed) = (day < CurrentDay || day == _day && !IsChestWaiting && !doorstep.isEligibleForRevive, day == CurrentDay,
            day == CurrentDay && doorstep.isEligibleForRevive);
        var card = Doorstep.Day(day, Say("Day_number", "1", day + 1), hasIt, isNext, isMissed);
        return day == DailyBonusManagerV3.DAYS_IN_A_WEEK - 1 && !hasIt ? card.Over(.86f, .84f, Icon("painting", 38)) : card;
    }

    /// <summary>For which the chests are opened: so much of it is there, and that comes with the whole one.</summary>
    private Element Painting()
    {
        var (number, pieces) = (doorstep.PaintingNumber, doorstep.PaintingPiecesCollected);
        // With no piece of the new painting yet, the one before it can still be shown, whole.
        if (pieces == 0 && doorstep.LoadPreviousPainting) (number, pieces) = (number - 1, DailyBonusManagerV3.MaxPaintingPieces);
        // The new piece is held back here, as the painting's own sheet adds it: if the chest
        // brought the third, two are seen.
        if (_hasNewPiece) pieces--;
        var painting = Doorstep.Painting(number, pieces, 76);
        return doorstep.isEligibleForRevive ? painting : Row(12, painting, pieces == DailyBonusManagerV3.MaxPaintingPieces ? Space(0)
            : Row(10, Mark("arrow-right", 18, TextStyle.SoftInk), RewardCards.Row(DailyBonusManagerV3.FinalRewardList, 36, 10))).Sized(PaintingWidth, 80);
    }

    private Element Buttons()
    {
        if (doorstep.isEligibleForRevive)
            return Row(18, Button("white", Say("DailyBonus_Revive_Keep"), 210, 68).Named("Leave").OnClick(Leave),
                doorstep.IsEligibleForW2eInRevive ? Button("blue", Say("DailyBonus_Revive"), 230, 68, "film").Named("Watch").OnClick(Watch) : Space(0),
                Button("green", Say("DailyBonus_Revive"), 260, 72)
                    .Over(1, 0, Price(doorstep.GetCurrentReviveCoinCost.ToString(CultureInfo.InvariantCulture)), -18, 2)
                    .Named("Revive")
                    .OnClick(Revive));
        return IsChestWaiting
            ? Button("green", Say("DailyBonus_Open"), 260, 72).Named("Open").OnEnter().OnClick(Open)
            : Button("green", Say("OK"), 220, 72).Named("Done").OnEnter().OnClick(Close);
    }

    private void Open()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        _isGranting = true;
        JXEngineNotifications.RaiseAudio("chest_open");
        Track("chest_click");
        StartRoutine(FlyRewards());
    }

    /// <summary>He stands before the chest while its day ends, or while it fills.</summary>
    private void OpenBeforeItIsGone()
    {
        // A "Done" button beside a waiting chest means that the chest has filled since this was
        // laid out, so the sheet is replaced.
        if (IsChestWaiting && Object.Find("Done").Exists())
        {
            ShowAgain();
            return;
        }

        // True on several ticks in a row, but _isGranting lets Open through only once.
        if (Packages.IsOnline && IsChestWaiting && doorstep.GetSecondsUntilNextDay <= LastSeconds) Open();
    }

    /// <summary>All is the player's at once. It flies from below the chest, and stands there until he goes.</summary>
    private IEnumerator FlyRewards()
    {
        // Counted before the claim, which may add a piece; only the comparison afterwards tells
        // whether this chest held one.
        var pieces = doorstep.PaintingPiecesCollected;
        _found = doorstep.ClaimCurrentDay();
        _hasNewPiece = doorstep.PaintingPiecesCollected > pieces;
        Object.DestroyChildren();
        Layout().Build(Object);
        yield return Doorstep.Fly(Object, _found);
        _isGranting = false;
        if (!_hasNewPiece) yield break;
        Close();
        doorstep.ShowPainting();
    }

    private void Revive()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        Track("revive_click");
        // Once paid, the new sheet opens the chest by itself.
        if (doorstep.HandleReviveCoinPurchase()) ShowAgain(true);
        else Close(); // it comes back behind the shop
    }

    private void Watch()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        _isGranting = true;
        Track("revive_click_w2e");
        doorstep.WatchToRevive(isEarned =>
        {
            // Cleared before ShowAgain, which does nothing while it is set.
            _isGranting = false;
            if (isEarned || doorstep.GetCurrentDay() != _day) ShowAgain(isEarned); // who left it early still has the choice that he had
        });
    }

    private void Leave()
    {
        if (_isGranting || !GameHelper.GenericOnlineCheck()) return;
        Track("revive_cancel");
        doorstep.HandleReviveCancel();
        ShowAgain();
    }

    private void ShowAgain() => ShowAgain(false);

    private void ShowAgain(bool opensChest)
    {
        // The clip may end when this sheet is already gone. The manager's data are renewed before
        // the new sheet is made, because that one reads its day at once.
        if (!this.Exists() || _isGranting) return;
        Close();
        doorstep.CheckAndSetNeededData();
        Dialogs.Queue(new DailyBonusV3_MainDialog(doorstep, opensChest: opensChest));
    }

    private void Explain()
    {
        if (_isGranting) return;
        Close();
        Dialogs.Open(new DailyBonusV3_InfoDialog());
    }

    private void Close() => Dialogs.Close(this);

    private void Track(string what) => StatManager.TrackCount("dialog", "daily_login_v3", $"{_day + 1}", what, 1);
}
