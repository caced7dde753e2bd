/*
 * Drives an Amazon billing plug-in. Requests go out as named calls with JSON arguments, and the
 * answers come back through the callback methods, which complete the task source somebody is
 * waiting on. The constructor registers the callbacks, Initialize binds the service, and
 * PostInitialize asks for purchases the shop still holds. Product answers arrive in batches, are
 * gathered in shared fields under a lock, and are read together once the last one is in. A
 * purchase answer is matched with its stored request, saved as a record, and then used to settle
 * the purchase task.
 */
using System.Globalization;
using Orvane.Core.OstelScriptHelper;

namespace Orvane.Payments.IAP.Impl;

/// <summary>A shop that is asked for products a hundred at a time, and tells no amounts, only what to show.</summary>
public sealed class AmazonStore : StoreCommon
{
    private const int UnexpectedException = 10000;
    /// <summary>
    /// The largest number of ids put into one getItemSkus call.
    /// </summary>
    private const int MaxSkuRequest = 100;

    private readonly AmazonTransactionFactory _transactionFactory;
    private readonly IBillingPlugin _billingService;
    private readonly TaskLock _fetchProductsLock = new();
    /// <summary>
    /// Receipts already dealt with. Since OnResume makes the shop report what it holds again, this
    /// set keeps OnPurchaseCallback from saving the same purchase twice. It lasts only as long as
    /// this object.
    /// </summary>
    private readonly HashSet<string> _completedTransactions = [];
    private readonly List<string?> _productsResponse = [];
    /// <summary>
    /// The number of answers that completes the current fetch.
    /// </summary>
    private int _totalBatches;
    private TaskCompletionSource<Result>? _nativeFetchProductsCompletionSource;
    private TaskCompletionSource<Result>? _initializationCompletionSource;
    private TaskCompletionSource<UserDataResult>? _getUserDataCompletionSource;
    /// <summary>
    /// Taken from a successful initialization answer and copied into completed records.
    /// </summary>
    private bool _sandboxMode;

    /// <param name="createPlugin">Gets the class's name and what its constructor is told.</param>
    public AmazonStore(
        InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseSettings settings,
        IPassthroughDataRepository passthroughDataRepository,
        InAppPurchaseTracker tracker, CatalogServiceBase catalogService, Func<string, string?[], IBillingPlugin> createPlugin,
        AmazonTransactionFactory? transactionFactory = null)
        : base(inAppPurchaser, settings, inAppPurchaseService, passthroughDataRepository, tracker, catalogService)
    {
        _transactionFactory = transactionFactory ?? new AmazonTransactionFactory(inAppPurchaser, inAppPurchaseService, tracker, settings);
        _billingService = createPlugin("AmazonBillingService", [PluginCallbackBridge.ObjectName]);
        // Callbacks are registered before Initialize can bind the service, so the answer to
        // binding has somewhere to go.
        _billingService.Call("setCallback", GetCallbacksInString());
    }

    public override TransactionFactoryBase TransactionFactory => _transactionFactory;
    protected override string StorePrefix => "amazon_";

    /// <summary>
    /// The source is stored before bindService is called, so even an immediate answer finds it.
    /// </summary>
    public override Task<Result> Initialize() =>
        Connect(_initializationCompletionSource = new(), () => _billingService.Call("bindService"), "Amazon Initialize timeout occurred.");

    public override bool PostInitialize()
    {
        OnResume();
        return true;
    }

    /// <summary>Whatever the shop still holds comes once more.</summary>
    public override void OnResume() => _billingService.Call("getPurchases", Json.Serialize(new JsonMap { ["reset"] = false }));

    public override void Dispose()
    {
        UnregisterCallbacks();
        _billingService.Call("unbindService");
    }

    public override Task<FetchStoreProductsResult> FetchStoreProducts(IEnumerable<string> productIds)
    {
        // The sequence is read once, before waiting for the lock, so later changes to it have no
        // effect.
        var ids = productIds.ToList();
        // One fetch at a time: the response list, the batch count and the source are shared, and a
        // second fetch would clear the answers of the first.
        return _fetchProductsLock.Lock(async () =>
        {
            // The inner await yields another task, and awaiting that one throws whatever failure
            // it carries. ReadProducts therefore runs only after the wait has ended well.
            await (await NativeFetchProducts(ids)
                .Timeout(inAppPurchaseSettings.StoreFetchProductsTimeout, inAppPurchaseSettings.ThreadDispatcher)
                .InPlace()).InPlace();
            return ReadProducts();
        });
    }

