/*
 * Keeps the list of purchasable items current and hands it out. Before the store answers, the list
 * comes from ChooseCatalog; later a successful FetchProducts replaces it through PopulateCatalog,
 * which also saves it and raises the update event. A fetch first waits for the store, and its
 * outcome runs through TakeProducts to Answer, which schedules the next fetch, so fetching repeats
 * after RefreshCatalogDelay until the purchaser is disposed. Changing the web currency or locale
 * starts a fetch at once. Initialize must have run before a fetch.
 */
using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaser
{
    private const string Disposed = "Unable to Fetch Products. IAP SDK was Disposed.";

    /// <summary>
    /// Cancels the refresh that is waiting for its delay. FetchProducts clears it, and Answer puts
    /// a new one in its place.
    /// </summary>
    private CancellationTokenSource? _refreshCancelSource;
    /// <summary>
    /// Set when a fetch has stopped waiting for the store. OpenStore reads it to fetch once more if
    /// the store opens after all.
    /// </summary>
    private bool _hasGivenUpOnProducts;

    public override IReadOnlyList<PurchasableItem> PurchasableItems { get; protected set; } = [];
    /// <summary>
    /// The same map as the one by product code, so a store's product id finds nothing here unless
    /// it equals the code.
    /// </summary>
    public override IReadOnlyDictionary<string, PurchasableItem> PurchasableItemsById => PurchasableItemsByProductCode;
    public override IReadOnlyDictionary<string, PurchasableItem> PurchasableItemsByProductCode { get; protected set; } =
        new Dictionary<string, PurchasableItem>();
    public override IReadOnlyDictionary<string, PurchasableItem> PurchasableItemsByProductId { get; protected set; } =
        new Dictionary<string, PurchasableItem>();
    public override IReadOnlyDictionary<string, object>? SubscriptionIntroductoryPricingEligibility { get; protected set; }

    public override async Task<FetchProductsResult> FetchProducts()
    {
        if (_isDisposed) return new FetchProductsResult(FetchProductsError.NotInitialized, Disposed);
        if (_storeInitTaskCompletionSource == null)
            return new FetchProductsResult(FetchProductsError.NotInitialized, "Unable to Fetch Products. InAppPurchaser was not initialized.");
        // This fetch schedules its own successor in Answer, so the refresh still waiting is
        // dropped; otherwise two chains of refreshes would run side by side. When the refresh
        // itself is the caller, its token check is already behind it and the cancel doesn't stop
        // it.
        _refreshCancelSource?.Cancel();
        _refreshCancelSource = null;
        Track("get_products", "started");
        var wait = await WaitForStore().InPlace();
        // Ended hands over the finished task instead of throwing, so TakeProducts can turn an
        // exception into an answer too.
        if (wait == StoreWait.Ready) return TakeProducts(await Store.FetchProducts().Ended());
        _hasGivenUpOnProducts = true;
        Track("get_products", "failed", wait == StoreWait.TimedOut ? "store_init_timed_out" : "store_init_failed");
        // Not an error result: the caller gets the items known so far, with a status that says
        // they weren't fetched.
        return Answer([], PurchasableItemsStatus.CatalogAndStoreProductsNotFetched);
    }

    /// <summary>
    /// An empty currency or a mobile store gives an error in a finished task and leaves WebCurrency
    /// as it was. Otherwise the value is set before the fetch starts, and the returned task ends
    /// with that fetch.
    /// </summary>
    public override Task<FetchProductsResult> UpdateWebCurrency(string currency)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(currency, "Unable to update the Web Store's Currency. code=iap_update_web_currency_null_or_empty");
        checks.False(_settings.IsActiveStoreMobile, "Unable to update the Locale for Mobile Stores. code=iap_update_web_currency_unsupported");
        if (!checks.IsSuccessful) return Task.FromResult(new FetchProductsResult(FetchProductsError.FetchCatalogFailed, checks.ErrorMessage));
        WebCurrency = currency;
        return OnLocaleOrCurrencyChanged();
    }

    public override Task<FetchProductsResult> UpdateWebLocale(string locale)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(locale, "Unable to update the Web Store's Locale. code=iap_update_web_locale_null_or_empty");
        checks.False(_settings.IsActiveStoreMobile, "Unable to update the Locale for Mobile Stores. code=iap_update_web_locale_unsupported");
        if (!checks.IsSuccessful) return Task.FromResult(new FetchProductsResult(FetchProductsError.FetchCatalogFailed, checks.ErrorMessage));
        WebLocale = locale;
        return OnLocaleOrCurrencyChanged();
    }

    private Task<FetchProductsResult> OnLocaleOrCurrencyChanged() => FetchProducts().LogIfAnyErrors(_logger, nameof(OnLocaleOrCurrencyChanged));

    /// <summary>What was kept from the last time, unless the game has brought a newer one along.</summary>
    private CachedCatalog ChooseCatalog()
    {
        // A packaged catalog without items counts as none, so it can't win over a saved one by its
        // timestamp alone.
        var packaged = _initialCatalog is { Items.Count: > 0 } ? _initialCatalog : null;
        var packagedTime = packaged?.CatalogTimestamp.ToString(CultureInfo.InvariantCulture);
        if (_catalogSerializer.Load() is not { IsSuccessful: true, SuccessValue: { Items.Count: > 0 } cached })
        {
            if (packaged == null) Track("initial_catalog", "load", "no_catalog");
            else Track("initial_catalog", "load", "default_only", packagedTime);
            // With neither catalog at hand, an empty one is returned instead of null, so
            // PopulateCatalog needs no special case.
            return packaged ?? new CachedCatalog([], DateTime.MinValue);
        }
        // Without a packaged catalog this compares with null and gives false, so the saved one is
        // taken. The saved one also wins a tie: both at 12:00 gives the saved one, packaged at
        // 12:01 the packaged one.
        var isNewer = packaged?.CatalogTimestamp > cached.CatalogTimestamp;
        Track(
            "initial_catalog", "load", isNewer ? "default_selected" : "cached_selected", packagedTime ?? "<none>",
            cached.CatalogTimestamp.ToString(CultureInfo.InvariantCulture));
        return isNewer ? packaged! : cached;
    }

    private FetchProductsResult TakeProducts(Task<FetchProductsResult> ended)
    {
        // Dispose may have been called while the store was working; then the list stays as it is
        // and no event is raised.
        if (_isDisposed) return new FetchProductsResult(FetchProductsError.NotInitialized, Disposed);
        if (!ended.IsCompletedSuccessfully)
        {
            // A cancelled task has no Exception, so the message is null then.
            _tracker.Track(null, "get_products", "failed", "store_products_exception", ended.Exception?.InnerException?.Message);
            return Answer([], PurchasableItemsStatus.Unknown);
        }
        var result = ended.Result;
        if (result.IsSuccessful)
        {
            // Stamped with the time of the fetch, so at the next start ChooseCatalog prefers it
            // unless the packaged catalog carries a later timestamp.
            PopulateCatalog(new CachedCatalog(result.PurchasableItems, TimeUtil.CurrentDateTime), result.Status);
            return Answer(result.InvalidProductIds, result.Status);
        }
        _tracker.Track(null, "get_products", "failed", "fetch_products_not_found", result.ErrorValue.ToString());
        // The error becomes a status beside the old items, which a failed fetch doesn't clear. An
        // error without an arm of its own gives Unknown.
        return Answer([], result.ErrorValue switch
        {
            FetchProductsError.FetchStoreProductsFailed => PurchasableItemsStatus.StoreProductsNotFetched,
            FetchProductsError.FetchCatalogFailed or FetchProductsError.FetchingProductsAlreadyInProgress or FetchProductsError.NotInitialized =>
                PurchasableItemsStatus.CatalogAndStoreProductsNotFetched,
            _ => PurchasableItemsStatus.Unknown,
        });
    }

    /// <summary>
    /// Ends a fetch with or without success, so a failure too is followed by another try after the
    /// delay.
    /// </summary>
    private FetchProductsResult Answer(IReadOnlyList<string> invalidProductIds, PurchasableItemsStatus status)
    {
        KickOffCatalogRefresh();
        return new FetchProductsResult(PurchasableItems, invalidProductIds, status);
    }

    /// <summary>
    /// Builds the new list and maps aside and then swaps them in, so somebody who still holds the
    /// old list sees no change in it.
    /// </summary>
    private void PopulateCatalog(CachedCatalog catalog, PurchasableItemsStatus status)
    {
        var (items, byCode, byProductId) = (new List<PurchasableItem>(), new Dictionary<string, PurchasableItem>(), new Dictionary<string, PurchasableItem>());
        foreach (var item in catalog.Items)
        {
            // Entries without a code or product id are left out, and of duplicates the first wins,
            // as both keys must be unique. Of (a, 1), (b, 1), (a, 2) and (c, 3) as code and id,
            // the first and the last remain.
            if (item is not { ProductCode: { } code, ProductId: { } productId } || byCode.ContainsKey(code) || byProductId.ContainsKey(productId)) continue;
            items.Add(byCode[code] = byProductId[productId] = item);
        }
        var before = PurchasableItems;
        PurchasableItems = items.AsReadOnly();
        PurchasableItemsByProductCode = byCode.AsReadOnly();
        PurchasableItemsByProductId = byProductId.AsReadOnly();
        CatalogTimestamp = catalog.CatalogTimestamp;
        // Saves the catalog as it came, before the filter above; it is filtered again after
        // loading. A failed save is only tracked, and the list in memory stays in force.
        var saved = _catalogSerializer.Save(catalog);
        Track("catalog_cache", "save", saved.IsSuccessful.ToString(), saved.ErrorInfo?.ToString() ?? "");
        // Raised last, so that handlers find the new list, maps and timestamp in place.
        RaiseCatalogUpdated(new CatalogEventArgs(before, PurchasableItems, status));
    }

    /// <summary>Prices change while somebody plays.</summary>
    private void KickOffCatalogRefresh()
    {
        // Without this, a fetch that ends after Dispose would start a refresh that nobody cancels.
        if (_isDisposed) return;
        _refreshCancelSource = new CancellationTokenSource();
        RefreshLater(_refreshCancelSource.Token).LogIfAnyErrors(_logger, "RefreshCatalog");
    }

    private async Task RefreshLater(CancellationToken token)
    {
        // A cancelled delay ends here without an exception, so the token has to be asked before
        // fetching.
        await TaskUtil.Delay(_settings.RefreshCatalogDelay, token, _threadDispatcher).Ended();
        if (!token.IsCancellationRequested) await FetchProducts().InPlace();
    }
}
