using System.Collections.ObjectModel;
using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What the player bought earlier, his subscriptions, and the shop on the web.</summary>
public sealed partial class InAppPurchaser
{
    public override Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active) =>
        _inAppPurchaseService.GetUserSubscriptionsInformation(active);

    public override void SubscriptionManualReclaim() => Store.SubscriptionManualReclaim();

    public override void RestorePurchases() => RestoreAtStore().LogIfAnyErrors(_logger, nameof(RestorePurchases));

    public override async Task<FetchTransactionHistoryResult> FetchTransactionHistory(TransactionHistoryRequest request)
    {
        var answer = await _inAppPurchaseService.FetchTransactionHistory(request.Page, request.PerPage).LogIfAnyErrors(_logger, nameof(FetchTransactionHistory)).InPlace();
        if (!answer.IsSuccessful) return new FetchTransactionHistoryResult(answer.ErrorInfo!);
        if (CollectionsUtil.GetObject(answer.Response!, "transaction_history") is not JsonList entries)
            return new FetchTransactionHistoryResult(new ErrorInfo(null, "History list could not be found in response"));
        return new FetchTransactionHistoryResult([.. entries.OfType<JsonMap>().Select(Read).OrderByDescending(static entry => entry.TransactionDate)]);

        static TransactionHistory Read(JsonMap entry) => new(
            CollectionsUtil.GetString(entry, "transaction_identifier"), CollectionsUtil.GetString(entry, "product_id"), CollectionsUtil.GetString(entry, "os"),
            DateTimeOffset.TryParse(CollectionsUtil.GetString(entry, "occurred_at"), CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : new DateTimeOffset(WallClock.LocalNow));
    }

    private async Task RestoreAtStore()
    {
        if (_storeInitTaskCompletionSource != null && await WaitForStore().InPlace() == StoreWait.Ready) Store.RestorePurchases();
        else OnPurchaseRestoredEvent(false, null);
    }
}
