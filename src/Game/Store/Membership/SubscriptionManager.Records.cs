using System.Collections;
using System.Globalization;
using Orvane.Payments.IAP;

namespace MarzelMatch.Subscription;

/// <summary>Asking the publisher, and what follows from his answer.</summary>
public partial class SubscriptionManager
{
    private const float SecondsToNextTry = 30;
    private const int MonthsOfTheLongest = 5;
    private const int MostMonthsAtOnce = 60; // whatever a server says: each is paid by itself

    private bool _requestedSubscriptionInfo;

    /// <summary>Months whose package the shop didn't know yet when they began.</summary>
    private int _monthsToPay;

    public delegate void SubscriptionInfoReceivedHandler(SubscriptionInfo? info);

    /// <summary>A membership that was just bought is there; none when it has run out already.</summary>
    public static event SubscriptionInfoReceivedHandler? SubscriptionReceived;
    public static void RaiseSubscriptionInfoReceived(SubscriptionInfo? info) => SubscriptionReceived.TellEach(listener => listener(info));

    /// <summary>Asks until somebody answers. Who asks meanwhile gets the same answer.</summary>
    /// <param name="active">Only memberships that run.</param>
    public IEnumerator GetSubscriptionsInformation(bool active)
    {
        if (_requestedSubscriptionInfo) yield break;
        _requestedSubscriptionInfo = true;
        JXCrashReportingManager.LeaveBreadcrumb("Fetching subscription information from subscriptions manager");
        Dictionary<string, SubscriptionInfo>? found = null;
        try
        {
            while (found == null)
            {
                while (JXInAppPurchaseManager.Instance.OrNull() is not { Initialized: true }) yield return null;
                // A new month brings a package, and the shop may still be opening.
                for (var left = SecondsToNextTry; _subscribed && left > 0 && FindRewardBundle() == null; left--) yield return Wait.UnscaledSeconds(1);
                yield return GetSubscriptionsInfo(answer => found = answer, active);
                if (found == null) yield return Wait.UnscaledSeconds(SecondsToNextTry);
            }
        }
        finally
        {
            _requestedSubscriptionInfo = false;
        }

        var latest = found.Values.Where(static info => IsSubscriptionPack(info.ProductId)).MaxBy(static info => info.ExpiresAt);
        if (latest is not null)
        {
            ReceivedSubscriptionInfo(latest, active);
        }
        else if (_subscribed)
        {
            ShouldShowFailedDialog = true;
            ResetSubscriptionEvent();
        }
    }

    /// <param name="callBack">Gets the records by product, or null when nobody has answered: that says nothing about the player.</param>
    public IEnumerator GetSubscriptionsInfo(Action<Dictionary<string, SubscriptionInfo>?> callBack, bool active)
    {
        if (JXInAppPurchaseManager.Instance.OrNull() is not { } shop) yield break;
        var answer = shop.GetSubscriptionsInformation(active);
        while (!answer.IsCompleted) yield return null;
        callBack(answer.IsCompletedSuccessfully ? answer.Result : null);
    }

    public void ReceivedSubscriptionInfo(SubscriptionInfo? currentUseSubsInfo, bool active)
    {
        if (currentUseSubsInfo is not { } info || !IsSubscriptionPack(info.ProductId)) return;
        JXCrashReportingManager.LeaveBreadcrumb($"ReceivedSubscriptionInfo: for: {info.ProductId}");
        var (expiry, now) = (ExpiryOf(info), JXTime.CurrentServerTime);
        if (!active)
        {
            if (ExpiryDate < expiry) RenewalsCountSinceLastRenewal = CountPeriods(ExpiryDate, expiry);
            JXDebugLog.SplunkLog("Granting the rewards to returning user after cancellation", JXDebugLog.ErrorType.Subscriptions);
        }
        else if (!_subscribed)
        {
            Begin(info, expiry - now);
        }
        else if (expiry < now)
        {
            SubscriptionHelper.TrackCount("", RenewalMonthCount == MonthsOfTheLongest ? "auto_cancelled" : "cancelled", "subscription", Months());
            ShouldShowFailedDialog = true;
            ResetSubscriptionEvent();
            PaymentFailed();
        }
        else if (_subscription is null)
        {
            SetSubscription(info);
            JXCrashReportingManager.LeaveBreadcrumb("Received subscription info when blob entry is deleted.");
            RaiseSubscriptionInfoReceived(_subscription);
        }
        else if (expiry > ExpiryOf(_subscription))
        {
            Renew(info, CountPeriods(ExpiryOf(_subscription), expiry));
        }
        else if (_monthsToPay > 0 && FindRewardBundle() != null)
        {
            PayMonths();
            JXGameManager.SaveUserBlobImmediate(true);
        }
    }

