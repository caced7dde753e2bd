/*
 * Lays out the board's scene, fills it with slips and takes the player from one paid order to the
 * next. Building the layout sets _slips, and ShowSlips then empties and refills that row from the
 * manager's OrderInfos whenever orders, stars or machines may have changed. Pay buys an ordinary
 * order and starts TearOff, which drops the slip, redraws the row and goes on to PinUpNext. That
 * one ends in a conversation, a new group of orders or a lesson. Orders of other kinds are not
 * paid here: GoTo leads to where they are.
 */
using System.Collections;
using static OrderBoardProgressManager;
using static Stage.BoxCorner;
using static Stage.Ui;

/// <summary>
/// The order board: up to three slips, each with its price in stars, and the workshop's meter below them. A paid slip is torn off; when all are gone, the next
/// ones are pinned up.
/// </summary>
public sealed class OrderBoardMainDialog(string source) : ModalDialog, IHidesHud, IHasLayout
{
    /// <summary>
    /// Seconds. PinUpNext starts only after a slip has been torn, so it waits just the difference
    /// between the first two, 2.25 - .75 = 1.5.
    /// </summary>
    private const float UntilTorn = .75f, UntilNextSlips = 2.25f, UntilSaid = .6f;

    private static readonly string[] _papers = ["order-cream", "order-blue", "order-rose"];

    private SceneObject _slips = null!;
    /// <summary>
    /// True while TryShowFtue runs. The routine is started on first run and again from PinUpNext,
    /// and a second one ends at once instead of telling two lessons over each other.
    /// </summary>
    private bool _isTeaching;

    public static OrderBoardMainDialog Example => new("");

    private static OrderBoardProgressManager? Board => OrderBoardProgressManager.Instance;

