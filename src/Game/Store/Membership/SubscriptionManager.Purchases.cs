/*
 * Leads a membership purchase from the terms to its outcome. AskForTerms opens the terms, and
 * accepting them runs Buy, which calls the shop and starts WaitForOutcome as a limit on the wait.
 * A purchase that is cancelled, fails or comes later ends in GenericErrorDialog; a completed one
 * asks the publisher, and SubscriptionReceived then brings OnSubscriptionInfoReceived to thank the
 * player. IsBuying is shared by all these steps and tells whether an outcome is still awaited.
 * After a refusal, GenericDialogCallback clears the flags and lets the game state that was waiting
 * go on.
 */
using System.Collections;
using Orvane.Payments.IAP;

namespace MarzelMatch.Subscription;

/// <summary>Buying a membership. However that ends, the player hears of it, and what waits for it goes on.</summary>
public partial class SubscriptionManager
{
    private const float Patience = 30;

    private JXGenericMultifunctionDialog? _progress;
    /// <summary>
    /// Kept so that IsWithPlayer holds while the player reads the refusal, for GenericErrorDialog
    /// has cleared IsBuying by then.
    /// </summary>
    private JXGenericMultifunctionDialog? _refusal;

    /// <summary>From the terms until the player has heard how it ended.</summary>
    public bool IsBuying { get; private set; }

    /// <summary>He is at it, or reads how it ended: what he had begun before goes on afterwards.</summary>
    public static bool IsWithPlayer => Instance.OrNull() is { } member && (member.IsBuying || member._refusal.Exists())
        || JXUIManager.Instance.OrNull()?.IsDialogOpen<SubscriptionsPayementCompleteDialog>() == true;

    /// <summary>The terms first, then the shop.</summary>
    /// <param name="price">For a month.</param>
    public void AskForTerms(string price)
    {
        if (!IsOnline)
        {
            GenericErrorDialog("Offline_Title", "Offline_Desc");
            return;
        }

        IsBuying = true;
        // A purchase begun when out of moves leaves the dialogs beneath open, so declining the
        // terms leads back to them.
        if (!BuyingFromOom) JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        var terms = JXGenericDialog.Open(
            QLoc.T2("Dialogs", "IAP_PurchaseInProgressTitle"), QLoc.T2("Dialogs", "Subs_Terms", "Price", price), QLoc.T2("Dialogs", "OK"),
            showCloseButton: false);
        // Without a dialog no close callback would come, and IsBuying would stay true.
        if (!terms.Exists())
        {
            GenericDialogCallback();
            return;
        }

        // Shared by both callbacks. It must be set before Close, or the close callback would take
        // the acceptance for a refusal and clear the flags that Buy still needs; it also makes a
        // second press do nothing.
        var isAccepted = false;
        (terms.DismissOnFocusOutside, terms.DismissOnAnyButton) = (false, false);
        terms.LetEscapeDecline();
        terms.SetButtonCallbacks(() =>
        {
            if (isAccepted) return;
            isAccepted = true;
            terms.Close();
            Buy();
        });
        terms.SetCloseCallback(() =>
        {
            if (!isAccepted) GenericDialogCallback(); // something else has closed it
        });
    }

    /// <summary>Says in the player's language that nothing was bought, and why. Then goes on whatever has waited.</summary>
    public void GenericErrorDialog(string titleKey, string bodyKey)
    {
        // Cleared first, which also ends WaitForOutcome, so no warning follows this dialog.
        IsBuying = false;
        CloseProgress();
        PopProfileRichState();
        HUDTween.RaiseTween(HUDTweenType.disperse);
        // Has to come before the refusal is opened, which would otherwise be closed along with the
        // rest.
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        _refusal = JXGenericDialog.OpenLocalized(titleKey, bodyKey, "OK", closeCallback: GenericDialogCallback);
        if (!_refusal.Exists()) GenericDialogCallback();
    }

