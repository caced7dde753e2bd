/*
 * Holds what stores share: the fetching of products, the matching of transactions to purchase
 * requests, and defaults for what a shop need not support. FetchProducts asks the catalog service
 * first, then the shop for the same product ids with retries, and joins both answers into
 * purchasable items. When either fails, what the purchaser already holds fills the gap, so a
 * failed refresh doesn't empty the offer. Each failure is tracked with its cause.
 */
using System.Globalization;
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What all shops have in common. The talk with a shop's own plug-in stands in the other file.</summary>
public abstract partial class StoreCommon : StoreBase
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<StoreCommon>();
    private readonly CatalogServiceBase _catalogService;
    /// <summary>
    /// The latest fetch, running or finished. Only a running one is shared; after it has finished,
    /// the next call begins a new one.
    /// </summary>
    private Task<FetchProductsResult>? _fetchProductsTask;

    protected StoreCommon(
        InAppPurchaserBase inAppPurchaser, InAppPurchaseSettings inAppPurchaseSettings, InAppPurchaseServiceBase inAppPurchaseService,
        IPassthroughDataRepository passthroughDataRepository, InAppPurchaseTracker tracker, CatalogServiceBase catalogService)
    {
        this.inAppPurchaser = inAppPurchaser;
        this.inAppPurchaseSettings = inAppPurchaseSettings;
        this.inAppPurchaseService = inAppPurchaseService;
        PassthroughDataRepository = passthroughDataRepository;
        Preconditions.NotNull(passthroughDataRepository, "passthroughDataRepository");
        this.tracker = tracker;
        _catalogService = catalogService;
    }

    protected InAppPurchaserBase inAppPurchaser { get; }
    protected InAppPurchaseSettings inAppPurchaseSettings { get; }
    protected InAppPurchaseServiceBase inAppPurchaseService { get; }
    protected InAppPurchaseTracker tracker { get; }
    protected IPassthroughDataRepository PassthroughDataRepository { get; }

    /// <summary>
    /// A shop that overrides this with true needs its own IsPurchaseInflight too, since the one
    /// below denies it for every product.
    /// </summary>
    public override bool CanAccessInflightPurchases => false;
    public override bool IsPurchaseInflight(string productId) => false;

    public override void SubscriptionManualReclaim()
    {
    }

    public override void RestorePurchases()
    {
    }

    public override void PruneNonInflightPassthroughData()
    {
    }

    /// <summary>
    /// A shop without this feature answers with an error result in a finished task, so callers need
    /// not catch anything.
    /// </summary>
    public override Task<QStoreDataResult> GetQStoreData() =>
        Task.FromResult(new QStoreDataResult(new ErrorInfo(null, "Orvane Store is currently only supported by Google Play, Amazon, and Apple.")));

    /// <summary>
    /// Outside a mobile store the service is also given the purchaser's web locale and currency.
    /// </summary>
    public override Task<InAppPurchaseServiceResult> InitializePurchase(PurchaseRequest request) => inAppPurchaseSettings.IsActiveStoreMobile
        ? inAppPurchaseService.InitializePurchase(request)
        : inAppPurchaseService.InitializePurchase(request, inAppPurchaser.WebLocale, inAppPurchaser.WebCurrency);

    /// <summary>Who asks while somebody else waits gets the same answer.</summary>
    public override Task<FetchProductsResult> FetchProducts() =>
        _fetchProductsTask is { IsCompleted: false } ? _fetchProductsTask : _fetchProductsTask = FetchAnew();

    /// <summary>
    /// The request that a shop's transaction answers: the one that is known to, or else the latest for that product without a transaction.
    /// </summary>
    protected Option<PassthroughData> FindPassthroughData(string? transactionId, string? productId)
    {
        // A known transaction id decides alone; the product id is then not compared.
        if (transactionId != null && PassthroughDataRepository.FindByTransactionId(transactionId) is { IsSet: true } known) return known;
        // Of two open requests for "gems", begun at 10:00 and 10:05, the later is taken. Requests
        // that already have a transaction are left out, so one request doesn't answer for two
        // transactions. With none left the result is null.
        var latest = PassthroughDataRepository.SelectMany((data, transaction) => transaction.IsEmpty && data.ProductId == productId)
            .MaxBy(static data => data.StartTime);
        // Ties the request to the transaction, so that the same id finds it directly next time and
        // a later transaction for the product can't claim it. Without an id there is nothing to
        // tie, and the request stays open.
        if (latest != null && !string.IsNullOrEmpty(transactionId)) PassthroughDataRepository.Associate(latest.PurchaseRequestId, transactionId);
        return Option<PassthroughData>.Create(latest);
    }

    /// <summary>
    /// A missing answer or key, or a value that isn't a list, gives the error. Entries that aren't
    /// maps are dropped without notice: two maps and a text give a list of two.
    /// </summary>
    protected static Result<List<JsonMap>, ErrorInfo> FetchProductResultToProductsList(JsonMap? answer, string key) =>
        answer != null && CollectionsUtil.GetObject(answer, key) is JsonList products
            ? Result<List<JsonMap>, ErrorInfo>.Success([.. products.OfType<JsonMap>()])
            : Result<List<JsonMap>, ErrorInfo>.Error(new ErrorInfo(null, "Unable to parse FetchProduct result to List of Products"), useErrorInfo: true);

    private async Task<FetchProductsResult> FetchAnew()
    {
        // A failed catalog fetch doesn't throw here; ChooseCatalog judges the finished task.
        var ended = await _catalogService.FetchProducts().Ended();
        try
        {
            // Awaited inside the try, so that an exception from any later step also becomes a
            // result. Everyone who shares this task then gets an answer instead of an exception.
            return await StoreFetchProducts(ChooseCatalog(ended)).InPlace();
        }
        catch (Exception error)
        {
            return new FetchProductsResult(FetchProductsError.FetchCatalogFailed, null, null, error);
        }
    }

    /// <summary>Without an answer, what was on offer before still is.</summary>
    private List<CatalogProduct> ChooseCatalog(Task<FetchCatalogProductsResult> ended)
    {
        // The order matters: Result may be read only after a faulted or cancelled task has been
        // ruled out, because reading it would throw.
        if (ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true }) return ended.Result.CatalogProducts;
        if (ended.IsFaulted) Failed("catalog_products_exception", ended.Exception.InnerException?.Message);
        else if (ended.IsCanceled) Failed("catalog_products_canceled");
        else Failed("catalog_products_not_found", ended.Result.ErrorValue.ToString());
        // Items without catalog data are dropped. Before the first successful fetch the purchaser
        // may have no items, and then the list is empty.
        return [.. inAppPurchaser.PurchasableItems.Select(static item => item.CatalogInfo).OfType<CatalogProduct>()];
    }

    private async Task<FetchProductsResult> StoreFetchProducts(List<CatalogProduct> catalog)
    {
        var settings = inAppPurchaseSettings;
        // The shop is asked only for what the catalog offers.
        var ids = catalog.Select(static product => product.ProductId!).ToList();
        var retrier = new RetryHelper<FetchStoreProductsResult>(
            () => FetchStoreProducts(ids), settings.StoreCatalogMaxRetries, settings.StoreCatalogRetryInitialDelay,
            settings.StoreCatalogRetryIntervalMultiplier,
            settings.StoreCatalogMaxRetryDelay, _logger, settings.ThreadDispatcher);
        var ended = await retrier.RunTask().Ended();
        var products = new Dictionary<string, StoreProduct>();
        if (ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true })
        {
            // If the shop names a product twice, the first entry counts; TryAdd keeps the second
            // from throwing.
            foreach (var product in ended.Result.StoreProducts) products.TryAdd(product.ProductId!, product);
            return PopulateItems(catalog, products, PurchasableItemsStatus.Successful);
        }
        if (ended.IsFaulted) Failed("store_products_exception", ended.Exception.InnerException?.Message);
        else if (ended.IsCanceled) Failed("store_products_canceled");
        else Failed("store_products_not_found", ended.Result.ErrorValue.ToString());
        // The map is still empty here, so every catalog product is reported as invalid and falls
        // back on its earlier shop data. The status tells the caller that the shop didn't answer.
        return PopulateItems(catalog, products, PurchasableItemsStatus.StoreProductsNotFetched);
    }

    /// <summary>What the shop doesn't know keeps what it last said about it.</summary>
    private FetchProductsResult PopulateItems(List<CatalogProduct> catalog, Dictionary<string, StoreProduct> products, PurchasableItemsStatus status)
    {
        var (items, invalid) = (new List<PurchasableItem>(), new List<string>());
        // Every catalog entry yields an item, in catalog order, even if the shop doesn't know it;
        // its StoreInfo is null when there is no earlier data either.
        foreach (var entry in catalog)
        {
            if (!products.TryGetValue(entry.ProductId!, out var product))
            {
                invalid.Add(entry.ProductId!);
                product = inAppPurchaser.PurchasableItemsByProductId.GetValueOrDefault(entry.ProductId!)?.StoreInfo;
            }
            items.Add(new PurchasableItem(entry, product));
        }
        // Offered, answered by the shop now, and having shop data of any age. With three in the
        // catalog, two answered and old data for the third, that is 3, 2 and 3; without the old
        // data, 3, 2 and 2.
        tracker.Track(null, "get_products", "succeed",
            Text(catalog.Count),
            Text(catalog.Count - invalid.Count),
            Text(items.Count(static item => item.StoreInfo != null)));
        return new FetchProductsResult(items, invalid, status);

        static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    private void Failed(string what, string? why = null) => tracker.Track(null, "get_products", "failed", what, why);
}