    public Element Layout()
    {
        // Where the workshop makes its name now.
        var region = Board.OrNull() is { IsV2Active: true, CurrentTerritory.regionIcon: { Length: > 0 } sign }
            ? Icon(sign, 44).Over(.9f, .85f, Icon("map-pin", 22))
            : Icon("map-pin", 40);
        // The gadgets button is there only if V2 is active when the layout is made. The names
        // matter: AboutOf finds "Globe" and "Gadgets" by them to point a lesson at the button.
        var tools = Column(12,
            [Press("round-white", Icon("rocket-works-standing", 40), 58).Named("Machines").OnClick(static () => Dialogs.Open(new OrderBoardMachinesDialog())),
                Press("round-white", region, 58).Named("Globe").OnClick(OpenGlobe),
                Press("round-white", Mark("question", 26, TextStyle.Ink), 58).Named("Help").OnClick(OnHelpButton),
                .. Board.OrNull() is { IsV2Active: true }
                    ? (Element[])[Press("round-white", Icon("machine-gear", 40), 58).Named("Gadgets").OnClick(OnCollectionDialogButtonPressed)]
                    : []])
            .Turning(static (box, isUpright) => box.Flow = isUpright ? BoxFlow.Row : BoxFlow.Column);
        return Scene(new SceneShape(Upright: new(840, 860)) { High = new(690, 1040) })
            .Over(new(.5f, .553f), (new(.5f, .553f), 1), (FromMiddle(0, -24), 1), Column(0).Turning(static (place, _) =>
            {
                // This runs again when the scene turns, so the old picture has to go before the
                // one for the new shape is built.
                place.Object.DestroyChildren();
                (SceneShape.IsHighAt(place.Object) ? Icon("order-board-high", 664) : Icon("order-board", 424)).Build(place.Object);
            }))
            .Over(new(.5f, .552f), (new(.5f, .552f), 1), (FromMiddle(0, -22), 1), Row(4).Named("Slips").Do(place => _slips = place)
                .Turning(static (slips, _) => (slips.Flow, slips.Columns) = SceneShape.IsHighAt(slips.Object) ? (BoxFlow.Grid, 2) : (BoxFlow.Row, 1)))
            .Over(new(.5f, .905f), (new(.5f, .905f), 1), (FromMiddle(0, 366), .9f), OrderBoardCxpProgressMeter.Layout())
            .Over(new(.5f, .1f), (new(.5f, .1f), 1), (FromMiddle(0, -462), 1), Ribbon("gold", Say("OB_Title")))
            .Over(new(.868f, .14f), (new(.79f, .14f), 1), (FromMiddle(286, -440), 1), Close().Answers("Close", true))
            .Over(new(.925f, .5f), (new(.5f, 1.03f), 1), (FromMiddle(0, 458), 1), Column(0, tools))
            .WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetSoftCostCurrencyName(), "star", 112));
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        ShowSlips();
        Count("open");
    }

    public override void OnClose()
    {
        base.OnClose();
        Count("back");
    }

    protected override void OnFirstRun()
    {
        // These events are static and outlive the dialog. Each handler added here needs its
        // counterpart in OnDestroyed, or a destroyed dialog would go on being called.
        OrderBoardProgressManager.EventRaiseOrderGroupUpdated += ShowSlips;
        JXEngineNotifications.ResourceChanged += OnResourceChanged;
        JXEngineNotifications.ModalDialogClosed += OnDialogClosed;
        StartRoutine(TryShowFtue());
    }

    protected override void OnDestroyed()
    {
        OrderBoardProgressManager.EventRaiseOrderGroupUpdated -= ShowSlips;
        JXEngineNotifications.ResourceChanged -= OnResourceChanged;
        JXEngineNotifications.ModalDialogClosed -= OnDialogClosed;
    }

    /// <summary>What the board has ordered may have been built meanwhile.</summary>
    private void OnDialogClosed(ModalDialog dialog, string? result)
    {
        if (dialog is not OrderBoardMachinesDialog) return;
        // The row is redrawn first, since building a machine may have completed an order.
        // PinUpNext then looks whether that was the last one.
        ShowSlips();
        StartRoutine(PinUpNext());
    }

    /// <summary>With more stars, more can be paid.</summary>
    private void OnResourceChanged(string inventory, string item, int amount, int delta, string reason)
    {
        // Only a gain redraws the row. Doing it when stars are spent would destroy the slip that
        // TearOff is about to drop.
        if (delta > 0 && item == GameProtoDatabase.GetSoftCostCurrencyName()) ShowSlips();
    }

    private void ShowSlips()
    {
        // Events and routines call this too, and may do so when the row is no longer there.
        if (!_slips.Exists()) return;
        _slips.DestroyChildren();
        // No manager and an empty list end alike, with the words that all is done in place of
        // slips.
        if (Board.OrNull() is not { OrderInfos: { Count: > 0 } orders })
        {
            Text(Say("OB_AllDone"), TextStyle.Figure).Sized(420).Build(_slips);
            return;
        }

        // The paper goes by position and starts over after the last colour: the fourth slip has i
        // = 3, and 3 % 3 = 0 gives cream again.
        for (var i = 0; i < orders.Count; i++) AddSlip(orders[i], _papers[i % _papers.Length]);
    }

    private void AddSlip(OrderInfo order, string paper)
    {
        // SlipOf looks the slip up by this name, so the two must be changed together.
        var slip = new Element("Slip" + order.ProtoOrder.orderID, static box => (box.FixedWidth, box.FixedHeight) = (240, 292));
        if (order.IsOrderComplete)
        {
            slip.Over(.5f, .5f, Icon("order-done", 290)).Over(.5f, .5f, Text(Say("OB_Done"), TextStyle.Figure)).Build(_slips);
            return;
        }

        slip.Over(.5f, .5f, Icon(paper, 290))
            .Over(.5f, .62f,
                Text(Say(order.FlavorText, "name", OrderBoardProgressManager.GetLocMachineName(order.ProtoOrder.orderID ?? "", true))).Sized(190, 64))
            .Over(.8f, .17f, Row(2, Text($"+{order.Experience}", TextStyle.Note.Sized(17)), Icon("workshop-level", 24)).Named("Worth"));
        if (order.IsOrdinaryTask)
        {
            slip.Over(.5f, .34f, Icon(order.ProtoOrder.orderIcon ?? "", 98));
            // An ordinary order needs at least one socket id, as the first one names the portrait.
            // If the atlas has no such picture, the slip goes without.
            var portrait = "rival-" + order.SocketIds[0]; // of who has pinned it up
            if (PictureAtlas.Look(portrait) != null) slip.Over(.2f, .2f, Icon(portrait, 62));
            // This chooses only the colour. A white button can still be pressed, and Buy decides
            // in Pay. Without a currency inventory the count is null, the comparison is false and
            // the button is white.
            var canPay = InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) >= order.Cost;
            // Declared before it is built because the click handler captures the variable, not its
            // value. By the time anyone can press the button, Build has filled it in.
            SceneObject built = null!;
            built = slip.Over(.5f, .84f,
                Button(canPay ? "amber" : "white", "", 116, 48, "star", LocaleFormatter.formatNumber(order.Cost)).Named("Pay").OnClick(() => Pay(order, built)))
                .Build(_slips);
            return;
        }

        // What remains are orders done elsewhere. The chip shows the price of the next spot, or 0
        // if there is none, and the button leads there instead of paying.
        slip.Over(.5f, .35f, OrderBoardMachinePicture.Of(order.ProtoOrder, 112))
            .Over(.74f, .46f, Chip("white", LocaleFormatter.formatNumber(order.NextSpot?.costAmount ?? 0), "star"))
            .Over(.5f, .84f, Button("amber", Say("OB_GoThere"), 130, 48).Named("Go").OnClick(() => GoTo(order))).Build(_slips);
    }

    /// <summary>Who hasn't got enough is led to where stars are.</summary>
    private void Pay(OrderInfo order, SceneObject slip)
    {
        // A paid slip hangs on for a moment before it falls. Pressing it again then must not buy a
        // completed order twice.
        if (Board.OrNull() is not { } board || order.IsOrderComplete) return;
        if (!board.Buy(order))
        {
            Dialogs.Close(this);
            if (GlobalHelper.IsInRoomState()) NextLevel.Go();
            return;
        }

        JXEngineNotifications.RaiseAudio("OrderPaid");
        board.StartRoutine(OrderBoardProgressManager.DelayedRaiseCXP(OrderBoardProgressManager.UntilMeter));
        StartRoutine(TearOff(order, slip));
    }

    private IEnumerator TearOff(OrderInfo order, SceneObject slip)
    {
        // Other purses may be on the screen, so only the one within this dialog is taken. If there
        // is none, no stars fly, but the slip is torn off all the same.
        var purse = World.All<CurrencyWidget>().Find(widget => widget.Object.IsBelow(Object));
        if (purse.Exists())
        {
            // The callback can come more than once, and landed++ == 0 holds only the first time,
            // so the meter gets a single flight.
            var landed = 0;
            // The flight to the meter may start after ShowSlips has destroyed the slip, so an
            // empty object keeps its position.
            var place = Object.AddChild("Paid"); // where the slip was
            place.Position = slip.Position;
            StartRoutine(
                JXDoober.SpawnDoobers(
                    RewardFlight.Create(Object, purse.Object, slip, PostLevelWinRewardCellViewModel.Reward.SoftCurrency, order.Cost),
                    null,
                    () =>
                    {
                        // Whoever has closed the board meanwhile: the stars still fly, over the room.
                        if (landed++ == 0 && this.Exists()) StartRoutine(OrderBoardCxpProgressMeter.FlyTo(Object, place));
                    }));
        }

        yield return Wait.Seconds(UntilTorn);
        // The row may have been redrawn during the wait, which destroys this slip, hence both
        // checks. The turn is not waited for, so it runs alongside the fall, and both take half a
        // second.
        if (slip.Exists()) slip.TurnTo(-24, .5f).With(Ease.InQuad);
        if (slip.Exists()) yield return slip.MoveTo(slip.LocalPosition + new Vector3(30, -420, 0), .5f).With(Ease.InQuad);
        // The paid order now gets its "done" slip. This comes before PinUpNext, which may replace
        // the whole group.
        ShowSlips();
        yield return PinUpNext();
    }

    /// <summary>When the last slip is gone, others come; before that, somebody may have something to say.</summary>
    private IEnumerator PinUpNext()
    {
        if (Board.OrNull() is not { } board || board.IsGrantingReward || board.NextChest != null) yield break; // the chest comes, and the board closes
        if (board.IsEligibleForConvo)
        {
            Talk();
            yield break;
        }

        // Only a finished group is replaced. While orders are left, the routine goes straight on
        // to the lessons.
        if (board.AreAllOrdersComplete)
        {
            yield return Wait.Seconds(UntilNextSlips - UntilTorn);
            board.UpdateCurrentGroup();
            // Asked a second time because the new group may bring a conversation that the old one
            // didn't have.
            if (board.IsEligibleForConvo)
            {
                Talk();
                yield break;
            }
        }

        yield return TryShowFtue();
    }

    /// <summary>One thing at a time: the next one when he comes back, or has paid for another order.</summary>
    private IEnumerator TryShowFtue()
    {
        if (_isTeaching) yield break;
        _isTeaching = true;
        yield return Wait.Seconds(UntilSaid);
        yield return Wait.Until(static () => !FTUEManager.AnyFTUEActive); // he has been led here, and is still spoken to
        // Takes the first step, in the order of the enum's values, that the board allows and that
        // has something to point at. With no open ordinary order, for example, basic is passed
        // over without being marked as seen, and can still come later. The cast to a nullable
        // makes FirstOrDefault give null when nothing fits; otherwise it would give the enum's
        // zero value, which looks like a real step.
        if (Board.OrNull() is { NextChest: null } board
            && Enum.GetValues<FTUE_States>()
                .Where(step => board.CanSeeFTUE(step) && AboutOf(step).Exists())
                .Select(static step => (FTUE_States?)step)
                .FirstOrDefault() is { } next)
            yield return SheetLesson.Tell(
                Object, () => AboutOf(next),
                next == FTUE_States.cta_collection_dialog ? Say("OB_FTUE12A", "playerName", PlayerNames.Own) : Say("OB_Lesson_" + next),
                () => board.MarkFTUESeen(next));
        _isTeaching = false;
    }

    /// <summary>Null for what is said on other sheets.</summary>
    private SceneObject? AboutOf(FTUE_States step) => step switch
    {
        FTUE_States.basic => SlipOf(static order => order.IsOrdinaryTask),
        FTUE_States.starSink => Object.Find("Level")?.Parent,
        FTUE_States.globe => Object.Find("Globe"),
        FTUE_States.machine => SlipOf(static order => order.IsMachineTask),
        FTUE_States.maintenance => SlipOf(static order => order.IsMaintenanceTask),
        FTUE_States.cta_collection_dialog => Board.OrNull() is { HasSeenV2MOTD: true } ? Object.Find("Gadgets") : null, // the news comes first
        _ => null,
    };

    /// <summary>
    /// The first order of that kind that isn't complete, or null if there is none. A completed
    /// order's slip has no price or button for a lesson to speak of.
    /// </summary>
    private SceneObject? SlipOf(Predicate<OrderInfo> kind) =>
        Board.OrNull()?.OrderInfos.Find(order => !order.IsOrderComplete && kind(order)) is { } order ? _slips.Child("Slip" + order.ProtoOrder.orderID) : null;

    private void Talk()
    {
        // Board is taken to exist here: PinUpNext has checked it just before calling.
        Board!.CheckAndTriggerConversation();
        Dialogs.Close(this);
    }

    /// <summary>To the machines' corner, or through the house to what is broken.</summary>
    private void GoTo(OrderInfo order)
    {
        OrderBoardProgressManager.Count("candystation_ui", "", "click_lets_go", "orderboard_ui");
        // The machines open over this dialog, which stays. When they close, OnDialogClosed redraws
        // the slips.
        if (!order.IsMaintenanceTask)
        {
            Dialogs.Open(new OrderBoardMachinesDialog());
            return;
        }

        // Only a spot with a room can be shown. Without one the dialog just closes.
        if (order.NextSpot is { ProtoSocketZone: { } room } spot) HouseWays.Do(room.id, MarzelTasksManager.Instance!.FocusOnSocketForTask(spot));
        Dialogs.Close(this);
    }

    private void OnCollectionDialogButtonPressed()
    {
        Count("click_collection");
        Dialogs.Open(new OrderBoardCollectionsDialog());
    }

    private static void OpenGlobe()
    {
        OrderBoardProgressManager.Count("world_map", "candystation_ui", "");
        Dialogs.Open(new GlobeDialog());
    }

    private void OnHelpButton()
    {
        if (Board.OrNull() is { IsV2Active: true }) Count("click_help");
        OrderBoardProgressManager.ShowEventInfoDialog();
    }

    /// <summary>
    /// The source is whatever the opener passed in, so these counts can be told apart by where the
    /// board was opened from.
    /// </summary>
    private void Count(string what) => OrderBoardProgressManager.Count("candystation_ui", source, what);
}