    public void OpenCancelDialog() => GenericErrorDialog("IAP_PurchaseCancelledTitle", "IAP_PurchaseCancelledDesc");
    public void OpenBillingNotSupportedDialog() => GenericErrorDialog("IAP_TransactionErrorTitle", "IAP_Error_BillingNotSupportedGooglePlay");
    public void OpenErrorDialog() => GenericErrorDialog("IAP_TransactionErrorTitle", "IAP_PurchaseCancelledDesc");
    public void OpenTransactionErrorDialog() => GenericErrorDialog("IAP_TransactionErrorTitle", "IAP_TransactionErrorBody_Simple");
    public void OpenWarningDialog() => GenericErrorDialog("IAP_WarningTitle", "IAP_WarningBody");

    /// <summary>The membership doesn't make the next moves dearer.</summary>
    public void RemovePackFromDB()
    {
        // Takes off only the last type: of two shown in this try, the first remains. A missing or
        // empty list is left as it is.
        if (DesperateBuyManager.Instance.OrNull()?.GetCurrentContext().TypesShownSoFarThisAttempt is { Count: > 0 } types) types.RemoveAt(types.Count - 1);
    }

    /// <summary>The menu makes room for a dialog.</summary>
    public void PopProfileRichState()
    {
        if (UIStateManager.Instance.OrNull() is not { CurrentState: MapHUDMenuUIState menu } screens) return;
        screens.CloseUIScrim();
        menu.CloseDialog("CLOSE");
    }

    private void Buy()
    {
        // Asked again because the connection may have gone while the terms were open.
        if (!IsOnline)
        {
            GenericErrorDialog("Offline_Title", "Offline_Desc");
            return;
        }

        IsBuying = true; // terms that he was asked for twice have ended the first wish, and nobody would wait for the second one
        _progress = JXGenericMultifunctionDialog.OpenLocalized(null, "IAP_PurchaseInProgressTitle", "IAP_PurchaseInProgressDesc");
        if (_progress.Exists())
        {
            _progress.SwitchToWaiting();
            _progress.ShowCloseButton = false;
        }

        // A missing purchase manager gives null, which counts as a refusal just as false does.
        if (JXInAppPurchaseManager.Instance.OrNull()?.PurchaseItem(_subscriptionsBundleName) != true)
        {
            OpenErrorDialog(); // no event will come
            return;
        }

        SubscriptionHelper.TrackCount("subscription", "click_okay_after_buy", "dialog");
        StartRoutine(WaitForOutcome());
    }

    private IEnumerator WaitForOutcome()
    {
        // The time stands still while TestShopDialog is open, so deciding there costs no patience.
        // At a Delta of 0.02 the wait lasts about 1500 frames, or less if an outcome clears
        // IsBuying.
        for (var left = Patience; IsBuying && left > 0; left -= JXUIManager.Instance.OrNull()?.IsDialogOpen<TestShopDialog>() == true ? 0 : StageClock.Delta)
            yield return null;
        // The warning clears IsBuying, so a purchase that completes afterwards is still asked
        // about, but OnPurchaseCompleted no longer subscribes the thanks.
        if (IsBuying) OpenWarningDialog();
    }

    private void CloseProgress()
    {
        if (_progress.Exists()) _progress.Close();
        _progress = null;
    }

