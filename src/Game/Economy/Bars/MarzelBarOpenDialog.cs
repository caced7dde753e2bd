/*
 * Leads the player through his bars one by one. ShowNextBar picks a bar and plays its coming,
 * ClickOpen has the manager grant the loot and shows it, and ClickToCollect sends it flying;
 * CollectPrize then begins again or closes. _state lets a bar be opened once, and _canCollect lets
 * its prizes be collected once. The loot is owned from the moment of opening, so the purses are
 * set back to their old amounts and catch up as the flights land.
 */
using System.Collections;
using Reward = PostLevelWinRewardCellViewModel.Reward;

/// <summary>
/// A bar of chocolate: pressed, it tears open, and something else was in the paper, too. That is the player's at once; he takes it to see it fly. Then
/// the next bar comes.
/// </summary>
public sealed partial class MarzelBarOpenDialog : ModalDialog, IHidesHud
{
    /// <summary>
    /// As long as the opening clip, so a click counts only when the button has fully grown.
    /// </summary>
    private const float CollectDelay = 2;
    private const float TearingTime = .8f;
    /// <summary>
    /// Limits the things that fly, not the amount: a prize of 20 flies as 5.
    /// </summary>
    private const int MostPickups = 5;

    private readonly List<MarzelBarLootItem> _cells = [];
    private readonly List<CurrencyWidget> _purses = [];
    private InventoryItem? _marzelbarToOpen;
    /// <summary>
    /// What was in the bar opened last, for the statistics. It is empty until the first one opens,
    /// and Track counts nothing till then.
    /// </summary>
    private string _content = "";
    private State _state;
    private bool _canCollect;

    public enum State
    {
        Unopened = 0,
        SimplePrize = 1,
        GrandPrize = 2,
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // ShowNextBar relies on a manager being there, so without one the dialog closes at once.
        if (MarzelBarManager.Instance.Exists()) ShowNextBar();
        else Get<JXDialog>()!.CloseDialog(true, true);
    }

    public void ClickOpen()
    {
        if (_state != State.Unopened || _marzelbarToOpen == null || MarzelBarManager.Instance.OrNull() is not { } bars) return;
        // Has to be read before the bar is opened, as that grants the loot. With 100 coins and a
        // prize of 20 the purse goes on showing 100, and 120 only when the flight has landed.
        var before = _purses.ConvertAll(Owned);
        var rewards = bars.OpenMarzelBar(_marzelbarToOpen);
        // Nothing was taken and _state is still Unopened, so the player can press again.
        if (rewards.Count == 0) return;
        for (var i = 0; i < _purses.Count; i++) _purses[i].SetAmount(before[i]); // they count when it has flown there
        Show(rewards);
        if (_state == State.GrandPrize) GoldenTicketManager.SendMilestoneStats("07_ftue_gt_open_mb", "1");
        // Sugar and coins give "sugar/coin", if those are the names of the currencies; a drop
        // without a currency goes by its powerup. It is set before Track, which needs it.
        _content = string.Join('/',
            rewards.TakeWhile(static drop => !IsTicket(drop))
                .Select(static drop => string.IsNullOrEmpty(drop.currencyItem) ? drop.powerup : drop.currencyItem));
        Track("click_open");
        CallLater(CollectDelay, () => _canCollect = true);
    }

    public void ClickToCollect()
    {
        if (!_canCollect) return;
        // Cleared before the routine starts, so a second click during the flight does nothing.
        _canCollect = false;
        Track("click_collect");
        if (_state == State.GrandPrize) GoldenTicketManager.SendMilestoneStats("08_ftue_gt_collect_gt", "1");
        StartRoutine(CollectPrize());
    }

    public void ClickClose()
    {
        Track("click_close");
        Dialogs.Close(this);
    }

    private static bool IsTicket(ProtoLootDrop drop) => drop.currencyItem == MarzelBarManager.GoldenTicket;

    private static int Owned(CurrencyWidget purse) => InventoryHelper.Currency?.GetCount(purse.name2) ?? 0;