    public override Task<Result> Purchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams)
    {
        // The task exists before the plug-in is called, so that a quick answer can settle it.
        CreateOrGetPurchaseTaskForProductId(request.ProductId!, out var source);
        try
        {
            _billingService.Call("purchase", Json.Serialize(new JsonMap { ["product_id"] = request.ProductId! }));
        }
        catch (Exception error)
        {
            // An exception from the call goes into the task's source instead of to the caller, who
            // has one place to look for the outcome.
            FinalizeTaskWithException(source, error, "Exception in AmazonStore.Purchase: {0}", error.Message);
        }
        return source.Task;
    }

    public override Task<Result> FinishPurchase(TransactionData transactionData)
    {
        // The transaction id is the receipt id here, because CreateRecord stores it that way. The
        // pattern turns away null data, a record without a purchase and an empty id alike.
        if (transactionData?.Purchase.Value?.TransactionId is not { Length: > 0 } receipt)
            return Task.FromResult(Result.Error(null, "Unable to Finish Transaction. Preconditions were not met. There is no receipt."));
        // Filed under the receipt id, which OnFinishPurchaseCallback reads from the answer to find
        // this task again.
        var source = CreateOrGetFinishTaskForId(receipt);
        _billingService.Call("consume", Json.Serialize(new JsonMap { ["receipt_id"] = receipt, ["fulfillment_result"] = "FULFILLED" }));
        return source.Task;
    }

    public override async Task<QStoreDataResult> GetQStoreData()
    {
        // There is one source for user data, so a second question is refused while the first is
        // open.
        if (_getUserDataCompletionSource is { Task.IsCompleted: false }) return Failed("GetUserData currently in process.");
        _getUserDataCompletionSource = new TaskCompletionSource<UserDataResult>();
        var answer = _getUserDataCompletionSource.Task;
        _billingService.Call("getUserData");
        var user = await answer.InPlace();
        if (!user.IsSuccessful) return new QStoreDataResult(user.ErrorInfo!);
        // The service needs a currency, and the first catalog item supplies it. An empty catalog
        // is therefore a failure even when the user data arrived.
        return inAppPurchaser.PurchasableItems is [var first, ..]
            ? await inAppPurchaseService.GetCountryOfPurchase(first.Currency, CountryOf(user.Marketplace)).InPlace()
            : Failed("Catalog is empty. Unable to get currency.");

        static QStoreDataResult Failed(string message) => new(new ErrorInfo(null, message));
    }

    public override void OnInitializationCallback(PluginCallbackResult result)
    {
        var answer = GetMergedDataErrorDictionary(result);
        var outcome = ReadStatus(answer);
        // A successful outcome implies that the answer was readable, since ReadStatus gives an
        // error for null.
        if (outcome.PeekSuccessful) _sandboxMode = CollectionsUtil.GetBool(answer!, "sandbox_mode");
        _initializationCompletionSource?.TrySetResult(outcome);
    }

    public override void OnGetProductsCallback(PluginCallbackResult result)
    {
        // Answers that come when no fetch is open are ignored, which also keeps SetResult from
        // being called on a completed source.
        if (_nativeFetchProductsCompletionSource is not { Task.IsCompleted: false } source) return;
        _productsResponse.Add(GetMergedDataErrorDictionaryAsString(result));
        // Answers are counted, not inspected. With three batches the third answer ends the wait,
        // whatever it says; ReadProducts judges the contents.
        if (_productsResponse.Count == _totalBatches) source.SetResult(Result.Success());
    }

    public override void OnPurchaseCallback(PluginCallbackResult result) => ReadPurchase(result, "amazon_store", (answer, purchase) =>
    {
        purchase.ProductId = CollectionsUtil.GetString(answer, "product_id");
        var receipt = CollectionsUtil.GetString(answer, "receipt_id");
        // A known receipt stops here, before a request is looked up or a record is saved.
        if (receipt != null && _completedTransactions.Contains(receipt)) return;
        var request = FindPassthroughData(receipt, purchase.ProductId);
        // An answer may lack the product id. The matched request then supplies it, and this must
        // happen before CreateRecord uses it.
        purchase.ProductId ??= request.Value?.ProductId;
        purchase.RequestId = request.Value?.PurchaseRequestId;
        var record = CreateRecord(answer, purchase.ProductId, receipt);
        purchase.IsComplete = record.State == Transaction.TransactionState.Completed;
        _transactionFactory.Save(record, request, "");
        // Saving comes before settling, so whoever awaits the purchase continues with the record
        // already stored. The receipt is remembered only if the task check succeeded and the
        // record holds a purchase.
        if (CheckAndCompletePurchaseTask(record) && record.Purchase.IsSet && receipt != null) _completedTransactions.Add(receipt);
    });

    public override void OnRestorePurchaseCallback(PluginCallbackResult result)
    {
    }

    public override void OnFinishPurchaseCallback(PluginCallbackResult result)
    {
        // Without a readable answer there is no receipt id, so no finish task can be chosen.
        if (GetMergedDataErrorDictionary(result) is { } answer)
            CheckAndSetFinishTaskResult(CollectionsUtil.GetString(answer, "receipt_id", ""), ReadStatus(answer));
    }

    public override void OnGetUserDataCallback(PluginCallbackResult result)
    {
        var answer = GetMergedDataErrorDictionary(result);
        var status = ReadStatus(answer);
        // The null check comes first to give that case its own message. TrySetResult lets a
        // repeated answer pass without an exception.
        _getUserDataCompletionSource?.TrySetResult(answer == null ? new UserDataResult(new ErrorInfo(null, "UserDataResponse from device was null."))
            : !status.IsSuccessful ? new UserDataResult(status.ErrorInfo!)
            : new UserDataResult(CollectionsUtil.GetString(answer, "userId", ""), CollectionsUtil.GetString(answer, "marketplace", "")));
    }

    protected override string GetMessageForNativeLogCode(int nativeCode) => nativeCode switch
    {
        UnexpectedException => "Unexpected Exception occurred in the native plugin",
        10001 => "Remote Exception occurred in the native plugin due to connection error",
        10002 => "Json parse exception occurred in the native plugin",
        10007 => "Amazon native product data response failed",
        10008 => "Amazon native purchase response failed",
        10009 => "Amazon native purchase updates response failed",
        10014 => "Amazon native user data response failed",
        _ => "Error message not found",
    };

    /// <summary>Null for a market that is no country: the service then finds out by itself.</summary>
    private static string? CountryOf(string marketplace)
    {
        try
        {
            // RegionInfo turns a two-letter code into three letters, for example US into USA, and
            // throws ArgumentException for a name it doesn't know.
            return new RegionInfo(marketplace).ThreeLetterISORegionName;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    private Result ReadStatus(JsonMap? answer) => answer == null ? Result.Error(null, "The plug-in's answer can't be read.")
        : CollectionsUtil.GetBool(answer, "status") ? Result.Success()
        : Result.Error(null, GetNativeLogCodeMessage(CollectionsUtil.GetInt(answer, "errorCode"), CollectionsUtil.GetString(answer, "errorMessage", "")));

    private TransactionData CreateRecord(JsonMap answer, string? productId, string? receipt)
    {
        // The receipt id goes in as the transaction id, and the receipt text itself stays empty.
        if (CollectionsUtil.GetBool(answer, "status"))
            return _transactionFactory.CreateAmazonComplete(
                productId, receipt, "", CollectionsUtil.GetString(answer, "purchase_date"), CollectionsUtil.GetString(answer, "user_id"), _sandboxMode);
        var code = CollectionsUtil.GetInt(answer, "errorCode");
        // Codes 0 and 10000 are recorded as a cancellation. Others, such as 10008, go on to become
        // a failed record with a message.
        if (code is 0 or UnexpectedException) return _transactionFactory.CreateCancelled(productId);
        var message = GetNativeLogCodeMessage(code, CollectionsUtil.GetString(answer, "errorMessage"));
        return _transactionFactory.CreateFailed(
            productId, TransactionData.FailedData.ErrorType.PurchaseError,
            $"OnPurchaseCallback exception occurred: {message}. error={PurchaseFailureString}, category=purchase_exception");
    }

    private Task<Result> NativeFetchProducts(List<string> ids)
    {
        // Clearing and counting must come before the first call, because answers are added to this
        // list and measured against that count.
        _productsResponse.Clear();
        // 250 ids make three batches of 100, 100 and 50.
        var batches = ids.Chunk(MaxSkuRequest).ToList();
        _totalBatches = batches.Count;
        // With no ids no call is made, so no answer could complete a source. ReadProducts then
        // finds no responses and reports EmptyResponse.
        if (_totalBatches == 0) return Task.FromResult(Result.Success());
        var source = _nativeFetchProductsCompletionSource = new TaskCompletionSource<Result>();
        foreach (var batch in batches) _billingService.Call("getItemSkus", Json.Serialize(batch));
        return source.Task;
    }

    private FetchStoreProductsResult ReadProducts()
    {
        if (_productsResponse.Count == 0) return new FetchStoreProductsResult(FetchStoreProductsError.EmptyResponse);
        var (valid, invalid) = (new List<StoreProduct>(), new List<StoreProduct>());
        // One unreadable or failed batch, or one without products, fails the whole fetch, and
        // products read from earlier batches are not returned.
        foreach (var text in _productsResponse)
        {
            if (Json.Deserialize(text) is not JsonMap answer || !CollectionsUtil.GetBool(answer, "status"))
                return new FetchStoreProductsResult(FetchStoreProductsError.InvalidResponse, "product response: " + text);
            if (CollectionsUtil.GetObject(answer, "products") is not JsonList { Count: > 0 } products)
                return new FetchStoreProductsResult(FetchStoreProductsError.InvalidResponse, "products was missing from: " + text);
            foreach (var entry in products.OfType<JsonMap>())
            {
                // A product that is invalid, or that the valid list already contains, is put among
                // the invalid ones.
                var product = new StoreProduct(
                    CollectionsUtil.GetString(entry, "product_id"), CollectionsUtil.GetString(entry, "title"), CollectionsUtil.GetString(entry, "description"),
                    CollectionsUtil.GetString(entry, "price"), null, 0);
                (product.IsValid && !valid.Contains(product) ? valid : invalid).Add(product);
            }
        }
        return new FetchStoreProductsResult(valid, invalid);
    }

    private sealed class UserDataResult : Result
    {
        public UserDataResult(string userID, string marketplace) : base(null) => (UserID, Marketplace) = (userID, marketplace);

        public UserDataResult(ErrorInfo error) : base(error)
        {
        }

        public string UserID { get; } = "";
        public string Marketplace { get; } = "";
    }
}
