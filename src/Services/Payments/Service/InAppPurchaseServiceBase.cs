using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What the payments service can be asked. Nothing is asked twice here; whoever calls decides that.</summary>
public abstract class InAppPurchaseServiceBase
{
    /// <summary>A time as the service reads it: 2024-03-05T14:07:09Z.</summary>
    public static string FormatDateTime(DateTime time) => time.ToUniversalTime().ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    /// <summary>Before the player pays: may he?</summary>
    public abstract Task<InAppPurchaseServiceResult> InitializePurchase(
        PurchaseRequest? purchaseRequest, string? locale = null, string? currency = null, HashSet<string>? vendors = null, string? language = null,
        string? token = null);

    public abstract Task<InAppPurchaseServiceResult> FetchProducts(IEnumerable<string> productIds, string? currency = null, string? locale = null);
    public abstract Task<FetchCatalogProductsResult> FetchCatalogProducts(IEnumerable<StoreProduct> storeProducts);

    /// <summary>Has this really been paid? The same transaction may be asked about again and again.</summary>
    public abstract Task<CreateTransactionResult> CreateTransaction(TransactionData? transactionData, Option<PassthroughData> passthroughData);

    public abstract Task<InAppPurchaseServiceResult> FailedTransaction(TransactionData? transactionData, Option<PassthroughData> passthroughData);
    public abstract Task<InAppPurchaseServiceResult> FetchTransactionHistory(int page, int perPage);
    public abstract Task<Result<List<UnconsumedTransaction>, FetchUnconsumedError>> FetchUnconsumed(string? token = null);
    public abstract Task<ConsumeResult> Consume(string transactionId, bool includeStore = false);
    public abstract Task<Result> SubscriptionReclaim(string? appReceipt);
    public abstract Task<Result> SubscriptionReclaim(List<JsonMap> receipts);
    public abstract Task<RestorePurchasesResult> Reclaim(string? receipts = null, List<JsonMap>? receiptPairs = null);
    public abstract Task<SubscriptionIntroductoryPricingEligibilityResult> GetSubscriptionIntroductoryPricingStatus();

    /// <summary>The keys are the store's names for the products.</summary>
    public abstract Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active);

    public abstract Task<Result<MakeWebPurchaseResult, ErrorInfo>> MakeWebPurchase(
        string paymentSourceId, string? receiptEmail, string requestId, string productId, bool isUsingSavedCard, bool shouldSaveCard, string vendor,
        JsonMap? metadata = null);

    public abstract Task<InAppPurchaseServiceResult> GetConfig();
    public abstract Task<Option<IReadOnlyList<WebStoreCardInfo>>> DeleteSavedCard(IReadOnlyList<string> cardIds);
    public abstract Task<QStoreDataResult> GetCountryOfPurchase(string? currency, string? preferredCountry);
}
