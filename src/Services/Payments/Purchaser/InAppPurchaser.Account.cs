/*
 * Serves what goes beyond a single purchase: subscriptions, transaction history, restoring, and
 * the address of the web shop. GetQStoreData and RestoreAtStore need the store, so they check that
 * its start was begun and then await WaitForStore, which says ready, failed or timed out. History
 * and subscription information come from the purchase service without that wait. Failures come
 * back as results, or as a restored event with false.
 */
using System.Collections.ObjectModel;
using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What the player bought earlier, his subscriptions, and the shop on the web.</summary>
public sealed partial class InAppPurchaser
{
    /// <summary>
    /// Returns at once. The answer turns up later in SubscriptionIntroductoryPricingEligibility,
    /// and errors only reach the log.
    /// </summary>
    public override void GetSubscriptionIntroductoryPricingEligibility() =>
        AskForFirstPrices().LogIfAnyErrors(_logger, nameof(GetSubscriptionIntroductoryPricingEligibility));

    public override Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active) =>
        _inAppPurchaseService.GetUserSubscriptionsInformation(active);

    public override void SubscriptionManualReclaim() => Store.SubscriptionManualReclaim();

    public override void RestorePurchases() => RestoreAtStore().LogIfAnyErrors(_logger, nameof(RestorePurchases));

    public override async Task<FetchTransactionHistoryResult> FetchTransactionHistory(TransactionHistoryRequest request)
    {
        var answer = await _inAppPurchaseService.FetchTransactionHistory(request.Page, request.PerPage)
            .LogIfAnyErrors(_logger, nameof(FetchTransactionHistory))
            .InPlace();
        if (!answer.IsSuccessful) return new FetchTransactionHistoryResult(answer.ErrorInfo!);
        // A successful response without the list counts as a failure, so that it can't pass for an
        // empty history.
        if (CollectionsUtil.GetObject(answer.Response!, "transaction_history") is not JsonList entries)
            return new FetchTransactionHistoryResult(new ErrorInfo(null, "History list could not be found in response"));
        // Entries that aren't maps are skipped; the rest come newest first.
        return new FetchTransactionHistoryResult([.. entries.OfType<JsonMap>().Select(Read).OrderByDescending(static entry => entry.TransactionDate)]);

        // A missing or unreadable time becomes the present one, which puts the entry ahead of
        // those from the past.
        static TransactionHistory Read(JsonMap entry) => new(
            CollectionsUtil.GetString(entry, "transaction_identifier"), CollectionsUtil.GetString(entry, "product_id"), CollectionsUtil.GetString(entry, "os"),
            DateTimeOffset.TryParse(CollectionsUtil.GetString(entry, "occurred_at"), CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
                ? time
                : new DateTimeOffset(WallClock.LocalNow));
    }

    public override async Task<QStoreDataResult> GetQStoreData(string? deepLinkUri)
    {
        // Without a begun start there is nothing to wait for, so this comes before the wait.
        if (_storeInitTaskCompletionSource == null) return Failed(NotInitialized);
        var wait = await WaitForStore().InPlace();
        if (wait == StoreWait.TimedOut)
            return Failed(
                $"Timed out after {_settings.StoreInitTimeout.TotalSeconds}s waiting for store to initialize. code=get_qstore_data_store_init_timed_out");
        if (wait == StoreWait.Failed) return Failed("Store failed to initialize. code=get_qstore_data_store_init_failed");
        var ended = await Store.GetQStoreData().Ended();
        // Result is read only after this check, so it neither blocks nor throws.
        if (!ended.IsCompletedSuccessfully) return Failed("Task was cancelled or faulted.");
        var data = ended.Result;
        // A failure, or a request without a deep link, gets the store's answer unchanged; only a
        // link calls for an address.
        if (!data.IsSuccessful || string.IsNullOrEmpty(deepLinkUri)) return data;
        // A malformed link, a missing shop host and a missing session all throw inside, and each
        // becomes a failed result here.
        try
        {
            return new QStoreDataResult(BuildWebStoreAddress(new Uri(deepLinkUri), data), data.CountryOfPurchase, data.Currency);
        }
        catch (Exception error)
        {
            return Failed(error.Message);
        }

        static QStoreDataResult Failed(string message) => new(new ErrorInfo(null, message));
    }

    private async Task AskForFirstPrices()
    {
        var ended = await new RetryHelper<SubscriptionIntroductoryPricingEligibilityResult>(
            _inAppPurchaseService.GetSubscriptionIntroductoryPricingStatus,
            _settings.SubscriptionIntroPricingEligibilityMaxRetry,
            _settings.SubscriptionIntroPricingEligibilityInitialDelay,
            _settings.SubscriptionIntroPricingEligibilityIntervalMultiplier,
            _settings.SubscriptionIntroPricingEligibilityMaxRetryDelay,
            _logger, _settings.ThreadDispatcher)
            .RunTask()
            .InPlace();
        // Only a successful answer replaces the property; after a failure it keeps its earlier
        // value.
        if (ended is { IsSuccessful: true, Response: { } answer }) SubscriptionIntroductoryPricingEligibility = new ReadOnlyDictionary<string, object>(answer);
    }

    /// <summary>It lets whoever has it buy as this player.</summary>
    private string BuildWebStoreAddress(Uri deepLink, QStoreDataResult data)
    {
        // Caught in GetQStoreData, whose caller gets this message in a failed result.
        if (string.IsNullOrEmpty(_settings.WebStoreHost)) throw new InvalidOperationException("There is no shop on the web.");
        // Pieces without "=" are dropped, and the first of repeated names wins; without DistinctBy
        // a repeated name would make ToDictionary throw. "?vt=a%20b&vt=c&x" gives just vt with "a
        // b". Values are unescaped, names aren't.
        var link = deepLink.Query.TrimStart('?').Split('&').Select(static pair => pair.Split('=', 2)).Where(static pair => pair.Length == 2)
            .DistinctBy(static pair => pair[0]).ToDictionary(static pair => pair[0], static pair => Uri.UnescapeDataString(pair[1]).Trim());
        var session = _serviceClient!.Session!;
        (string Key, string? Value)[] query =
        [
            ("player_id", session.PlayerId.ToString()),
            ("locale", _settings.InitialWebLocale),
            ("currency", data.Currency),
            ("country_of_purchase", data.CountryOfPurchase),
            ("vt", link.GetValueOrDefault("vt", "")), ("duuid", link.GetValueOrDefault("duuid", "")), ("token", session.Token),
        ];
        // Currency and country disappear when empty, while other names stay with nothing after the
        // "=". With no currency and a link that has no vt, the address has "vt=" but no
        // "currency".
        var written = query.Where(static pair => !string.IsNullOrEmpty(pair.Value) || pair.Key is not ("currency" or "country_of_purchase"))
            .Select(static pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value ?? "")}");
        return $"https://{_settings.WebStoreHost}/{Uri.EscapeDataString(_settings.OrvaneAppId ?? "")}?{string.Join('&', written)}";
    }

    private async Task RestoreAtStore()
    {
        // If the store isn't ready, listeners still get an answer: false, with no list. If it is,
        // this method raises nothing and leaves the rest to the store.
        if (_storeInitTaskCompletionSource != null && await WaitForStore().InPlace() == StoreWait.Ready) Store.RestorePurchases();
        else OnPurchaseRestoredEvent(false, null);
    }
}
