/*
 * Builds the purchaser and runs its life from opening the store to Dispose. The constructor picks
 * the storage and the store; Initialize publishes a first catalog, then opens the store at once
 * or, with a service client that has no user yet, after sign-in. OpenStore lets the retryer run
 * InitializeStore and then completes _storeInitTaskCompletionSource. Fetches and purchases wait on
 * that shared source through WaitForStore, for a limited time, so Initialize must come before
 * them.
 */
using Orvane.Core.QLogger;
using Orvane.Qkit.Services.Common;
using Stage;

namespace Orvane.Payments.IAP.Impl;

/// <summary>Owns the shop, the list of what can be bought, and the requests on their way. This file is how it begins; the others are what it does.</summary>
public sealed partial class InAppPurchaser : InAppPurchaserBase
{
    private const string DefaultCatalogDirectory = "IAP";
    private const string SessionIDPrefex = "s-";

    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<InAppPurchaser>();
    private readonly CatalogServiceBase _catalogService;
    private readonly InAppPurchaseServiceBase _inAppPurchaseService;
    private readonly InAppPurchaseTracker _tracker;
    private readonly InAppPurchaseSettings _settings;
    private readonly CatalogSerializerBase _catalogSerializer;
    private readonly ThreadDispatcherBase? _threadDispatcher;
    private readonly CachedCatalog? _initialCatalog;
    private readonly ServiceClientBase? _serviceClient;
    private readonly IPassthroughDataRepository _passthroughDataRepository;
    /// <summary>
    /// Built from the settings. Calls go through Store, which may give another one, while the
    /// transaction factory and Dispose stay with this one.
    /// </summary>
    private readonly StoreBase _store;
    private readonly TransactionFactoryBase _transactionFactory;
    private readonly RetryHelper<Result> _storeInitRetryer;

    /// <summary>
    /// Null until Initialize, which is how fetches and purchases tell that it hasn't run. OpenStore
    /// completes it with a result even on failure, so its task doesn't fault.
    /// </summary>
    private TaskCompletionSource<Result>? _storeInitTaskCompletionSource;
    /// <summary>
    /// Keeps the opening to one run; a second would complete the source twice, and SetResult throws
    /// then.
    /// </summary>
    private bool _hasStoreStarted;
    /// <summary>
    /// Set by Dispose and not taken back. Methods ask it again after an await, as disposal can come
    /// in between.
    /// </summary>
    private bool _isDisposed;

    public InAppPurchaser(
        CatalogServiceBase catalogService, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        CatalogSerializerBase catalogSerializer, PreferencesBase prefs, ThreadDispatcherBase? threadDispatcher, CachedCatalog? initialCatalog,
        ServiceClientBase? serviceClient)
    {
        _catalogService = catalogService;
        _inAppPurchaseService = inAppPurchaseService;
        _tracker = tracker;
        _settings = settings;
        _catalogSerializer = catalogSerializer;
        _threadDispatcher = threadDispatcher;
        _initialCatalog = initialCatalog;
        _serviceClient = serviceClient;
        // Needed before Initialize, since Track sends it along.
        SessionId = SessionIDPrefex + Guid.NewGuid();
        IOServiceBase storage = FileIOService.IsSupported ? new FileIOService() : new PreferencesIOService(prefs);
        // The key has to match the storage chosen above: a file name for files, a preferences key
        // otherwise.
        var legacyKey = FileIOService.IsSupported ? settings.PurchaseRequestsFileName : settings.PurchaseRequestsPreferencesKey;
        _passthroughDataRepository = new PassthroughDataRepository(
            storage, settings.PassthroughDataRepositoryFileKey!, new PurchaseRequestLegacySerializer(storage, legacyKey!));
        // CreateStore hands this object and the fields set above to the store, so they must be
        // assigned by now. If the plugin for the chosen shop is missing, say Google Play with
        // Plugins or CreateBillingPlugin null, the result is a SimulationStore.
        _store = CreateStore();
        _transactionFactory = _store.TransactionFactory;
        _storeInitRetryer = new RetryHelper<Result>(
            InitializeStore, settings.StoreInitMaxRetries, settings.StoreInitRetryInitialDelay, settings.StoreInitRetryIntervalMultiplier,
            settings.StoreInitMaxRetryDelay, _logger,
            settings.ThreadDispatcher);
        // Comes last, because Initialize uses the store and the retryer.
        if (settings.InitializeInAppPurchaserOnConstruct) Initialize();
    }

    /// <summary>For tools and tests: used in place of the shop that the settings name.</summary>
    public static StoreBase? OverrideStore { get; set; }

    /// <summary>
    /// Looked up at each use, so an override set later takes effect at once. Dispose doesn't close
    /// the override; that is left to whoever set it.
    /// </summary>
    public StoreBase Store => OverrideStore ?? _store;
    public override string SessionId { get; protected set; }

