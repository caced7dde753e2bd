/*
 * Tells the player that sweets are missing and offers ways to get more: the next level, and a clip
 * if the stall has an offer. Neither button closes the dialog because of a reward. It listens for
 * added candy from its first run until it is destroyed, and that event closes it, wherever the
 * candy came from.
 */
using static Stage.Ui;

/// <summary>A few sweets are missing: a new level brings some, or a clip.</summary>
public sealed class CandyShopNotEnoughCandyDialog(CandyShopContext stall) : ModalDialog, IHasLayout
{
    public static CandyShopNotEnoughCandyDialog Example => new(CandyShopContext.Example);

    public Element Layout()
    {
        var play = Button("green", NextLevel.PlayText, 250, 72).Named("Play").OnEnter().OnClick(Play);
        Element[] clip = stall.TimerWatchToEarn.OrNull() is { } offer
            ? [SheetClip.Layout(offer, Button("amber", Say("+Amount", "n", offer.Amount), 200, 72, "film"), Watch, () => CountView(offer))] : [];
        return Notice("rose", Say("CandyShop_Title"),
            Icon("sweet-jar-1", 120),
            Text(Say("CandyShop_NotEnough"), TextStyle.Lead).Sized(430),
            Row(18, [.. clip, play])).CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        // The event is static and would keep this dialog alive, so OnDestroyed must take the same
        // handler off again.
        CandyShopEventManager.EventItemAmountAdded += OnCandyAdded;
        StatManager.TrackCount("dialog", "candyman_shop", "view", "", "candyman_shop", $"{StatManager.GetMaxLevelReached()}", 1);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CandyShopEventManager.EventItemAmountAdded -= OnCandyAdded;
    }

    private static void CountView(BaseEvent_TimerWatchToEarn offer)
    {
        if (offer.Enabled()) offer.CountClip("view");
    }

    private void Watch()
    {
        // Without a state manager, or while the clip's state is already current, a click does
        // nothing: it is neither counted nor pushed twice.
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not CandyShop_TimerWatchToEarnAdState } states) return;
        stall.TimerWatchToEarn.OrNull()?.CountClip("click");
        StatManager.TrackCount("W2E", "candyman_shop", "w2e", "click", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
        states.PushGameState<CandyShop_TimerWatchToEarnAdState>();
    }

    private void OnCandyAdded(int total) => Dialogs.Close(this);

    private static void Play()
    {
        // This closes the dialog too, even when the next level isn't near and nothing follows.
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        if (NextLevel.IsNear) NextLevel.Go();
    }
}
