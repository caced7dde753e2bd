/*
 * Drives the billing plug-in for Google Play: connecting, fetching products, finishing purchases
 * and restoring earlier ones. Requests go out through _billingService as a method name with texts,
 * and the answers come back later in the callback methods. Task sources link the two: one field
 * for the connection, one for the product query, and tasks kept by purchase token for finishing.
 * Initialize has to connect before PostInitialize asks for purchases that the shop still holds.
 */
using System.Globalization;
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

/// <summary>The phone's own shop. What it says about purchases stands in the other file.</summary>
public sealed partial class GooglePlayStore : StoreCommon
{
    private const int ReclaimMaxRetries = 5;
    private const string ItemTypeInApp = "inapp";
    private const string ItemTypeSubs = "subs";
    /// <summary>
    /// Prices arrive in millionths of the currency unit: 4990000 divided by this is 4.99.
    /// </summary>
    private const decimal MicroUnits = 1000000;
    private const int NotSupported = -2;
    private const int BillingServiceDisconnected = 10011;
    private const int BillingServiceReconnected = 10012;
    private const int BillingServiceConnected = 10013;

    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<GooglePlayStore>();
    private readonly GooglePlayTransactionFactory _transactionFactory;
    private readonly IBillingPlugin _billingService;
    /// <summary>
    /// An incomplete task here means that a connection attempt is under way. Initialize then hands
    /// out the same task, and the callback accepts an answer only in that state.
    /// </summary>
    private TaskCompletionSource<Result>? _initializationCompletionSource;
    private TaskCompletionSource<string?>? _nativeFetchProductsCompletionSource;

    /// <param name="createPlugin">Gets the class's name and what its constructor is told.</param>
    public GooglePlayStore(
        InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseSettings settings,
        IPassthroughDataRepository passthroughDataRepository,
        InAppPurchaseTracker tracker, CatalogServiceBase catalogService, Func<string, string?[], IBillingPlugin> createPlugin,
        GooglePlayTransactionFactory? transactionFactory = null)
        : base(inAppPurchaser, settings, inAppPurchaseService, passthroughDataRepository, tracker, catalogService)
    {
        _transactionFactory = transactionFactory ?? new GooglePlayTransactionFactory(inAppPurchaser, inAppPurchaseService, tracker, settings);
        // The plug-in learns here, once, which object and callback ids to answer to; later calls
        // carry no return address.
        _billingService = createPlugin("GooglePlayBillingBridge", [PluginCallbackBridge.ObjectName, settings.GooglePublicKey, GetCallbacksInString()]);
    }

    public override TransactionFactoryBase TransactionFactory => _transactionFactory;
    protected override string StorePrefix => "google_play_";

    /// <summary>Each attempt connects anew, unless one is still under way.</summary>
    public override Task<Result> Initialize() => _initializationCompletionSource is { Task.IsCompleted: false } running
        ? running.Task
        : Connect(_initializationCompletionSource = new(), () => _billingService.Call("startServiceConnection"), "GooglePlay Initialize timeout occurred.");

    /// <summary>Whatever the shop still holds comes once more.</summary>
    public override bool PostInitialize()
    {
        inAppPurchaser.GetSubscriptionIntroductoryPricingEligibility();
        _billingService.Call("getPurchases");
        return true;
    }

    public override void Dispose()
    {
        // Callbacks go first, so that nothing the plug-in sends while it is being destroyed
        // reaches this store.
        UnregisterCallbacks();
        _billingService.Call("destroy");
    }

    /// <summary>
    /// Sends the ids as a JSON array and waits, within StoreFetchProductsTimeout, for
    /// OnGetProductsCallback to supply the answer's text. ReadProducts then makes product lists or
    /// an error of it.
    /// </summary>
    public override async Task<FetchStoreProductsResult> FetchStoreProducts(IEnumerable<string> productIds)
    {
        var ids = productIds.ToList();
        // The source must be in its field before the plug-in is called, or an immediate answer
        // would find nothing to complete.
        var source = _nativeFetchProductsCompletionSource = new TaskCompletionSource<string?>();
        // Without ids the shop isn't asked at all; the null text makes ReadProducts return
        // EmptyResponse.
        if (ids.Count == 0) source.SetResult(null);
        else _billingService.Call("getProductDetailsAsync", Json.Serialize(ids));
        // There are two awaits because the timed wait yields a task rather than the text. The
        // outer one takes the text out of that task, or throws if it failed.
        return ReadProducts(
            await (await source.Task.Timeout(inAppPurchaseSettings.StoreFetchProductsTimeout, inAppPurchaseSettings.ThreadDispatcher).InPlace()).InPlace());
    }

