using System.Collections;
using static Stage.Ui;

/// <summary>The fair from outside: its street, how long the candle still burns, and what can be won.</summary>
/// <param name="isBack">He has only looked at something else in between.</param>
public sealed class GoldenTicketMainDialog(bool isBack = false) : ModalDialog, IHidesHud, IAsks<GoldenTicketMainDialog.Way>, IFollows
{
    private const float UsualWidth = 860, UsualStreet = 236, NarrowStreet = 270;
    private const float SecondsToCount = 1.2f;
    private const int MostLanterns = 6;

    public enum Way
    {
        None = 0,
        Enter = 1,
        Help = 2,

        /// <summary>To his chocolate, in which there may be tickets.</summary>
        Bars = 3,

        /// <summary>To a ticket, for gold.</summary>
        Buy = 4,
    }

    public static GoldenTicketMainDialog Example => new();

    private static GoldenTicketManager? Fair => GoldenTicketManager.Instance;

    /// <summary>The publisher may say only now who else gathers.</summary>
    public object? Facts => Fair.OrNull()?.LeaderboardHelper.HasTalkedToLeaderboard == true;

    private static float Width => MathF.Min(UsualWidth, WideSheet.Width);

    public Element Layout()
    {
        var rush = Fair.OrNull()?.RushHelper.ActiveRush;
        var price = rush == null && GoldenTicketManager.NumTickets == 0 ? Fair.OrNull()?.GoldenTicketCurrencyPrice ?? 0 : 0;
        var enter = rush != null ? Button("green", Say("GoldenTicket_PlayStall", "num", rush.LastLevelBeat + 1), 320, 76)
            : price > 0 ? Button("green", Say("GoldenTicket_Buy"), 320, 76, "coin", LocaleFormatter.formatNumber(price))
            : Button("green", Say("GoldenTicket_Enter"), 320, 76, "golden-ticket", "1");
        if (price == 0) enter.OnEnter(); // who only presses on pays nothing
        var sheet = Dialog("violet", Say("GoldenTicket_Title"),
            Column(16, Space(0, 4).Wide(static () => Width),
                FairStreet.Layout(rush).Turning(static (street, isUpright) =>
                    (street.FixedWidth, street.FixedHeight) = (Width, isUpright ? NarrowStreet : UsualStreet)),
                rush == null ? Space(0, 2) : Text(FairGoal.LimitedTime, TextStyle.Note).Padded(0, 4), Goal(),
                Row(14, [.. Bars(), enter.Named("Enter").Answers(price > 0 ? Way.Buy : Way.Enter, countedAs: price > 0 ? "click_purchase" : "begin")])),
            960)
            .Over(0, 0, Press("round-white", Text("?", TextStyle.Headline), 54).Named("Help").Answers(Way.Help), 14, 14).CanClose(countedAs: "click_close");
        return rush != null ? sheet : sheet.WithPurse(price > 0 ? CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin")
            : CurrencyWidget.Purse<CurrencyWidget>(GoldenTicketManager.CostItem, "golden-ticket"));
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Kingdom = "golden_ticket_manager";
        if (isBack || Fair.OrNull() is not { RushHelper: var rush }) return;
        this.CountAs(Kingdom, "golden_ticket_manager", $"{rush.Token}", $"{rush.Milestone}");
        if (rush.Leg == 3) StatManager.TrackCount("dialog", "motd_v2_both", "view", 1);
    }

    protected override void OnFirstRun()
    {
        GameNotifications.OnRushEnded += OnRushEnded;
        GameNotifications.OnGoldenTicketTimeframeEnded += OnTimeframeEnded;
        GameNotifications.OnGoldenTicketDialogEnableScrim += UpdateFtueScrim;
        JXEngineNotifications.RaiseAudio("GoldenTicketRegionEnter");
        if (Fair.OrNull() is not { } fair) return;
        if (fair.RushHelper.Token > fair.RushHelper.VisibleToken && Object.Find("Lanterns") is { } lanterns)
            StartRoutine(Gather(lanterns, fair.RushHelper.VisibleToken, fair.RushHelper.Token));
        if (Object.Find("Puzzle") is not { } puzzle || fair.PuzzlePieceUnlocksSeen >= fair.RushHelper.Milestone) return;
        fair.PuzzlePieceUnlocksSeen = fair.RushHelper.Milestone;
        StartRoutine(FairPuzzle.Place(puzzle));
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnRushEnded -= OnRushEnded;
        GameNotifications.OnGoldenTicketTimeframeEnded -= OnTimeframeEnded;
        GameNotifications.OnGoldenTicketDialogEnableScrim -= UpdateFtueScrim;
    }

    /// <summary>What the evening is for: the lantern; later its picture, and who has gathered the most.</summary>
    private static Element Goal()
    {
        if (Fair.OrNull() is not { ActiveTimeframe: not null } fair) return Space(0, 10);
        return fair.RushHelper.Leg < 2 ? FairGoal.Lantern(fair) : FairGoal.Picture(fair);
    }

    /// <summary>They come from the street to those that he has.</summary>
    private IEnumerator Gather(SceneObject lanterns, int before, int now)
    {
        yield return Wait.Seconds(.6f);
        StartRoutine(UIHelper.crDoRollup(before, now, SecondsToCount, lanterns.GetBelow<Label>(true)));
        yield return JXDoober.SpawnDoobers(
            RewardFlight.Create(
                Object, Object.Find("Street")!, lanterns, PostLevelWinRewardCellViewModel.Reward.HardCurrency, Math.Min(now - before, MostLanterns)),
            RewardFlight.Pickup("event-lanterns"));
        lanterns.Punch(.2f, .5f);
    }

    private static Element[] Bars() => MarzelBarManager.Instance.OrNull() is { NumMarzelBars: > 0 and var bars } && !GoldenTicketManager.InRegion
        ? [Button("white", Say("GoldenTicket_NoTicketGotoOpenBar_Button"), 300, 64, "icn-marzelbar-001", $"{bars}").Named("Bars").Answers(Way.Bars)] : [];

    private void UpdateFtueScrim(bool enable)
    {
        if (enable) Spotlight.Show(Object.Find("Enter")!);
        else Spotlight.Hide();
    }

    private void OnRushEnded(bool expired, bool declined) => this.Answer(Way.None);

    private void OnTimeframeEnded(ProtoGoldenTicketTimeframe timeframe) => this.Answer(Way.None);
}