    public void SetSubscription(SubscriptionInfo currentUseSubsInfo)
    {
        ExpiryDate = ExpiryOf(currentUseSubsInfo);
        if (JXTime.CurrentServerTime >= ExpiryDate)
        {
            JXCrashReportingManager.LeaveBreadcrumb($"Received subscription info which is expired at - {ExpiryDate}");
            return;
        }

        _subscription = currentUseSubsInfo;
        _subscribedAtLeastOnce = _subscribed = true;
        JXGameManager.SaveUserBlobImmediate(true);
        JXCrashReportingManager.LeaveBreadcrumb($"ReceivedSubscriptionInfo: for: {currentUseSubsInfo.ProductId}");
    }

    /// <summary>He is no member any more.</summary>
    public void ResetSubscriptionEvent()
    {
        StartRoutine(GetSubscriptionsInformation(false));
        InfiniteLifeReward = _subscribed = ExtraMoveReward = false;
        _subscription = null;
        RenewalMonthCount = 0;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>Gives what is in the month's package, as if it had been bought.</summary>
    public void GiveRenewalReward()
    {
        if (FindRewardBundle() is not { } bundle || JXInventoryManager.Instance.OrNull() is not { } inventory) return;
        JXInAppPurchaseManager.GrantCurrencies(bundle.PurchasableItem, inventory);
        IAPPackageHelper.IAPGrantItems(true, bundle.PurchasableItem);
    }

    private static long ExpiryOf(SubscriptionInfo info) => JXTime.dateTimeToUnix(info.ExpiresAt.ToUniversalTime());

    private string Months() => RenewalMonthCount.ToString(CultureInfo.InvariantCulture);

    /// <summary>At least one: what is counted is there.</summary>
    private int CountPeriods(long from, long to) =>
        _daysAfterWhichItIsReclaim < 1 ? 1 : (int)Math.Clamp((to - from) / _daysAfterWhichItIsReclaim, 1, MostMonthsAtOnce);

    /// <summary>Only who has just bought it is thanked; the others had it already, on another computer or before.</summary>
    private void Begin(SubscriptionInfo info, long left)
    {
        SetSubscription(info);
        if (!IsBuying && left > 0 && left < _daysAfterWhichItIsReclaim)
        {
            SubscriptionHelper.TrackCount(left.ToString(CultureInfo.InvariantCulture), "device_swtich", "dialog", "", (int)(left / JXTime.SECONDS_IN_A_DAY));
            return;
        }

        RaiseSubscriptionInfoReceived(_subscription);
        SubscriptionHelper.TrackCount("subscription", "activated_successfully", "dialog");
    }

    /// <summary>The months and what they bring are written in one save.</summary>
    private void Renew(SubscriptionInfo info, int months)
    {
        JXGameManager.SaveTogether(() =>
        {
            SetSubscription(info);
            ExtraMoveReward = InfiniteLifeReward = false;
            _shouldShowRenewDialog = true;
            RenewalsCountSinceLastRenewal = months;
            RenewalMonthCount += months;
            _monthsToPay += months;
            PayMonths();
        });
        OpenRenewalDialog();
        SubscriptionHelper.TrackCount("subscription", "renewed_successfully", "dialog", Months());
    }

    private void PayMonths()
    {
        for (; _monthsToPay > 0 && FindRewardBundle() != null; _monthsToPay--) GiveRenewalReward();
    }

    /// <summary>Shops that know what was bought before tell it; the publisher is asked in any case.</summary>
    private IEnumerator Reclaim()
    {
        while (JXInAppPurchaseManager.Instance.OrNull() is not { Initialized: true }) yield return null;
        JXInAppPurchaseManager.Instance!.SubscriptionManualReclaim();
        yield return GetSubscriptionsInformation(true);
    }
}