    public override Task<Result> FinishPurchase(TransactionData transactionData)
    {
        if (transactionData?.Purchase.Value?.GooglePlay.Value is not { PurchaseToken: { } token })
            return Task.FromResult(Result.Error(null, "Unable to Finish Transaction. Preconditions were not met. There is no purchase token."));
        // Kept by token, because the token is what OnFinishPurchaseCallback gets back to tell
        // which purchase was finished.
        var source = CreateOrGetFinishTaskForId(token);
        // The item's type decides how to finish, so a product missing from the catalogue sets off
        // a new fetch first. The caller already holds the task meanwhile; each branch of FindAnew
        // either sets its result or goes on to Consume.
        if (Find() is { } item) Consume(item);
        else FindAnew().LogIfAnyErrors(_logger, nameof(FinishPurchase));
        return source.Task;

        async Task FindAnew()
        {
            // Ended waits without throwing, so a failed fetch becomes an error on the finish task.
            // A fetch that succeeds but still doesn't bring the product ends as an invalid product
            // id.
            var ended = await inAppPurchaser.FetchProducts().Ended();
            if (!ended.IsCompletedSuccessfully) CheckAndSetFinishTaskResult(token, Result.Error(null, "Error trying to fetchproducts"));
            else if (Find() is { } found) Consume(found);
            else CheckAndSetFinishTaskResult(token, Result.Error(null, "Invalid productId " + transactionData.ProductId));
        }

        // A dictionary takes no null key, so a missing product id is looked up as an empty text.
        PurchasableItem? Find() => inAppPurchaser.PurchasableItemsByProductId.GetValueOrDefault(transactionData.ProductId ?? "");

        // A durable item is never consumed at the shop and succeeds at once. For other types the
        // task stays open until the plug-in answers consumeAsync.
        void Consume(PurchasableItem known)
        {
            if (known.Type == ProductTypeConstants.DURABLE) CheckAndSetFinishTaskResult(token, Result.Success()); // the player keeps it
            else _billingService.Call("consumeAsync", Json.Serialize(new JsonMap { ["token"] = token, ["itemType"] = ItemType(known) }));
        }
    }

    public override void SubscriptionManualReclaim() => _billingService.Call("reclaim");
    public override void RestorePurchases() => _billingService.Call("reclaim");

    /// <summary>
    /// The country is asked for by the currency of the first catalogue item, so a null or empty
    /// catalogue can only give an error.
    /// </summary>
    public override Task<QStoreDataResult> GetQStoreData() => inAppPurchaser.PurchasableItems is not [var first, ..]
        ? Task.FromResult(new QStoreDataResult(new ErrorInfo(null, "Catalog is empty. Unable to get currency.")))
        : inAppPurchaseService.GetCountryOfPurchase(first.Currency, null);

    public override void OnResume()
    {
    }

    public override void OnInitializationCallback(PluginCallbackResult result)
    {
        // A completed source would throw on a second SetResult, so a late or repeated answer is
        // dropped here, as is one that can't be read.
        if (_initializationCompletionSource is not { Task.IsCompleted: false } source || GetMergedDataErrorDictionary(result) is not { } answer) return;
        if (CollectionsUtil.GetBool(answer, "status"))
        {
            source.SetResult(Result.Success());
            return;
        }
        var (code, message) = (CollectionsUtil.GetInt(answer, "errorCode"), CollectionsUtil.GetString(answer, "errorMessage", ""));
        // For NotSupported the standard text is kept and the plug-in's own message is added after
        // "SubMessage". With other codes the message is handed to GetNativeLogCodeMessage along
        // with the code.
        source.SetResult(
            Result.Error(
                null, code == NotSupported ? $"{GetNativeLogCodeMessage(code, null)}, SubMessage : {message}" : GetNativeLogCodeMessage(code, message)));
    }

    /// <summary>
    /// Only text is passed on; the parsing happens in the waiting FetchStoreProducts. An unreadable
    /// answer becomes a sentence that isn't JSON, so ReadProducts reports CouldNotReachStore with
    /// the raw data and error in its message.
    /// </summary>
    public override void OnGetProductsCallback(PluginCallbackResult result)
    {
        if (_nativeFetchProductsCompletionSource is { Task.IsCompleted: false } source)
            source.SetResult(
                GetMergedDataErrorDictionary(result) == null
                    ? $"Invalid callback response, data={result?.Data} error={result?.Error}"
                    : GetMergedDataErrorDictionaryAsString(result));
    }

    public override void OnFinishPurchaseCallback(PluginCallbackResult result)
    {
        if (GetMergedDataErrorDictionary(result) is not { } answer) return;
        // A false status still settles the task, as an error that carries the plug-in's code, so
        // the caller doesn't wait on.
        CheckAndSetFinishTaskResult(
            CollectionsUtil.GetString(answer, "token", ""),
            CollectionsUtil.GetBool(answer, "status")
                ? Result.Success()
                : Result.Error(null, $"ErrorCode = {CollectionsUtil.GetString(answer, "errorCode", "")}"));
    }

