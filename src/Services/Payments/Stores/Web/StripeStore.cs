/*
 * Sells products by card on a page that an IStripeAdapter opens, with configuration, catalog and
 * purchase setup coming from the payments service. Initialize fetches the configuration, hands the
 * page its key and leaves its task open for the page's answer. Purchase stores the request's
 * passthrough data, prompts on the page and returns the product's task, so the outcome comes later
 * than the call. If the prompt fails at once, StripeTransactionFactory makes a failed record,
 * which goes to the purchaser and to the purchase task.
 */
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.QLogger;
using Stage;

namespace Orvane.Payments.IAP.Impl;

public sealed class StripeTransactionFactory(
    InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings)
    : TransactionFactoryBase(inAppPurchaser, inAppPurchaseService, tracker, settings)
{
    /// <summary>
    /// The base's other Create overload ends here too, so neither can be used with this store. The
    /// factory serves for what the base makes without a Transaction, such as CreateFailed.
    /// </summary>
    public override Transaction Create(TransactionData data, Option<PassthroughData> passthroughData) =>
        throw new NotSupportedException("Payments by card have no transactions of their own kind.");
}

/// <summary>
/// Payment by card, on a page of its own. The payments service itself takes the money, so nothing has to be checked afterwards. What the page reports
/// stands in the other file.
/// </summary>
public sealed partial class StripeStore : StoreCommon
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<StripeStore>();
    private readonly StripeTransactionFactory _transactionFactory;
    private readonly IStripeAdapter _storeAdapter;
    /// <summary>
    /// Belongs to the latest Initialize call; the one before it is cancelled when this is replaced.
    /// </summary>
    private TaskCompletionSource<Result>? _storeInitializationTaskCompletionSource;
    /// <summary>
    /// Callback ids in a single string, parted by '|', which is how Dispose takes them apart.
    /// </summary>
    private string? _callbacks;

    public StripeStore(
        InAppPurchaseSettings settings, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, IStripeAdapter storeAdapter,
        InAppPurchaserBase inAppPurchaser,
        IPassthroughDataRepository passthroughDataRepository, CatalogServiceBase catalogService, StripeTransactionFactory? transactionFactory = null)
        : base(inAppPurchaser, settings, inAppPurchaseService, passthroughDataRepository, tracker, catalogService)
    {
        Preconditions.True(settings.IsValid, "Invalid IAP settings passed");
        _storeAdapter = storeAdapter;
        _transactionFactory = transactionFactory ?? new StripeTransactionFactory(inAppPurchaser, inAppPurchaseService, tracker, settings);
    }

    public override TransactionFactoryBase TransactionFactory => _transactionFactory;
    protected override string StorePrefix => "stripe_";

    /// <summary>
    /// Keys under which FetchStoreProducts reads an entry of the service's answer. They are passed
    /// by position, so their order matters as much as their spelling.
    /// </summary>
    private static StoreProductKeySchema StripeStoreProductKeySchema => new("product_id", "name", "description", "display_price", "currency", "price_amount");

    /// <summary>Ends when the page has answered.</summary>
    public override Task<Result> Initialize()
    {
        // Whoever still waits on an earlier call is released with a cancellation. If that task has
        // already ended, TrySetCanceled leaves its result as it is.
        _storeInitializationTaskCompletionSource?.TrySetCanceled();
        // OpenPage gets the source as an argument, so a late configuration answer to an earlier
        // call lands on that call's cancelled source and can't end the new task.
        var source = _storeInitializationTaskCompletionSource = new TaskCompletionSource<Result>();
        OpenPage(source).LogIfAnyErrors(_logger, nameof(Initialize));
        return source.Task;
    }

    public override bool PostInitialize() => true;

    public override void Dispose()
    {
        foreach (var id in (_callbacks ?? "").Split('|')) PluginCallbackBridge.UnregisterCallback(id);
        _storeAdapter.Dispose();
    }

    public override void OnResume()
    {
    }

    public override async Task<FetchStoreProductsResult> FetchStoreProducts(IEnumerable<string> productIds)
    {
        // A null sequence counts as empty, and an empty request is refused below without asking
        // the service.
        var ids = productIds?.ToList() ?? [];
        if (ids.Count == 0)
            return new FetchStoreProductsResult(FetchStoreProductsError.InvalidRequest, "Error fetching products from IAP service. No product Ids provided");
        var call = inAppPurchaseService.FetchProducts(ids, inAppPurchaser.WebCurrency, inAppPurchaser.WebLocale).LogIfAnyErrors(_logger, nameof(FetchProducts));
        // The first await is bounded by the timeout; what it yields has to be awaited once more to
        // get the answer.
        var ended = await call.Timeout(inAppPurchaseSettings.StoreFetchProductsTimeout, inAppPurchaseSettings.ThreadDispatcher).InPlace();
        var answer = await ended.InPlace();
        if (!answer.IsSuccessful)
            return new FetchStoreProductsResult(FetchStoreProductsError.CouldNotReachStore, "Error getting products from IAP service.", answer.ErrorInfo);
        var entries = FetchProductResultToProductsList(answer.Response, "products");
        if (!entries.IsSuccessful)
            return new FetchStoreProductsResult(
                FetchStoreProductsError.InvalidResponse, $"invalid response from StripeStore.FetchProducts - no products): {Json.Serialize(answer.Response)}");
        // ToLookup runs at once, so an entry is read a single time, and it gives an empty group
        // for a missing key. Of three entries with one invalid, the result gets two and one; with
        // none invalid, the second list is just empty.
        var products = entries.SuccessValue.Select(static entry => StoreProduct.FromDictionary(entry, StripeStoreProductKeySchema))
            .ToLookup(static product => product.IsValid);
        return new FetchStoreProductsResult([.. products[true]], [.. products[false]]);
    }

    public override Task<InAppPurchaseServiceResult> InitializePurchase(PurchaseRequest request) => inAppPurchaseService.InitializePurchase(
        request,
        inAppPurchaser.WebLocale, inAppPurchaser.WebCurrency,
        [.. inAppPurchaseSettings.DirectPayVendors.Select(static vendor => vendor.ToLowerInvariant())]);

    /// <summary>Opens the page; the player takes his time there.</summary>
    public override Task<Result> Purchase(PurchaseRequest request, AdditionalPurchaseParams? additionalParams)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(request, "StripeStore.Purchase(): Input purchase request cannot be null");
        checks.NotNull(additionalParams, "StripeStore.Purchase(): Input AdditionalPurchaseParams cannot be null");
        // Leaves before anything is made: a refused call has created no purchase task, stored no
        // passthrough data and not touched the screen mode.
        if (!checks.IsSuccessful) return Task.FromResult(Result.Error(null, checks.ErrorMessage));
        CreateOrGetPurchaseTaskForProductId(request.ProductId!, out var source);
        var passthrough = TransactionFactoryBase.CreatePassthroughData(request);
        // Value is set, because request was found not to be null above. Storing it before the
        // prompt means that it is there when the page reports.
        PassthroughDataRepository.Add(passthrough.Value!);
        Screen.IsFullScreen = false; // the page isn't the game's, which would lie over it
        RecordDialogViewStats(additionalParams!, request.RequestId);
        var shown = GetDisplayParameters(additionalParams!.StripeDisplayParams, inAppPurchaseSettings, request.PurchasableItem);
        // The adapter answers with a fault text. Null or empty means only that the prompt raised
        // no fault, not that anybody has paid.
        if (_storeAdapter.PromptForPayment(request, shown, inAppPurchaser.WebLocale, additionalParams.Vendors) is { Length: > 0 } fault)
        {
            // The fault isn't returned directly. The purchaser's event and the purchase task get
            // the same failed record, and the caller gets source.Task as in the good case.
            var failed = _transactionFactory.CreateFailed(request.ProductId, TransactionData.FailedData.ErrorType.StripeJsError, fault);
            inAppPurchaser.OnPurchaseFailedEvent(failed, passthrough);
            CheckAndCompletePurchaseTask(failed);
        }
        return source.Task;
    }

    /// <summary>
    /// Reads nothing and succeeds at once, as this store has no finishing step.
    /// </summary>
    public override Task<Result> FinishPurchase(TransactionData transactionData) => Task.FromResult(Result.Success());

    /// <summary>
    /// Ends the task only on failure. When the adapter starts well, the source stays open for the
    /// page's own answer.
    /// </summary>
    private async Task OpenPage(TaskCompletionSource<Result> opened)
    {
        // Ended lets a faulted or cancelled call be looked at as a task, so both become an error
        // result for the waiting caller instead of an exception here.
        var ended = await inAppPurchaseService.GetConfig().Ended();
        if (!ended.IsCompletedSuccessfully) Fail("Stripe Initialize - GetWebConfig was cancelled or faulted.");
        else if (!ended.Result.IsSuccessful) opened.TrySetResult(Result.Error(ended.Result.ErrorInfo!));
        else if (CollectionsUtil.GetString(CollectionsUtil.GetDictionaryOrDefault(ended.Result.Response!, "stripe"), "pub_key") is not { Length: > 0 } key)
            Fail("Stripe Initialize - GetWebConfig did not contain the stripe data");
        else if (_storeAdapter.Initialize(
            PluginCallbackBridge.ObjectName, InitializePluginCallbacks(), inAppPurchaseSettings.StaticFilesRootUrl, key) is { IsSuccessful: false } fault)
            opened.TrySetResult(fault);

        // TrySetResult and not SetResult, because a newer Initialize may have cancelled this
        // source in the meantime.
        void Fail(string message) => opened.TrySetResult(Result.Error(null, message));
    }

    private static StripeDisplayParameters GetDisplayParameters(StripeDisplayParameters? known, InAppPurchaseSettings settings, PurchasableItem? item)
    {
        // The configured icon wins, then the item's catalog picture, then an empty text, so the
        // icon is never null.
        var icon = !string.IsNullOrEmpty(settings.DirectPayIconUrl) ? settings.DirectPayIconUrl : item?.CatalogInfo?.ImageUrl ?? "";
        // Both ways make a new object, so the icon is not written into the caller's parameters.
        return known == null
            ? new StripeDisplayParameters([], "", 0, "", "", "") { IconUrl = icon }
            : new StripeDisplayParameters(
                known.SavedCards, known.DisplayPrice, known.ChargeAmount, known.TaxDescription, known.Email, known.Currency)
            { IconUrl = icon };
    }

    private void RecordDialogViewStats(AdditionalPurchaseParams parameters, string requestId)
    {
        // Takes the caller's parameters and not the filled-in ones from GetDisplayParameters;
        // otherwise missing parameters would count as "FALSE". For saved_cc, two cards give
        // "TRUE", an empty list "FALSE" and no parameters "N/A".
        var shown = parameters.StripeDisplayParams;
        Count("saved_cc", shown == null ? null : shown.SavedCards.Count > 0);
        Count("email_field_filled", shown == null ? null : string.IsNullOrEmpty(shown.Email));

        void Count(string what, bool? value) => tracker.LogCount("direct_pay", requestId, 1, ["checkout_main", "view", what, BooleansStatsHelper(value)]);
    }

    private static string BooleansStatsHelper(bool? value) => value switch
    {
        null => "N/A",
        true => "TRUE",
        false => "FALSE",
    };
}
