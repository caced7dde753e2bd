/*
 * Shows the goods, the jar and Strawick's lessons, and takes a purchase from the click to the last
 * lesson. Layout builds the frame and keeps hold of the parts that change; OnFirstRun then marks
 * the visit and calls Refresh, which rebuilds the cards from the context. A click goes through Buy
 * to the Sell routine, which sells first and then lets the things fly, while _isBuying keeps Tick
 * from redrawing. OnDestroyed ends the subscriptions, logs what was left and lets the context
 * close a stall with nothing more to sell.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>
/// What Strawick sells for sweets. A click on a thing buys it, and it flies to where it is counted. On the first visit he explains himself: whoever has learnt
/// it by buying something needs no more of that.
/// </summary>
public sealed class CandyShopMainDialog(CandyShopContext stall) : ModalDialog, IHidesHud, IFollows, IHardwareBackButtonHandler
{
    private const float SceneWidth = 390;
    private const float SceneHeight = 470;
    private const float GoodsWidth = 504;
    private const int LastLesson = 4;
    private const int BuyingLesson = 3;

    /// <summary>
    /// Three cards with two gaps of 12 take 3 * 156 + 24 = 492 of the 504 in GoodsWidth; two rows
    /// with their gap are 272 high.
    /// </summary>
    private static readonly Vector2 _card = new(156, 130);

    /// <summary>
    /// The time labels of the cards now on show. Refresh empties it, because the labels go with
    /// their cards.
    /// </summary>
    private readonly List<(RewardCard Card, Label Time)> _timers = [];
    private SceneObject _goods = null!;
    private SceneObject _jar = null!;
    private SceneObject _words = null!;
    private SceneObject _says = null!;
    private SceneObject _bell = null!;
    /// <summary>
    /// Asked once in Layout, so that the button's words and what Play does can't differ.
    /// </summary>
    private bool _leadsToLevel;
    /// <summary>
    /// True while bought things fly. It stops a second purchase, keeps Tick from destroying the
    /// card they fly from, and keeps Facts set even if the event's time runs out meanwhile.
    /// </summary>
    private bool _isBuying;

    /// <summary>From 1; 0 when nothing is explained.</summary>
    private int _lesson;

    private bool _plays;

    public static CandyShopMainDialog Example => new(CandyShopContext.Example);

    /// <summary>Its goods follow by themselves.</summary>
    public object? Facts => stall.SecondsLeft > 0 || _isBuying ? stall : null;

    public Element Layout()
    {
        _leadsToLevel = GlobalHelper.IsInRoomState(true);
        var view = StallView.Layout(SceneWidth, SceneHeight, "wave", StallView.FillOf(stall.CandyWalletCount))
            .Do(built => _bell = built.Find("stall-bell")!)
            .WithTimer(stall)
            .InFront(.5f, 0, Column(0).Named("Says").Do(says => _says = says), 0, 86);
        var right = Column(10, Space(0, 2),
            Row(14, Icon(StallView.JarFor(stall.CandyWalletCount), 62).Do(jar => _jar = jar), Text("", TextStyle.Headline.Sized(25)).Named("Wallet")),
            Column(0).Named("Goods").Do(goods => _goods = goods).Sized(GoodsWidth, 2 * _card.Y + 12),
            Text("", TextStyle.Note).Do(words => _words = words).Sized(GoodsWidth, 44),
            Button("green", _leadsToLevel ? NextLevel.PlayText : Say("OK"), 240, 64).Named("Play").OnEnter().OnClick(Play));
        return Dialog("rose", Say("CandyShop_Title"), Column(0, Space(0, 22), Halves(34, view, right)), 1030)
            .CanClose()
            .WithHelp(Explain)
            .Add<ChangeMusicZoneID>(static music => (music.MusicZoneID, music.OnlyAtHome) = ("fair", true));
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = _lesson == 0;

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.PeriodicUpdate1sec += Tick;
        CandyShopEventManager.EventItemAmountAdded += OnCandyAdded;
        // The first visit starts the clock of the timed goods. It also marks today as seen, so the
        // active state no longer offers the shop as news today.
        stall.LookAtGoods();
        Track("view");
        Refresh();
        // Without something he can afford there are no lessons: the third can't be clicked away
        // and waits for a purchase.
        if (stall is not { HasSeenDialogFtue: false, HasPurchasedFtueReward: false } || stall.GetRedeemableRewards() == 0) return;
        StatManager.TrackCount("dialog", "candyman_shop", "ftue", "start", "", $"{StatManager.GetMaxLevelReached()}", 1);
        Teach(1);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        JXEngineNotifications.PeriodicUpdate1sec -= Tick;
        CandyShopEventManager.EventItemAmountAdded -= OnCandyAdded;
        Track("close");
        if (!_plays) StatManager.TrackCount("ui_nav", "candy_shop_event", "click_close", 1);
        // Logged before the stall may be closed, so the numbers show it as he left it.
        stall.LogStats();
        stall.CheckIfEventShouldExpire();
    }

    private void OnCandyAdded(int total) => Refresh();

    private void Refresh()
    {
        _jar.GetBelow<PictureWidget>(true)!.PictureName = StallView.JarFor(stall.CandyWalletCount);
        _jar.Parent!.Find("Wallet")!.GetBelow<Label>(true)!.Text = Say("CandyShop_Wallet", "num", stall.CandyWalletCount);
        _words.GetBelow<Label>(true)!.Text = (stall.GetRedeemableRewards() > 0 ? Say("SubText1") + "\n" : "") + Say("SubText2");
        _timers.Clear();
        _goods.DestroyChildren();
        Grid(3, 12, [.. stall.GetAllRewards().Select(Card)]).Build(_goods);
        // Fills in the times at once, or the new labels would stay empty until the next second.
        Tick();
    }

    private Element Card(RewardCard card)
    {
        var state = stall.StateOf(card);
        var size = card.Rewards.Count == 1 ? 54 : 40;
        var things = Row(8,
            [.. card.Rewards.Select(thing =>
                Row(4, RewardCards.Picture(thing, size), RewardCards.Amount(GameRewardManager.GetRewardAmountText(thing), size)))])
            .Named("Things");
        var isSold = state == RewardState.Available;
        var timer = isSold && card.IsTimed ? Chip("blue", "", "", 25).Do(time => _timers.Add((card, time.GetBelow<Label>(true)!))) : Space(0);
        var shown = Frame(isSold ? "row" : "well", 8, 4, Column(0,
            isSold ? Row(0, Chip("white", Say("CandyShop_Left", "num", stall.LeftOf(card)), "", 25), Spring(), timer).Sized(_card.X - 20, 25) : Space(0, 25),
            things, Space(0, 26))
            .Sized(_card.X - 16, _card.Y - 8));
        // Returned before AsButton, so what is sold out or packed away has no price and can't be
        // clicked.
        if (!isSold)
            return shown.Over(.5f, .46f,
                Icon("sold-out", 88)
                    .Over(.5f, .62f, Text(Say(state == RewardState.SoldOut ? "CandyShop_SoldOut" : "CandyShop_Gone"), TextStyle.Figure.Sized(17))));
        shown = shown.Over(.5f, 1,
            Icon(stall.CanBuy(card) ? "price-tag-bright" : "price-tag", 38)
                .Over(.56f, .5f, Row(4, Icon("stall-sweet", 24), Text($"{card.CandyRequired}", TextStyle.Figure.Sized(19)))),
            0, -16);
        return shown.AsButton().Named(card.Id).Do(built => built.Get<Button>()!.Clicked += () => Buy(card, built));
    }

    private void Tick()
    {
        foreach (var (card, time) in _timers)
            if (stall.SecondsLeftOf(card) is > 0 and var seconds) time.Text = EventTimer.InShort(seconds);
            else if (!_isBuying)
            {
                // Refresh clears the list this loop runs over, so the loop must end right after
                // it. The expired card comes back without a timer, so the Tick inside Refresh
                // doesn't start this again for it.
                Refresh();
                return;
            }
    }

    private void Buy(RewardCard card, SceneObject place)
    {
        if (_isBuying) return;
        if (!Packages.IsOnline) JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
        else if (stall.CandyWalletCount < card.CandyRequired) Dialogs.OpenOnce(new CandyShopNotEnoughCandyDialog(stall));
        else StartRoutine(Sell(card, place));
    }

    private IEnumerator Sell(RewardCard card, SceneObject place)
    {
        // The context checks once more, as time may have run out since the card was drawn. On a
        // refusal nothing rings or flies.
        if (!stall.Buy(card)) yield break;
        _isBuying = true;
        if (_lesson > 0) Teach(0);
        JXEngineNotifications.RaiseAudio("StallBell");
        _bell.Punch(.25f, .5f);
        JXEngineNotifications.RaiseAudio("candyjar_shake");
        _jar.Punch(.2f, .4f);
        // The flight starts from the pictures on the old card, so Refresh, which destroys it, has
        // to wait until afterwards.
        yield return RewardFlights.FlyFromOpenSheet(Object, card.Rewards, [.. place.Find("Things")!.Children]);
        _isBuying = false;
        Refresh();
        // Asks only whether the last lesson was clicked through. Until then a purchase leads to
        // it, even if no lesson was running.
        if (!stall.HasSeenDialogFtue) Teach(LastLesson);
    }

    /// <summary>The next thing to know, in Strawick's stead. The third waits for a purchase.</summary>
    private void Teach(int lesson)
    {
        _lesson = lesson;
        _says.DestroyChildren();
        if (lesson == 0) return;
        Speech(Say($"CandyShop_FTUE{lesson}"), 300).AsButton().Named("Lesson").OnClick(GoOn).Build(_says);
        // Points out the dearest thing he can afford: with 50 sweets and prices of 20, 40 and 60,
        // the one for 40.
        if (lesson == BuyingLesson && stall.GetAllRewards().Where(stall.CanBuy).MaxBy(static card => card.CandyRequired) is { } card)
            _goods.Find(card.Id)?.Punch(.12f, .8f);
    }

    private void GoOn()
    {
        if (_lesson == BuyingLesson) return;
        StatManager.TrackCount("dialog", "candyman_shop", "ftue", "tap_to_continue", "", $"{StatManager.GetMaxLevelReached()}", 1);
        if (_lesson == LastLesson) stall.MarkSeenDialogFtue();
        // Clicks lead from 1 to 2 to 3 and stop there; the purchase brings 4, and a click on that
        // saves the lesson as learnt and ends with 0.
        Teach(_lesson == LastLesson ? 0 : _lesson + 1);
    }

    private void Play()
    {
        // Set before leaving, because OnDestroyed would otherwise log a click on close.
        _plays = true;
        Track("click_play");
        Leave();
        if (_leadsToLevel) NextLevel.Go();
    }

    private void Explain()
    {
        StatManager.TrackCount("dialog", "candyman_shop", "info_icon", "click", "candyman_shop", $"{StatManager.GetMaxLevelReached()}", 1);
        if (stall.manager.OrNull() is CandyShopEventManager kind) kind.ShowEventInfoDialog();
    }

    private void Leave() => Dialogs.Close(this);

    private static void Track(string phylum) =>
        StatManager.TrackCount("dialog", "candyman_shop", phylum, phylum, "candyman_shop", $"{StatManager.GetMaxLevelReached()}", 1);
}
