using System.Globalization;

namespace MarzelMatch.Subscription;

/// <summary>What comes with time: a new day, the end of a month, and the dialogs about it. They wait until nothing else is going on.</summary>
public partial class SubscriptionManager
{
    /// <summary>An offer isn't the first thing that somebody hears at home, nor what follows a talk: it waits for the level after that.</summary>
    private int? _heardAt;

    private bool MayOffer => !_hasSeenIntroDialog && !_subscribed && IsSubscriptionFeatureActiveForMe && _heardAt != LevelsPlayed
        && !IsBuying && FindRewardBundle() != null // without a price there is nothing to offer
        && CanInterrupt && !InterstitialManager.CameLast
        && PlayerPurchaseTracker.Instance.OrNull()?.NumDaysLapsed() != 0; // he has just bought something; the shop wouldn't give him more today

    private static int LevelsPlayed => GameProgressManager.Instance.OrNull()?.TotalLevelsPlayed ?? 0;

    public void OnTimerUpdate()
    {
        StartOfNewDay();
        CheckIfSubscriptionsExpired();
        if (_heardAt == null || TalksToCome.All.Any()) _heardAt = LevelsPlayed;
        if (MayOffer) ByItself.Offer($"membership_{_subsDate}", OpenIntroDialog, () => MayOffer, DialogQueuePriority.CUSTOM, -1);
        if (_shouldShowRenewDialog) OpenRenewalDialog();
        else if (ShouldShowFailedDialog) PaymentFailed();
    }

    public void StartOfNewDay()
    {
        var day = (int)(DayClock / JXTime.SECONDS_IN_A_DAY);
        if (day <= 0 || day == _subsDate) return;
        _had[_subsDate] = (ExtraMoveReward ? 1 : 0) + (InfiniteLifeReward ? 2 : 0);
        _subsDate = day;
        _hasSeenIntroDialog = false;
        if (_subscribed) (ExtraMoveReward, InfiniteLifeReward) = ((_had[day] & 1) != 0, (_had[day] & 2) != 0);
        JXGameManager.RequestSaveUserBlob();
    }

    public void CheckIfSubscriptionsExpired()
    {
        if (!_subscribed || _requestedSubscriptionInfo || ExpiryDate >= JXTime.CurrentServerTime) return;
        JXCrashReportingManager.LeaveBreadcrumb($"Subscription expired at - {ExpiryDate} and current time - {JXTime.CurrentServerTime}");
        StartRoutine(GetSubscriptionsInformation(true));
    }

    public void OpenIntroDialog()
    {
        if (!MayOffer) return;
        ByItself.Take();
        ModalDialog.DoModalOnce<SubscriptionDialog>();
        _hasSeenIntroDialog = true;
        JXGameManager.RequestSaveUserBlob();
    }

    public void OpenRenewalDialog() => ByItself.Come(() => _shouldShowRenewDialog && CanInterrupt, () =>
    {
        PaymentFromScreen = PaymentMadeFromScreen.Renewal;
        ByItself.Take();
        ModalDialog.DoModalOnce<SubscriptionsPayementCompleteDialog>();
        _shouldShowRenewDialog = false;
        JXGameManager.RequestSaveUserBlob();
    });

    public void PaymentFailed()
    {
        if (_subscribed) ShouldShowFailedDialog = false;
        ByItself.Come(() => ShouldShowFailedDialog && !_subscribed && CanInterrupt, () =>
        {
            ByItself.Take();
            ModalDialog.DoModalOnce<SubscriptionsPayementFailedDialog>();
            ShouldShowFailedDialog = false;
            JXGameManager.RequestSaveUserBlob();
            SubscriptionHelper.TrackCount("subscription", "view_failed_update_option", "dialog");
        });
    }

    /// <summary>Not before a neighbour who is about to speak.</summary>
    private static bool CanInterrupt => ByItself.IsFree(true) && !TalksToCome.All.Any();

    private void OnDesperateBuy(DesperateBuyPackage? package)
    {
        if (!_subscribed && IsSubscriptionFeatureActiveForMe)
            SubscriptionHelper.TrackCount(
                "desperate_buy_postgame", "view_subscription_buy_option", "dialog", package?.type ?? "", SubscriptionHelper.LevelAttemptNumber, "",
                SubscriptionHelper.DesperateBuyAttemptNumber,
                _numMoves.ToString(CultureInfo.InvariantCulture));
    }
}
