using System.Collections.ObjectModel;
using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What the player bought earlier, his subscriptions, and the shop on the web.</summary>
public sealed partial class InAppPurchaser
{
    public override void GetSubscriptionIntroductoryPricingEligibility() => new RetryHelper<SubscriptionIntroductoryPricingEligibilityResult>(
        inAppPurchaseService.GetSubscriptionIntroductoryPricingStatus, settings.SubscriptionIntroPricingEligibilityMaxRetry, settings.SubscriptionIntroPricingEligibilityInitialDelay,
        settings.SubscriptionIntroPricingEligibilityIntervalMultiplier, settings.SubscriptionIntroPricingEligibilityMaxRetryDelay, _logger, settings.ThreadDispatcher).RunTask().Callback(ended =>
    {
        if (ended is { IsCompletedSuccessfully: true, Result: { IsSuccessful: true, Response: { } answer } })
            SubscriptionIntroductoryPricingEligibility = new ReadOnlyDictionary<string, object>(answer);
    });

    public override Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active) =>
        inAppPurchaseService.GetUserSubscriptionsInformation(active);

    public override void SubscriptionManualReclaim() => Store.SubscriptionManualReclaim();

    public override void RestorePurchases()
    {
        if (storeInitTaskCompletionSource == null)
        {
            OnPurchaseRestoredEvent(false, null);
            return;
        }
        WhenStoreIsReady(
            () =>
            {
                Store.RestorePurchases();
                return Task.FromResult(true);
            },
            _ =>
            {
                OnPurchaseRestoredEvent(false, null);
                return false;
            }).LogIfAnyErrors(_logger, nameof(RestorePurchases));
    }

    public override Task<FetchTransactionHistoryResult> FetchTransactionHistory(TransactionHistoryRequest request) => inAppPurchaseService
        .FetchTransactionHistory(request.Page, request.PerPage).LogIfAnyErrors(_logger, nameof(FetchTransactionHistory)).CallbackOrForwardErrors(static ended =>
    {
        if (!ended.Result.IsSuccessful) return new FetchTransactionHistoryResult(ended.Result.ErrorInfo!);
        if (CollectionsUtil.GetObject(ended.Result.Response!, "transaction_history") is not JsonList entries)
            return new FetchTransactionHistoryResult(new ErrorInfo(null, "History list could not be found in response"));
        return new FetchTransactionHistoryResult([.. entries.OfType<JsonMap>().Select(Read).OrderByDescending(static entry => entry.TransactionDate)]);

        static TransactionHistory Read(JsonMap entry) => new(
            CollectionsUtil.GetString(entry, "transaction_identifier"), CollectionsUtil.GetString(entry, "product_id"), CollectionsUtil.GetString(entry, "os"),
            DateTimeOffset.TryParse(CollectionsUtil.GetString(entry, "occurred_at"), CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : new DateTimeOffset(WallClock.LocalNow));
    });

    public override Task<QStoreDataResult> GetQStoreData(string? deepLinkUri)
    {
        if (storeInitTaskCompletionSource == null) return Task.FromResult(Failed(NotInitialized));
        return WhenStoreIsReady(
            () => Store.GetQStoreData().Callback(ended =>
            {
                if (!ended.IsCompletedSuccessfully) return Failed("Task was cancelled or faulted.");
                var data = ended.Result;
                if (!data.IsSuccessful || string.IsNullOrEmpty(deepLinkUri)) return data;
                try
                {
                    return new QStoreDataResult(BuildWebStoreAddress(new Uri(deepLinkUri), data), data.CountryOfPurchase, data.Currency);
                }
                catch (Exception error)
                {
                    return Failed(error.Message);
                }
            }),
            timedOut => Failed(timedOut
                ? $"Timed out after {settings.StoreInitTimeout.TotalSeconds}s waiting for store to initialize. code=get_qstore_data_store_init_timed_out"
                : "Store failed to initialize. code=get_qstore_data_store_init_failed"));

        static QStoreDataResult Failed(string message) => new(new ErrorInfo(null, message));
    }

    /// <summary>It lets whoever has it buy as this player.</summary>
    private string BuildWebStoreAddress(Uri deepLink, QStoreDataResult data)
    {
        if (string.IsNullOrEmpty(settings.WebStoreHost)) throw new InvalidOperationException("There is no shop on the web.");
        var link = deepLink.Query.TrimStart('?').Split('&').Select(static pair => pair.Split('=', 2)).Where(static pair => pair.Length == 2)
            .DistinctBy(static pair => pair[0]).ToDictionary(static pair => pair[0], static pair => Uri.UnescapeDataString(pair[1]).Trim());
        var session = serviceClient!.Session!;
        (string Key, string? Value)[] query =
        [
            ("player_id", session.PlayerId.ToString()), ("locale", settings.InitialWebLocale), ("currency", data.Currency), ("country_of_purchase", data.CountryOfPurchase),
            ("vt", link.GetValueOrDefault("vt", "")), ("duuid", link.GetValueOrDefault("duuid", "")), ("token", session.Token),
        ];
        var written = query.Where(static pair => !string.IsNullOrEmpty(pair.Value) || pair.Key is not ("currency" or "country_of_purchase"))
            .Select(static pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value ?? "")}");
        return $"https://{settings.WebStoreHost}/{Uri.EscapeDataString(settings.OrvaneAppId ?? "")}?{string.Join('&', written)}";
    }
}