    /// <summary>
    /// False while the opening is under way and after it has failed. Result is read only from a
    /// finished task, so this doesn't block.
    /// </summary>
    private bool IsStoreInitialized => _storeInitTaskCompletionSource?.Task is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };

    /// <summary>Begins with the catalog that came with the game.</summary>
    /// <param name="findResource">Gives the text behind a path without an ending; null when there is none.</param>
    public static InAppPurchaser CreateWithCatalogFromFile(
        CatalogServiceBase catalogService, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        CatalogSerializerBase catalogSerializer, PreferencesBase prefs, ThreadDispatcherBase? threadDispatcher, string? directory = null,
        ServiceClientBase? serviceClient = null,
        Func<string, string?>? findResource = null)
    {
        // Keeps only the bare file name: "data/catalog.json" with no directory given becomes
        // "IAP/catalog", and FindResource puts ".json" back on.
        var path = $"{directory ?? DefaultCatalogDirectory}/{Path.GetFileNameWithoutExtension(settings.CatalogFile)}";
        // Missing or empty text means no initial catalog rather than an error; the purchaser then
        // begins with the saved one, if there is any.
        return (findResource ?? FindResource)(path) is { Length: > 0 } catalog
            ? CreateWithCatalogJSON(catalogService, inAppPurchaseService, tracker, settings, catalogSerializer, prefs, catalog, threadDispatcher, serviceClient)
            : new InAppPurchaser(catalogService, inAppPurchaseService, tracker, settings, catalogSerializer, prefs, threadDispatcher, null, serviceClient);
    }

    /// <summary>
    /// Parses the catalog before the purchaser exists, as the constructor may already run
    /// Initialize, which needs it. A text that can't be parsed is logged and then treated as no
    /// catalog.
    /// </summary>
    public static InAppPurchaser CreateWithCatalogJSON(
        CatalogServiceBase catalogService, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        CatalogSerializerBase catalogSerializer, PreferencesBase prefs, string catalog, ThreadDispatcherBase? threadDispatcher,
        ServiceClientBase? serviceClient)
    {
        var parsed = catalogService.ParseProducts(catalog, null);
        if (!parsed.IsSuccessful)
            LoggerFactory.Instance.ForType<InAppPurchaser>().Error("The catalog that came with the game is no good: {0}", parsed.ErrorInfo);
        // The timestamp comes from the parsed text, not from the clock, because ChooseCatalog
        // compares it with that of the saved catalog.
        var initial = parsed.IsSuccessful
            ? new CachedCatalog([.. parsed.CatalogProducts.Select(static product => new PurchasableItem(product, null))], parsed.CatalogTimestamp)
            : null;
        return new InAppPurchaser(catalogService, inAppPurchaseService, tracker, settings, catalogSerializer, prefs, threadDispatcher, initial, serviceClient);
    }

    /// <summary>
    /// Later calls get the same task and start nothing. The task tells whether the store opened,
    /// not whether products were fetched, and it stays pending while a service client has nobody
    /// signed in.
    /// </summary>
    public override Task<Result> Initialize()
    {
        if (_storeInitTaskCompletionSource != null) return _storeInitTaskCompletionSource.Task;
        // Created before the steps below, since FetchProducts and OpenStore rely on it. A handler
        // of the catalog event that calls Initialize again also gets this task instead of a second
        // start.
        _storeInitTaskCompletionSource = new TaskCompletionSource<Result>();
        Track("initialize", "started", PackageInfo.PackageVersion, _settings.GameVersion);
        // Gives the game items to show before the store has answered.
        PopulateCatalog(ChooseCatalog(), PurchasableItemsStatus.CatalogAndStoreProductsNotFetched);
        if (_serviceClient == null || _serviceClient.HasUserAuth) BeginStoreInitialization();
        else _serviceClient.Ready += OnSomebodySignedIn;
        // Set directly, as UpdateWebCurrency and UpdateWebLocale would each start a fetch; the
        // single one below follows both.
        WebCurrency = _settings.InitialWebCurrency;
        WebLocale = _settings.InitialWebLocale;
        // Not awaited, since it waits for the store itself and would hold up the caller.
        FetchProducts().LogIfAnyErrors(_logger, nameof(FetchProducts));
        return _storeInitTaskCompletionSource.Task;
    }

    public override void OnResume()
    {
        // A resume before the store has opened is dropped, not kept for later.
        if (IsStoreInitialized) Store.OnResume();
    }

    public override void Dispose()
    {
        if (_isDisposed) return;
        // Set before anything is stopped, so code that resumes because of the cancel below already
        // finds the purchaser disposed.
        _isDisposed = true;
        // Otherwise a later sign-in would still open the store, and the client would keep this
        // object alive.
        if (_serviceClient != null) _serviceClient.Ready -= OnSomebodySignedIn;
        _storeInitRetryer.Stop();
        _refreshCancelSource?.Cancel();
        _transactionFactory.Dispose();
        _store.Dispose();
    }

    private static string? FindResource(string path)
    {
        var file = ContentFolder.At(path + ".json");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>
    /// A shop without its own program beside the game can't be asked for anything: the test shop stands in, and no service takes its word for money.
    /// </summary>
    private StoreBase CreateStore() => (_settings.Store, _settings.Plugins) switch
    {
        (IAP.Store.GooglePlay, { CreateBillingPlugin: { } create }) =>
            new GooglePlayStore(this, _inAppPurchaseService, _settings, _passthroughDataRepository, _tracker, _catalogService, create),
        (IAP.Store.Amazon, { CreateBillingPlugin: { } create }) =>
            new AmazonStore(this, _inAppPurchaseService, _settings, _passthroughDataRepository, _tracker, _catalogService, create),
        (IAP.Store.Apple or IAP.Store.AppleMac, { AppleAdapter: { } adapter }) => new AppleStore(
            this, _inAppPurchaseService, _settings, _passthroughDataRepository, _tracker, adapter,
            _settings.Store == IAP.Store.Apple ? AppleStore.AppleStoreType.IOS : AppleStore.AppleStoreType.MAC,
            _catalogService),
        (IAP.Store.DirectPay, { PaymentPage: { } page }) => new StripeStore(
            _settings, _inAppPurchaseService, _tracker, new StripeAdapter(_settings, page), this, _passthroughDataRepository, _catalogService),
        _ => new SimulationStore(this, _inAppPurchaseService, _settings, _passthroughDataRepository, _tracker, _catalogService),
    };

    /// <summary>Also when the player was offline at first: the shop opens as soon as he is known.</summary>
    private void OnSomebodySignedIn(object? sender, EventArgs args)
    {
        // Ready can come without a signed-in user; the handler then stays subscribed for the next
        // time. The client can't be null here, as Initialize subscribes only to an existing one.
        if (!_serviceClient!.HasUserAuth) return;
        _serviceClient.Ready -= OnSomebodySignedIn;
        BeginStoreInitialization();
    }

    private void BeginStoreInitialization()
    {
        if (_hasStoreStarted) return;
        _hasStoreStarted = true;
        Track("initialize", "store_started", PackageInfo.PackageVersion, _settings.GameVersion);
        OpenStore().LogIfAnyErrors(_logger, nameof(BeginStoreInitialization));
    }

    private async Task OpenStore()
    {
        // Ended keeps an exception from leaving this method, so the source below is completed
        // after a throw as well as after a failed result. Otherwise those who wait would only run
        // out of time.
        var ended = await _storeInitRetryer.RunTask().Ended();
        var isReady = ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
        // Comes on top of the failed event that InitializeStore tracks for an attempt that
        // returned an error.
        if (!isReady) Track("initialize", "failed", PackageInfo.PackageVersion, _settings.GameVersion, "Max retries");
        _storeInitTaskCompletionSource!.SetResult(isReady ? Result.Success() : Result.Error(null, "store initization failed"));
        // Fetches still waiting go on by themselves once the source completes; this one makes up
        // for those that gave up. With a timeout of 10 seconds and a store that opens after 25,
        // the first fetch answers at 10 with the old list, and the new one is fetched from here at
        // 25.
        if (isReady && _hasGivenUpOnProducts) await FetchProducts().InPlace();
    }

    /// <summary>
    /// One attempt at opening, run by the retryer, which gets the store's own result back.
    /// </summary>
    private async Task<Result> InitializeStore()
    {
        var opened = await Store.Initialize().InPlace();
        if (opened.IsSuccessful)
        {
            Track("initialize", "succeed", PackageInfo.PackageVersion, _settings.GameVersion);
            // Only a store that knows its purchases in flight can tell which records are stale, so
            // for others the records are kept.
            if (Store.CanAccessInflightPurchases) Store.PruneNonInflightPassthroughData();
            Store.PostInitialize();
        }
        else Track("initialize", "failed", PackageInfo.PackageVersion, _settings.GameVersion, opened.ErrorInfo?.Message);
        return opened;
    }

    /// <summary>Waits until the shop is open, or can't be opened, or <see cref="InAppPurchaseSettings.StoreInitTimeout"/> is over.</summary>
    private async Task<StoreWait> WaitForStore()
    {
        // The source must exist, so callers check for null first. Running out of time ends only
        // this wait; the store goes on opening.
        var ended = await _storeInitTaskCompletionSource!.Task.Timeout(_settings.StoreInitTimeout, _settings.ThreadDispatcher).Ended();
        // Cancelled means that the time ran out. Otherwise the source has completed, and as
        // OpenStore reports failure as a result, reading it doesn't throw.
        return ended.IsCanceled ? StoreWait.TimedOut : ended.Result.Result.IsSuccessful ? StoreWait.Ready : StoreWait.Failed;
    }

    /// <summary>
    /// Files events under the session id. Those that belong under a purchase request's id go to
    /// _tracker directly.
    /// </summary>
    private void Track(params string?[] taxonomy) => _tracker.Track(SessionId, taxonomy);

    private enum StoreWait
    {
        Ready,
        /// <summary>
        /// The store may still open later, and a new wait can then give Ready.
        /// </summary>
        TimedOut,
        /// <summary>
        /// Final, as the source completes only once: later waits give the same.
        /// </summary>
        Failed,
    }
}