    public override void OnRestorePurchaseCallback(PluginCallbackResult result)
    {
        // An unreadable answer counts as a failed restore, just like a false status. An empty list
        // of receipts further down is a success with nothing to give back, and the service isn't
        // asked.
        if (GetMergedDataErrorDictionary(result) is not { } answer || !CollectionsUtil.GetBool(answer, "status"))
        {
            inAppPurchaser.OnPurchaseRestoredEvent(false, null);
            return;
        }
        // The answer has the signature as key and the receipt as value: {"sigA": "receiptA"}
        // becomes one entry with receipt_data "receiptA" and receipt_signature "sigA".
        var receipts = CollectionsUtil.GetDictionaryOrDefault(answer, "receipts")
            .Select(static pair => new JsonMap { ["receipt_data"] = pair.Value, ["receipt_signature"] = pair.Key })
            .ToList();
        if (receipts.Count == 0) inAppPurchaser.OnPurchaseRestoredEvent(true, null);
        else Reclaim(() => inAppPurchaseService.Reclaim(null, receipts), ReclaimMaxRetries);
    }

    public override void OnNativeLogCallback(PluginCallbackResult result)
    {
        base.OnNativeLogCallback(result);
        // Only connection changes are tracked. Codes -1 and 10011 both count as disconnected;
        // other codes and unreadable logs give null and send nothing.
        var change = GetMergedDataErrorDictionary(result) is not { } log ? null : CollectionsUtil.GetInt(log, "logCode") switch
        {
            -1 or BillingServiceDisconnected => "disconnected",
            BillingServiceReconnected => "Reconnected",
            BillingServiceConnected => "Connected",
            _ => null,
        };
        if (change != null) tracker.Track(inAppPurchaser.SessionId, "native_plugin_android", "state_change", change);
    }

    protected override string GetMessageForNativeLogCode(int nativeCode) => nativeCode switch
    {
        NotSupported => "Billing is not supported for this device",
        3 => "Billing unavailable",
        7 => "Item already owned",
        10000 => "Unexpected Exception occurred in the native plugin",
        10001 => "Remote Exception occurred in the native plugin due to connection error",
        10002 => "Json parse exception occurred in the native plugin",
        10004 => "Receipt signature validation failed. Please make sure the GooglePlayKey is valid",
        10010 => "InAppBillingService is null",
        BillingServiceDisconnected => "Google Billing service disconnected",
        BillingServiceReconnected => "Google Billing service reconnected",
        BillingServiceConnected => "Google Billing service connected",
        _ => "Error message not found",
    };

    private static string ItemType(PurchasableItem item) => item.Subscription ? ItemTypeSubs : ItemTypeInApp;

    /// <summary>
    /// Checks from the outside in, and the first failure decides the error: no text is
    /// EmptyResponse, text that isn't a JSON object is CouldNotReachStore, a false status or a
    /// missing list is InvalidResponse. The last three put what they received into the message.
    /// </summary>
    private FetchStoreProductsResult ReadProducts(string? text)
    {
        if (text == null) return new FetchStoreProductsResult(FetchStoreProductsError.EmptyResponse);
        if (Json.Deserialize(text) is not JsonMap answer)
            return new FetchStoreProductsResult(
                FetchStoreProductsError.CouldNotReachStore,
                $"FetchProducts: bad response={text} code={GetProductsFailureString} category=fetch_products_bad_response");
        if (!CollectionsUtil.GetBool(answer, "status"))
            return new FetchStoreProductsResult(
                FetchStoreProductsError.InvalidResponse,
                $"FetchProducts: response has status false, response_string={text} code={GetProductsFailureString} category=fetch_products_response_status_false");
        if (CollectionsUtil.GetObject(answer, "products") is not JsonList products)
            return new FetchStoreProductsResult(
                FetchStoreProductsError.InvalidResponse,
                $"FetchProducts: missing list of products, response_string={CollectionsUtil.GetString(answer, "products", "")} code={GetProductsFailureString} category=products_list_missing");
        // Entries that aren't JSON objects are skipped. A price that can't be read becomes 0
        // without dropping the product, and the invariant culture keeps the phone's own number
        // format out of the parsing.
        var read = products.OfType<JsonMap>().Select(static entry => new StoreProduct(
            CollectionsUtil.GetString(entry, "productId"),
            CollectionsUtil.GetString(entry, "title"),
            CollectionsUtil.GetString(entry, "description"),
            CollectionsUtil.GetString(entry, "price"),
            CollectionsUtil.GetString(entry, "price_currency_code"),
            decimal.TryParse(CollectionsUtil.GetString(entry, "price_amount_micros", "0"), NumberStyles.Number, CultureInfo.InvariantCulture, out var micros)
                ? micros / MicroUnits
                : 0))
            .ToLookup(static product => product.IsValid);
        // A lookup gives an empty group for a key it lacks, so neither list needs a check when all
        // products fall on one side.
        return new FetchStoreProductsResult([.. read[true]], [.. read[false]]);
    }
}
