/*
 * Connects the purchaser to an Apple store adapter, which answers with JSON through the callback
 * methods. Initialize hands over the callback names, and PostInitialize then starts the adapter's
 * later work and asks about introductory prices. A product fetch waits on a shared task source,
 * while purchases wait on tasks kept by product id. OnPurchaseCallback turns the reported state
 * into a record, saves it and settles the purchase task. The adapter's list of purchases in flight
 * decides which stored requests may be forgotten.
 */
using System.Globalization;
using Orvane.Core.OstelScriptHelper;

namespace Orvane.Payments.IAP.Impl;

public class AppleTransactionFactory(
    InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
    Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayFunc = null)
    : TransactionFactoryBase(inAppPurchaser, inAppPurchaseService, tracker, settings, delayFunc)
{
    public override Transaction Create(TransactionData data, Option<PassthroughData> passthroughData) => new SimulationTransaction(data, passthroughData);
}

/// <summary>A shop that knows which purchases it is still working on, so that requests of others can be forgotten.</summary>
public sealed class AppleStore(
    InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseSettings settings,
    IPassthroughDataRepository passthroughDataRepository,
    InAppPurchaseTracker tracker, IAppleStoreAdapter storeAdapter, AppleStore.AppleStoreType storeType, CatalogServiceBase catalogService,
    AppleTransactionFactory? factoryOverride = null)
    : StoreCommon(inAppPurchaser, settings, inAppPurchaseService, passthroughDataRepository, tracker, catalogService)
{
    private const string SKErrorDomain = "SKErrorDomain";

    private readonly AppleTransactionFactory _transactionFactory =
        factoryOverride ?? new AppleTransactionFactory(inAppPurchaser, inAppPurchaseService, tracker, settings);
    /// <summary>
    /// The source of the latest fetch, completed by OnGetProductsCallback.
    /// </summary>
    private TaskCompletionSource<string?>? _nativeFetchProductsCompletionSource;

    /// <summary>
    /// The transaction_state number in an answer is cast straight to this type, so the values must
    /// stay in step with what the adapter sends.
    /// </summary>
    public enum SKPaymentTransactionState
    {
        Purchasing = 0,
        Purchased = 1,
        Failed = 2,
        Restored = 3,
        Deferred = 4,
    }

    /// <summary>
    /// Cast from error_code, and meaningful only together with the domain SKErrorDomain.
    /// </summary>
    public enum SKError
    {
        Unknown = 0,
        ClientInvalid = 1,
        PaymentCancelled = 2,
        PaymentInvalid = 3,
        PaymentNotAllowed = 4,
    }

    public enum AppleStoreType
    {
        IOS = 0,
        MAC = 1,
    }

    public override TransactionFactoryBase TransactionFactory => _transactionFactory;
    public override bool CanAccessInflightPurchases => true;

    protected override string StorePrefix => storeType switch
    {
        AppleStoreType.IOS => "ios_",
        AppleStoreType.MAC => "mac_",
        _ => "unknown_apple_",
    };

    public override Task<Result> Initialize()
    {
        // Success is reported at once, without waiting for an answer, and OnInitializationCallback
        // accordingly does nothing.
        storeAdapter.Initialize(PluginCallbackBridge.ObjectName, GetCallbacksInString());
        return Task.FromResult(Result.Success());
    }

    public override bool PostInitialize()
    {
        storeAdapter.PostInitialize();
        inAppPurchaser.GetSubscriptionIntroductoryPricingEligibility();
        return true;
    }

    public override void OnResume()
    {
    }

    public override void Dispose()
    {
        storeAdapter.UnregisterCallbacks();
        UnregisterCallbacks();
    }

    public override async Task<FetchStoreProductsResult> FetchStoreProducts(IEnumerable<string> productIds)
    {
        // The source is stored before the adapter is asked, so an answer that arrives during the
        // call isn't lost.
        var source = _nativeFetchProductsCompletionSource = new TaskCompletionSource<string?>();
        // Ids travel as one text: "a" and "b" become "a,b". An id must therefore contain no comma.
        storeAdapter.GetProducts(string.Join(',', productIds));
        // The first await yields another task and the second takes its text, or throws the failure
        // it carries, before anything is read.
        return ReadProducts(
            await (await source.Task.Timeout(inAppPurchaseSettings.StoreFetchProductsTimeout, inAppPurchaseSettings.ThreadDispatcher).InPlace()).InPlace());
    }

    public override Task<Result> Purchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams)
    {
        // Creating the task first lets a quick answer find it.
        CreateOrGetPurchaseTaskForProductId(request.ProductId!, out var source);
        storeAdapter.Purchase(request.ProductId!, request.RequestId);
        return source.Task;
    }

    public override Task<Result> FinishPurchase(TransactionData transactionData)
    {
        if (transactionData?.Purchase.Value?.TransactionId is not { } transaction)
            return Task.FromResult(Result.Error(null, "Unable to Finish Transaction. TransactionId was not available."));
        // Success means only that the request was handed over. A failure reported later reaches
        // the tracker through OnFinishPurchaseCallback, not this task.
        storeAdapter.FinishPurchase(transaction);
        return Task.FromResult(Result.Success());
    }

    public override void SubscriptionManualReclaim() => storeAdapter.RefreshReceipt(true);
    public override void RestorePurchases() => storeAdapter.RefreshReceipt(true);
    /// <summary>
    /// If the list can't be read, the purchase counts as not in flight.
    /// </summary>
    public override bool IsPurchaseInflight(string productId) =>
        GetInflightPurchases() is { IsSuccessful: true } known && known.SuccessValue.Contains(productId);

    public override void PruneNonInflightPassthroughData()
    {
        // Pruning needs a successful, non-empty list. With an empty one, PrunePassthroughData
        // would drop each request that has no transaction yet.
        if (GetInflightPurchases() is { IsSuccessful: true, SuccessValue: { Count: > 0 } inflight }) PrunePassthroughData(inflight);
    }

    /// <summary>
    /// Asks the adapter directly and gets the answer at once, without a callback. An unreadable
    /// answer and a failure status give different messages, and both include the raw text for
    /// diagnosis.
    /// </summary>
    public Result<List<string>, ErrorInfo> GetInflightPurchases()
    {
        var text = storeAdapter.GetInflightPurchases();
        var answer = Json.Deserialize(text) as JsonMap;
        if (answer != null && CollectionsUtil.GetBool(answer, "status"))
            return Result<List<string>, ErrorInfo>.Success(CollectionsUtil.GetListOrDefault<string>(answer, "product_identifiers"));
        var what = answer == null ? "GetInflightPurchases response is null." : "GetInflightPurchases has a failure status.";
        return Result<List<string>, ErrorInfo>.Error(
            new ErrorInfo(null, $"{what} response_string={text}, code={GetInflightPurchasesFailureString}"), useErrorInfo: true);
    }

    public override Task<QStoreDataResult> GetQStoreData()
    {
        // The currency comes from the first catalog item, so an empty catalog or an item without a
        // currency ends the question early.
        if (inAppPurchaser.PurchasableItems is not [var first, ..]) return Task.FromResult(Failed("Catalog is empty. Unable to get currency."));
        if (string.IsNullOrEmpty(first.Currency)) return Task.FromResult(Failed("Currency is invalid"));
        // The adapter's own country is preferred. Only when it has none is the purchase service
        // asked, with no country given.
        return storeAdapter.GetCountryOfPurchase() is { Length: > 0 } country
            ? Task.FromResult(new QStoreDataResult("", country, first.Currency))
            : inAppPurchaseService.GetCountryOfPurchase(first.Currency, null);

        static QStoreDataResult Failed(string message) => new(new ErrorInfo(null, message));
    }

    public override void OnInitializationCallback(PluginCallbackResult result)
    {
    }

    /// <summary>
    /// TrySetResult ignores a repeated answer, and with no fetch started the answer is dropped.
    /// </summary>
    public override void OnGetProductsCallback(PluginCallbackResult result) =>
        _nativeFetchProductsCompletionSource?.TrySetResult(GetMergedDataErrorDictionaryAsString(result));

    public override void OnPurchaseCallback(PluginCallbackResult result) => ReadPurchase(result, "ios_store", (answer, purchase) =>
    {
        purchase.ProductId = CollectionsUtil.GetString(answer, "product_identifier");
        // The cast accepts numbers outside the enum. A 7, for example, matches no case in
        // CreateRecord and ends as an unknown record.
        var state = (SKPaymentTransactionState)CollectionsUtil.GetInt(answer, "transaction_state");
        // Purchasing is only progress. Leaving here keeps the request and the waiting task
        // untouched until a later state arrives.
        if (state == SKPaymentTransactionState.Purchasing) return;
        var transaction = CollectionsUtil.GetString(answer, "transaction_identifier");
        var request = FindPassthroughData(transaction, purchase.ProductId);
        // A failed purchase, for example, reads "2 - Failed".
        purchase.Detail = $"{(int)state} - {state}";
        purchase.RequestId = request.Value?.PurchaseRequestId;
        var record = CreateRecord(answer, state, purchase.ProductId, transaction);
        purchase.IsComplete = record.State == Transaction.TransactionState.Completed;
        // Saved before the task is settled, so code that awaits the purchase continues with the
        // record already stored.
        _transactionFactory.Save(record, request, "");
        CheckAndCompletePurchaseTask(record);
    });

    public override void OnRestorePurchaseCallback(PluginCallbackResult result)
    {
        if (GetMergedDataErrorDictionary(result) is not { } answer) return;
        // Tells a refresh the player asked for from one that happened by itself. The first must
        // report its failure, while the second ends silently when there is no receipt.
        var isAwaited = CollectionsUtil.GetBool(answer, "isUserInitiatedRefreshReceipt");
        if (CollectionsUtil.GetBool(answer, "status") && CollectionsUtil.GetString(answer, "transaction_receipt") is { Length: > 0 } receipt)
            Reclaim(() => inAppPurchaseService.Reclaim(receipt), inAppPurchaseSettings.TransactionMaxRetries, isAwaited);
        else if (isAwaited) inAppPurchaser.OnPurchaseRestoredEvent(false, null);
    }

    public override void OnFinishPurchaseCallback(PluginCallbackResult result)
    {
        // Only failures go further, since FinishPurchase has already given its caller a completed
        // result.
        if (GetMergedDataErrorDictionary(result) is not { } answer || CollectionsUtil.GetBool(answer, "status")) return;
        // Takes the first text that isn't empty. If errorCode is missing and error_code is "2",
        // the result is "2"; the message serves only when both codes are absent.
        var code = ((string[])["errorCode", "error_code", "error_message"]).Select(key => CollectionsUtil.GetString(answer, key, ""))
            .FirstOrDefault(static text => text != "")
            ?? "";
        tracker.Track(
            "", "finishPurchase", "failed", CollectionsUtil.GetString(answer, "error_domain", ""), code, CollectionsUtil.GetString(answer, "errorMessage", ""));
    }

    /// <summary>
    /// Both parts must match, because code 2 means a cancelled payment only within this domain.
    /// </summary>
    private static bool IsCancelledTransaction(int code, string? domain) => domain == SKErrorDomain && (SKError)code == SKError.PaymentCancelled;

    private static FetchStoreProductsResult ReadProducts(string? text)
    {
        const string Invalid = "invalid response from itune";
        // The checks go from the outside in: no text, text that is no JSON object, a failure
        // status, then no product list. Each step relies on the one before it. An empty product
        // list passes and gives two empty results.
        if (text == null) return new FetchStoreProductsResult(FetchStoreProductsError.EmptyResponse);
        if (Json.Deserialize(text) is not JsonMap answer)
            return new FetchStoreProductsResult(FetchStoreProductsError.CouldNotReachStore, "error response: " + text);
        if (!CollectionsUtil.GetBool(answer, "status"))
            return new FetchStoreProductsResult(FetchStoreProductsError.InvalidResponse, $"{Invalid} (no response or status = false): {text}");
        if (CollectionsUtil.GetObject(answer, "products") is not JsonList products)
            return new FetchStoreProductsResult(FetchStoreProductsError.InvalidResponse, $"{Invalid} (no products): {text}");
        // The amount is parsed with the invariant culture, so "4.99" stays 4.99 on a machine that
        // writes decimal commas. An amount that can't be parsed becomes 0. A lookup gives an empty
        // sequence for a missing key, so either group may be absent.
        var read = products.OfType<JsonMap>().Select(static entry => new StoreProduct(
            CollectionsUtil.GetString(entry, "product_identifier"),
            CollectionsUtil.GetString(entry, "localized_name"),
            CollectionsUtil.GetString(entry, "localized_desc"),
            CollectionsUtil.GetString(entry, "price"), CollectionsUtil.GetString(entry, "currency"),
            decimal.TryParse(CollectionsUtil.GetString(entry, "price_amount", "0"), NumberStyles.Number, CultureInfo.InvariantCulture, out var amount)
                ? amount
                : 0))
            .ToLookup(static product => product.IsValid);
        return new FetchStoreProductsResult([.. read[true]], [.. read[false]]);
    }

    private TransactionData CreateRecord(JsonMap answer, SKPaymentTransactionState state, string? productId, string? transaction)
    {
        var (receipt, date) = (CollectionsUtil.GetString(answer, "transaction_receipt"), CollectionsUtil.GetString(answer, "transaction_date"));
        switch (state)
        {
            // A restored purchase makes the same complete record as a new one.
            case SKPaymentTransactionState.Purchased or SKPaymentTransactionState.Restored:
                return _transactionFactory.CreateComplete(productId, transaction, receipt, date);
            case SKPaymentTransactionState.Deferred: return _transactionFactory.CreatePendingApproval(productId, transaction, receipt, date);
            case SKPaymentTransactionState.Failed:
                var (code, domain) = (CollectionsUtil.GetInt(answer, "error_code"), CollectionsUtil.GetString(answer, "error_domain"));
                // A cancellation gets its own kind of record, so that a player who changes their
                // mind isn't counted as a purchase error.
                return IsCancelledTransaction(code, domain)
                    ? _transactionFactory.CreateCancelled(productId)
                    : _transactionFactory.CreateFailed(
                        productId, TransactionData.FailedData.ErrorType.PurchaseError,
                        $"SKError={code}, Domain={domain}, Message={CollectionsUtil.GetString(answer, "error_message", "unknown")}");
            default: return _transactionFactory.CreateUnknown(productId);
        }
    }

    /// <summary>
    /// Forgets requests that have no transaction and whose product isn't in flight. With "a" in
    /// flight, a request for "b" without a transaction goes, while one for "a", or one for "b" with
    /// a transaction, stays. The selection is made into a list first, so nothing is removed while
    /// it is still being read.
    /// </summary>
    private void PrunePassthroughData(List<string> inflight) => PassthroughDataRepository.Remove(
        PassthroughDataRepository.SelectMany((data, transaction) => transaction.IsEmpty && !inflight.Contains(data.ProductId!)).ToList(),
        data => tracker.Track(data.PurchaseRequestId, "synchronize_purchase_requests", "delete", Transaction.GetSanitizedProductId(data.ProductId)));
}