    private void GenericDialogCallback()
    {
        IsBuying = PurchaseInProgress = BuyingFromOom = BuyingFromOol = false;
        if (JXGameStateManager.Instance.OrNull() is { } states)
        {
            // The type is taken back if the state is anywhere in the stack, while the branches
            // below act only on the current state.
            if (states.IsTypeInStack<CheckForWinLossState>()) RemovePackFromDB();
            if (states.CurrentState is GetLivesState lives)
            {
                lives.Restart();
            }
            else if (states.CurrentState is CheckForWinLossState end && JXUIManager.Instance.OrNull()?.IsDialogOpen<DesperateBuyDialog>() != true)
            {
                // Reached only when DesperateBuyDialog is not open. After declined terms it may
                // still be there, and then the state stays for it; GenericErrorDialog has closed
                // it beforehand, so the loss is set again.
                states.PopGameState(end);
                GameFlow.Instance.OrNull()?.ContinueLevel();
                SubscriptionHelper.SetRackToLostState();
            }
        }

        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    private void OnPurchaseCompleted(PurchaseCompleteEventArgs args)
    {
        JXCrashReportingManager.LeaveBreadcrumb("Actual Completed payment from Subs manager before checking product ID");
        if (!IsSubscriptionPack(args.ProductId)) return;
        // Removing before adding keeps a second completion from thanking the player twice. Outside
        // a purchase nothing is added, so an old one that turns up late brings no thanks.
        SubscriptionReceived -= OnSubscriptionInfoReceived;
        if (IsBuying) SubscriptionReceived += OnSubscriptionInfoReceived;
        StartRoutine(AskAboutPurchase());
    }

    /// <summary>An answer that is on its way already may not know of the purchase yet.</summary>
    private IEnumerator AskAboutPurchase()
    {
        while (_requestedSubscriptionInfo) yield return null;
        // GetSubscriptionsInformation ends at once while another request runs, so without the wait
        // above this purchase would ask nothing.
        yield return GetSubscriptionsInformation(true);
    }

    private void OnPurchaseReclaimedManually(PurchaseRestoredEventArgs args)
    {
        JXCrashReportingManager.LeaveBreadcrumb($"Reclaimed Subscription from Subs manager with status - {args.Restored}");
        StartRoutine(GetSubscriptionsInformation(true));
    }

    private void PurchaseCancelled(PurchaseCanceledEventArgs args)
    {
        if (IsSubscriptionPack(args.ProductId)) OpenCancelDialog();
    }

    private void OnPurchaseComesLater(PurchaseEventArgs args)
    {
        // Once patience has run out the player has had this warning already, and IsBuying is
        // false.
        if (IsBuying && IsSubscriptionPack(args.ProductId)) OpenWarningDialog();
    }

    private void FailedPurchase(PurchaseFailedEventArgs args)
    {
        if (!IsSubscriptionPack(args.ProductId)) return;
        if (!string.IsNullOrEmpty(args.ErrorMessage)) JXDebugLog.SplunkLog(args.ErrorMessage, JXDebugLog.ErrorType.Subscriptions);
        if (args.Error == PurchaseFailedEventArgs.ErrorType.NotInitialized)
        {
            OpenBillingNotSupportedDialog();
        }
        else if (args.Error == PurchaseFailedEventArgs.ErrorType.RiskScreenFailed)
        {
            GenericErrorDialog("IAP_EnoughTodayTitle", JXInAppPurchaseUtilities.ERROR_KEY_ENOUGH_TODAY); // nothing was paid that could have failed
        }
        else if (args.Error == PurchaseFailedEventArgs.ErrorType.PurchaseAlreadyInProgress
            || (JXGameStateManager.Instance.OrNull()?.CurrentState is CheckForWinLossState && !_subscribed))
        {
            // Unlike the last branch, this one leaves ShouldShowFailedDialog alone, so no dialog
            // about a failed payment follows later.
            OpenErrorDialog();
        }
        else
        {
            OpenTransactionErrorDialog();
            ShouldShowFailedDialog = true;
            // Doesn't open over the error just shown: the dialog waits until CanInterrupt allows
            // it, and for a member the flag is cleared at once.
            PaymentFailed();
        }
    }

    private void OnSubscriptionInfoReceived(SubscriptionInfo? info)
    {
        // The event is static and this listener is meant for one answer, so later renewals don't
        // come here.
        SubscriptionReceived -= OnSubscriptionInfoReceived;
        if (info is not null)
        {
            JXGameManager.SaveUserBlobImmediate(true);
            JXGameManager.CloudSyncNow();
        }

        PopProfileRichState();
        // Read before the next line clears both flags; if both are set, OOM wins.
        PaymentFromScreen = BuyingFromOom ? PaymentMadeFromScreen.OOM : BuyingFromOol ? PaymentMadeFromScreen.OOL : PaymentMadeFromScreen.StoreOrProfile;
        BuyingFromOom = BuyingFromOol = false;
        // Only forgotten here, because the next line closes it with the other dialogs.
        _progress = null;
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        ModalDialog.DoModalOnce<SubscriptionsPayementCompleteDialog>();
        // Cleared last, when the thanks have been opened, so that IsWithPlayer has no gap between
        // the purchase and the dialog.
        IsBuying = false;
    }
}
