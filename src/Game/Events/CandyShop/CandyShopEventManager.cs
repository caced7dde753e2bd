/*
 * Ties the sweets event to the game around it: gives the base class its settings, statistics names
 * and schedule, builds the dialogs and puts the sweets at stake into words. The numbers come from
 * EventContext, which keeps the wallet and the goods. After sweets are added, the context raises
 * the static event here, so an open shop dialog can redraw without the context knowing of it.
 * Initialize hangs the watch-to-earn component on the context, and OnPause has the context plan
 * its reminders while the event is active.
 */
using static Stage.Ui;

/// <summary>Strawick's stall: sweets from new levels buy things that are soon sold out.</summary>
public sealed class CandyShopEventManager : GiftEventKind<CandyShopContext, CandyShop_ActiveState>, IEventAtHome
{
    /// <summary>There are so many sweets in the jar now.</summary>
    public static event Action<int>? EventItemAmountAdded;
    public static void RaiseEventItemAmountAdded(int total) => EventItemAmountAdded.Tell(total);

    public override string EventTypeId => "CandyShop";
    public override string StatId => "candyman_shop";
    public override string DlcLevelUnlockSettingId => "candyshop_event_master_dlc_level_lock";
    protected override string ScheduleId => "CandyShopInstanceScheduler";
    protected override EventSettingIds SettingIds =>
        new("candy_shop_active_instance_id", "candy_shop_override_start_time", "candy_shop_override_duration", "candy_shop_override_level_lock");
    protected override string DesperateBuyStat => "desperate_buy_postgame_candyshop";
    /// <summary>
    /// Looked up by the same try as the DesperateBuy words in GetWords, so the amount and the text
    /// agree.
    /// </summary>
    public override int AmountAtStake => EventContext.GetCandyToWinByAttempt(TryOf(EventMoment.DesperateBuy));
    protected override string EventOverDialogTimeSettingId => "candy_shop_override_event_over_dialog_time";

    protected override string HudStat => "candyman_hud";

    public override void CountView() => StatManager.TrackCount("ui_nav", "map", HudStat, "view", "", GameProgressManager.GetLastUnlockedLevelName(), 1);

    /// <summary>What isn't sold out, whether he has the sweets for it or not.</summary>
    (string Icon, string Number, string Words)? IEventAtHome.Stock =>
        IsActiveForMe && EventContext.GetAllRewards().Count(card => EventContext.StateOf(card) == RewardState.Available) is > 0 and var left
            ? ("", LocaleFormatter.formatNumber(left), QLoc.T2("Dialogs", "CandyShop_Left", "num", left)) : null;

    protected override bool HasEndDialog => true;

    public override void Initialize()
    {
        base.Initialize();
        // The context keeps the component, and its TimerWatchToEarn property casts it back to this
        // type; a component of another type would read as null there.
        EventContext.WatchToEarn = Object.Add<CandyShop_TimerWatchToEarn>();
    }

    protected override void OnPause(bool isPaused)
    {
        // Only on the way out: RemindOfGoods counts from the time it is called, so each pause
        // plans the times anew and passes 0 for what no longer holds.
        if (isPaused && GetState() is CandyShop_ActiveState) EventContext.RemindOfGoods();
    }

    public override string GetWords(EventMoment moment)
    {
        var attempt = TryOf(moment);
        // Leaving names both amounts only if the next try brings less. With 30 now and 10 next,
        // Quit tells both; with 10 and 10 its guard fails and it gets the DesperateBuy words.
        var (now, next) = (EventContext.GetCandyToWinByAttempt(attempt), EventContext.GetCandyToWinByAttempt(attempt + 1));
        return moment switch
        {
            EventMoment.PreLevel => QLoc.T2("Dialogs", "CandyShop_NextTry", "num", now),
            EventMoment.Quit when next < now => QLoc.T2("Dialogs", "CandyShop_Quit", "num", now, "next", next),
            _ => QLoc.T2("Dialogs", "CandyShop_DesperateBuy", "num", now),
        };
    }

    /// <summary>
    /// Tries 1 to 3 are named one by one; the amount of the fourth stands for the later ones.
    /// </summary>
    public override string GetInfo(int number) => QLoc.T2(
        "Dialogs", $"CandyShop_Info{number}", "num", EventContext.GetCandyToWinByAttempt(1), "second", EventContext.GetCandyToWinByAttempt(2),
        "third", EventContext.GetCandyToWinByAttempt(3), "later", EventContext.GetCandyToWinByAttempt(4));

    public override ModalDialog MakeEndDialog() => new EventEndDialog(Look ?? new(), "CandyShop_End_Title", "CandyShop_End_Body",
        Column(6, Icon("stall-sweets", 90),
            EventContext.CandyWalletCount > 0 ? Text(QLoc.T2("Dialogs", "CandyShop_Wallet", "num", EventContext.CandyWalletCount)) : Space(0)));

    protected override void TrackInfo(string what) => StatManager.TrackCount(
        "dialog", "candyman_shop", what == "view" ? "info_autopop" : "info_shop", what, EventContext.CurrentEventId, $"{StatManager.GetMaxLevelReached()}", 1);

    protected override Element MakeInfoScene() => StallView.Layout(EventInfoDialog.SceneWidth, EventInfoDialog.SceneHeight, "cheer", 3);

    protected override ModalDialog MakeMainDialog() => new CandyShopMainDialog(EventContext);
}