    private void ShowNextBar()
    {
        var bars = MarzelBarManager.Instance!;
        (_state, _marzelbarToOpen) = (State.Unopened, bars.GetMarzelBarToOpen());
        // The bar on show still counts here, as it leaves the wallet only when opened: 1 means
        // that it is the last, and from 2 on the button promises another.
        _take.Object.GetBelow<Label>(true)!.Text = Say(bars.NumMarzelBars < 2 ? "MarzelBarDialog_AcceptButton" : "MarzelBarDialog_AcceptAndOpenButton");
        (_open.IsDefault, _take.IsDefault, _tools.IsActive) = (true, false, false);
        ShowGiver(_marzelbarToOpen);
        _motion.Play("Intro");
    }

    private void Show(List<ProtoLootDrop> rewards)
    {
        _state = rewards.Exists(IsTicket) ? State.GrandPrize : State.SimplePrize;
        ShowGiver(null);
        // There are only three cells. Of more drops the first three are shown, though all have
        // been granted.
        var count = Math.Min(rewards.Count, _cells.Count);
        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].Show(i < count ? rewards[i] : null);
            if (i < count) _cells[i].Object.LocalPosition = new(_places[count][i], 0);
        }

        (_open.IsDefault, _take.IsDefault) = (false, true);
        UiKeys.Select(null); // whoever has clicked the paper goes on with Enter
        // Two prizes set "Prize2"; a ticket sets "PrizeGT", however many lie beside it.
        _motion.SetTrigger("Prize" + (_state == State.GrandPrize ? "GT" : count));
        JXEngineNotifications.RaiseAudio("BarOpened");
        CallLater(TearingTime, () =>
        {
            JXEngineNotifications.RaiseAudio("MysteryBoxOpen");
            _sparks.Play();
        });
    }

    private IEnumerator CollectPrize()
    {
        _motion.SetTrigger("TapToCollect");
        // The list is filled at once, so all flights start together. Waiting for them in turn then
        // takes as long as the longest.
        List<Routine> flights = [.. _cells.Where(static cell => cell.Reward != null).Select(cell => StartRoutine(Fly(cell)))];
        foreach (var flight in flights) yield return flight;
        // The opened bar is gone from the wallet by now, so any that is counted is a new one.
        // During the FTUE the dialog closes after one bar.
        if (MarzelBarManager.Instance.OrNull() is { NumMarzelBars: > 0 } && !FTUEManager.IsFTUEActive) ShowNextBar();
        else Dialogs.Close(this);
    }

    /// <summary>Into its purse, which counts it when it is there.</summary>
    private IEnumerator Fly(MarzelBarLootItem cell)
    {
        var reward = cell.Reward!;
        var purse = _purses.Find(purse => purse.name2 == reward.currencyItem);
        // The prize is already owned, so it is subtracted until it lands: with 7 owned, 2 of them
        // new, this shows 5, and afterwards 7.
        if (!purse.Exists()) ShowTools(reward, -reward.amount);
        var flight = RewardFlight.Create(
            Object, cell.Object, purse.Exists() ? purse.dooberTarget : _tools.Find("Icon"), Reward.HardCurrency, Math.Min(reward.amount, MostPickups));
        yield return JXDoober.SpawnDoobers(flight, RewardFlight.Pickup(reward.GetSprite()), () =>
        {
            if (!this.Exists()) return; // the player has left before it came
            if (purse.Exists()) purse.SetAmount(Owned(purse));
            else ShowTools(reward, 0);
        });
    }

    private void ShowTools(ProtoLootDrop reward, int notYet)
    {
        // A powerup is counted by its own manager, anything else by the inventory. If neither can
        // tell, it counts as 0.
        var owned = string.IsNullOrEmpty(reward.powerup)
            ? InventoryHelper.Currency?.GetCount(reward.currencyItem ?? "")
            : GamePowerupManager.Instance.OrNull()?.GetPowerupCount(reward.powerup);
        _tools.IsActive = true;
        _tools.Find("Icon")!.Get<PictureWidget>()!.PictureName = reward.GetSprite();
        _tools.Find("Amount")!.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber((owned ?? 0) + notYet);
    }

    private void Track(string what)
    {
        if (_content != "") StatManager.TrackCount(Counter, MarzelBarManager.MARZEL_BAR_ITEM_NAME, what, _content, "", 1);
    }
}
