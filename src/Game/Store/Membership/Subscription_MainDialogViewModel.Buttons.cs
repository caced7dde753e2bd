/*
 * Carries out the clicks of the membership dialogs. Each buy button goes through InitiatePurchase,
 * and some first leave a note on the manager about where the purchase began. The gifts are given
 * by ActivateInfiniteLife and OnUseExtraMove, which check today's status, mark the gift as used
 * and count it. CollectButtonFunctionality picks one of the two after a purchase, or neither, and
 * closes the dialog.
 */
using System.Globalization;

namespace MarzelMatch.Subscription.VM;

/// <summary>What the buttons do: buy the membership from each of its places, and take what it brings.</summary>
public partial class Subscription_MainDialogViewModel
{
    private const int MinutesInHour = 60;

    /// <summary>
    /// Lets the collect button work once per model, so a second click while the dialog closes does
    /// nothing.
    /// </summary>
    private bool _isCollected;

    private static string Moves => (Manager.OrNull()?.NumMoves ?? 0).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Passes on the price text with its month, as the dialog shows it; it is empty while the shop
    /// has no package.
    /// </summary>
    public void InitiatePurchase() => Manager.OrNull()?.AskForTerms(SubscriptionsPrice);

    public void PurchaseButtonOom()
    {
        CountMoves("click_buy_subscription");
        if (Manager.OrNull() is { } manager) manager.BuyingFromOom = true;
        InitiatePurchase();
    }

    public void PurchaseButtonOol()
    {
        if (Manager.OrNull() is { } manager) manager.BuyingFromOol = true;
        InitiatePurchase();
    }

    public void OnBuyButtonFromPaymentFailed()
    {
        InitiatePurchase();
        SubscriptionHelper.TrackCount("subscription", "click_failed_update_option", "dialog");
    }

    public void OnBuyButtonClickFromStore()
    {
        // Looks through the whole stack and not just at its top, because the store may lie over
        // the end of a level. The flag keeps that end waiting, and CollectButtonFunctionality
        // clears it.
        if (Manager.OrNull() is { } manager && JXGameStateManager.Instance.OrNull()?.IsTypeInStack<CheckForWinLossState>() == true)
            manager.PurchaseInProgress = true;
        InitiatePurchase();
        SubscriptionHelper.TrackCount("store", "click_buy", "dialog", ms: Manager.OrNull()?.PriceShownToUser ?? "");
    }

    public void OnBuyButtonClickFromProfile()
    {
        InitiatePurchase();
        SubscriptionHelper.TrackCount("player_profile_dialog", "click_buy_subscription", "dialog", ms: Manager.OrNull()?.PriceShownToUser ?? "");
    }

    public void OnBuyButtonClickFromIntroDialog()
    {
        InitiatePurchase();
        SubscriptionHelper.TrackCount("subscription", "click_buy", "dialog");
    }

    /// <summary>Gives at once what the player was missing when he bought it.</summary>
    public void CollectButtonFunctionality()
    {
        if (_isCollected) return;
        _isCollected = true;
        if (Manager.OrNull() is { } manager)
        {
            manager.PurchaseInProgress = false;
            // Bought for want of lives, the lives are given; otherwise the moves, but only while
            // the end of a level is the current state. Both methods return early when today's gift
            // is already used.
            if (manager.PaymentFromScreen == PaymentMadeFromScreen.OOL) ActivateInfiniteLife();
            else if (JXGameStateManager.Instance.OrNull()?.CurrentState is CheckForWinLossState) OnUseExtraMove(); // in a level that goes on they keep
            SubscriptionHelper.TrackCount(
                "subscription", "click_collect_subscription_reward", "dialog", manager.RenewalMonthCount.ToString(CultureInfo.InvariantCulture));
        }

        Dialogs.Close(this);
    }

    /// <summary>Where a level was on the screen, it begins again.</summary>
    public void ActivateInfiniteLife()
    {
        // Only status 1, a member who has not had it today, goes on; this keeps a second click
        // from giving the time twice.
        if (OOLBuyDialogStatus != 1) return;
        JXGameManager.SaveTogether(ActivateInfiniteLifeImpl);
        if (GameFlow.IsGameState && GameSession.Rack.OrNull()?.RackDef.Level is { } level) LevelNodesBarState.StartGameLevel(level);
    }

    /// <summary>
    /// Does not ask whether today's time was used already; ActivateInfiniteLife does that before it
    /// calls this.
    /// </summary>
    public void ActivateInfiniteLifeImpl()
    {
        if (Manager.OrNull() is not { } manager) return;
        if (JXGameStateManager.Instance.OrNull() is { CurrentState: GetLivesState waiting } states) states.PopGameState(waiting);
        GameLivesManager.Instance.OrNull()?.ActivateInfiniteLives(manager.InfiniteLifeTime, false, false, null);
        // From here on OOLBuyDialogStatus is 2, and the panel built next shows the countdown.
        manager.InfiniteLifeReward = true;
        // Hours into whole minutes for the counting only: 1.5 becomes 90. The lives themselves get
        // the hours.
        var minutes = (int)(manager.InfiniteLifeTime * MinutesInHour);
        SubscriptionHelper.TrackEconomy("activate", "subscription", "infinite_lives", "lives", "", minutes);
        SubscriptionHelper.TrackCount(
            "subscription", "activate", "life", SubscriptionHelper.LevelAttemptNumber.ToString(CultureInfo.InvariantCulture), minutes);
    }

    /// <summary>The lost level goes on.</summary>
    public void OnUseExtraMove()
    {
        // The moves make sense only while the lost level is the current state, so with another
        // state on top nothing is given or used up.
        if (Manager.OrNull() is not { } manager
            || DesperateBuyDialogStatus != 1
            || JXGameStateManager.Instance.OrNull() is not { CurrentState: CheckForWinLossState end } states)
            return;
        BoostBarAddMovesEffect.StartFrom(Object);
        GlobalHelper.AddMoves(manager.NumMoves);
        // Marked before the save at the end, so that the saved state already has today's moves as
        // used.
        manager.ExtraMoveReward = true;
        // Ends the waiting state after the moves were added, so the level resumes with them.
        states.PopGameState(end);
        CountMoves("use_extramoves_subscription");
        SubscriptionHelper.TrackEconomy("consume", "subscription", $"moves_{Moves}_subscription", "powerup", "", manager.NumMoves);
        manager.RemovePackFromDB();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private static void CountMoves(string phylum) => SubscriptionHelper.TrackCount(
        "desperate_buy_postgame", phylum, "dialog", "", SubscriptionHelper.LevelAttemptNumber, "", SubscriptionHelper.DesperateBuyAttemptNumber, Moves);
}
