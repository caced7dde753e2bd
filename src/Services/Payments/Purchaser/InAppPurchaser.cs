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
    private readonly CatalogServiceBase catalogService;
    private readonly InAppPurchaseServiceBase inAppPurchaseService;
    private readonly InAppPurchaseTracker tracker;
    private readonly InAppPurchaseSettings settings;
    private readonly CatalogSerializerBase catalogSerializer;
    private readonly ThreadDispatcherBase? threadDispatcher;
    private readonly CachedCatalog? initialCatalog;
    private readonly ServiceClientBase? serviceClient;
    private readonly IPassthroughDataRepository passthroughDataRepository;
    private readonly StoreBase store;
    private readonly TransactionFactoryBase transactionFactory;
    private readonly RetryHelper<Result> storeInitRetryer;

    private TaskCompletionSource<Result>? storeInitTaskCompletionSource;
    private bool _hasStoreStarted;
    private bool isDisposed;

    public InAppPurchaser(
        CatalogServiceBase catalogService, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        CatalogSerializerBase catalogSerializer, PreferencesBase prefs, ThreadDispatcherBase? threadDispatcher, CachedCatalog? initialCatalog, ServiceClientBase? serviceClient)
    {
        this.catalogService = catalogService;
        this.inAppPurchaseService = inAppPurchaseService;
        this.tracker = tracker;
        this.settings = settings;
        this.catalogSerializer = catalogSerializer;
        this.threadDispatcher = threadDispatcher;
        this.initialCatalog = initialCatalog;
        this.serviceClient = serviceClient;
        SessionId = SessionIDPrefex + Guid.NewGuid();
        IOServiceBase storage = FileIOService.IsSupported ? new FileIOService() : new PreferencesIOService(prefs);
        var legacyKey = FileIOService.IsSupported ? settings.PurchaseRequestsFileName : settings.PurchaseRequestsPreferencesKey;
        passthroughDataRepository = new PassthroughDataRepository(storage, settings.PassthroughDataRepositoryFileKey!, new PurchaseRequestLegacySerializer(storage, legacyKey!));
        store = CreateStore();
        transactionFactory = store.TransactionFactory;
        storeInitRetryer = new RetryHelper<Result>(
            InitializeStore, settings.StoreInitMaxRetries, settings.StoreInitRetryInitialDelay, settings.StoreInitRetryIntervalMultiplier, settings.StoreInitMaxRetryDelay, _logger,
            settings.ThreadDispatcher);
        if (settings.InitializeInAppPurchaserOnConstruct) Initialize();
    }

    /// <summary>For tools and tests: used in place of the shop that the settings name.</summary>
    public static StoreBase? OverrideStore { get; set; }

    public StoreBase Store => OverrideStore ?? store;
    public override string SessionId { get; protected set; }

    private bool IsStoreInitialized => storeInitTaskCompletionSource?.Task is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };

    /// <summary>Begins with the catalog that came with the game.</summary>
    /// <param name="findResource">Gives the text behind a path without an ending; null when there is none.</param>
    public static InAppPurchaser CreateWithCatalogFromFile(
        CatalogServiceBase catalogService, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        CatalogSerializerBase catalogSerializer, PreferencesBase prefs, ThreadDispatcherBase? threadDispatcher, string? directory = null, ServiceClientBase? serviceClient = null,
        Func<string, string?>? findResource = null)
    {
        var path = $"{directory ?? DefaultCatalogDirectory}/{Path.GetFileNameWithoutExtension(settings.CatalogFile)}";
        return (findResource ?? FindResource)(path) is { Length: > 0 } catalog
            ? CreateWithCatalogJSON(catalogService, inAppPurchaseService, tracker, settings, catalogSerializer, prefs, catalog, threadDispatcher, serviceClient)
            : new InAppPurchaser(catalogService, inAppPurchaseService, tracker, settings, catalogSerializer, prefs, threadDispatcher, null, serviceClient);
    }

    public static InAppPurchaser CreateWithCatalogJSON(
        CatalogServiceBase catalogService, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
        CatalogSerializerBase catalogSerializer, PreferencesBase prefs, string catalog, ThreadDispatcherBase? threadDispatcher, ServiceClientBase? serviceClient)
    {
        var parsed = catalogService.ParseProducts(catalog, null);
        if (!parsed.IsSuccessful) LoggerFactory.Instance.ForType<InAppPurchaser>().Error("The catalog that came with the game is no good: {0}", parsed.ErrorInfo);
        var initial = parsed.IsSuccessful
            ? new CachedCatalog([.. parsed.CatalogProducts.Select(static product => new PurchasableItem(product, null))], parsed.CatalogTimestamp)
            : null;
        return new InAppPurchaser(catalogService, inAppPurchaseService, tracker, settings, catalogSerializer, prefs, threadDispatcher, initial, serviceClient);
    }

    public override Task<Result> Initialize()
    {
        if (storeInitTaskCompletionSource != null) return storeInitTaskCompletionSource.Task;
        storeInitTaskCompletionSource = new TaskCompletionSource<Result>();
        Track("initialize", "started", PackageInfo.PackageVersion, settings.GameVersion);
        PopulateCatalog(ChooseCatalog(), PurchasableItemsStatus.CatalogAndStoreProductsNotFetched);
        if (serviceClient == null || serviceClient.HasUserAuth) BeginStoreInitialization();
        else serviceClient.Ready += OnSomebodySignedIn;
        WebCurrency = settings.InitialWebCurrency;
        WebLocale = settings.InitialWebLocale;
        FetchProducts().LogIfAnyErrors(_logger, nameof(FetchProducts));
        return storeInitTaskCompletionSource.Task;
    }

    public override void OnResume()
    {
        if (IsStoreInitialized) Store.OnResume();
    }

    public override void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        if (serviceClient != null) serviceClient.Ready -= OnSomebodySignedIn;
        storeInitRetryer.Stop();
        refreshCancelSource?.Cancel();
        transactionFactory.Dispose();
        store.Dispose();
    }

    private static string? FindResource(string path)
    {
        var file = ContentFolder.At(path + ".json");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>A shop without its own program beside the game can't be asked for anything: the test shop stands in, and no service takes its word for money.</summary>
    private StoreBase CreateStore() => (settings.Store, settings.Plugins) switch
    {
        (IAP.Store.DirectPay, { PaymentPage: { } page }) => new StripeStore(
            settings, inAppPurchaseService, tracker, new StripeAdapter(settings, page), this, passthroughDataRepository, catalogService),
        _ => new SimulationStore(this, inAppPurchaseService, settings, passthroughDataRepository, tracker, catalogService),
    };

    /// <summary>Also when the player was offline at first: the shop opens as soon as he is known.</summary>
    private void OnSomebodySignedIn(object? sender, EventArgs args)
    {
        if (!serviceClient!.HasUserAuth) return;
        serviceClient.Ready -= OnSomebodySignedIn;
        BeginStoreInitialization();
    }

    private void BeginStoreInitialization()
    {
        if (_hasStoreStarted) return;
        _hasStoreStarted = true;
        Track("initialize", "store_started", PackageInfo.PackageVersion, settings.GameVersion);
        OpenStore().LogIfAnyErrors(_logger, nameof(BeginStoreInitialization));
    }

    private async Task OpenStore()
    {
        var ended = await storeInitRetryer.RunTask().Ended();
        var isReady = ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
        if (!isReady) Track("initialize", "failed", PackageInfo.PackageVersion, settings.GameVersion, "Max retries");
        storeInitTaskCompletionSource!.SetResult(isReady ? Result.Success() : Result.Error(null, "store initization failed"));
        if (isReady && _hasGivenUpOnProducts) await FetchProducts().InPlace();
    }

    private async Task<Result> InitializeStore()
    {
        var opened = await Store.Initialize().InPlace();
        if (opened.IsSuccessful)
        {
            Track("initialize", "succeed", PackageInfo.PackageVersion, settings.GameVersion);
            if (Store.CanAccessInflightPurchases) Store.PruneNonInflightPassthroughData();
            Store.PostInitialize();
        }
        else Track("initialize", "failed", PackageInfo.PackageVersion, settings.GameVersion, opened.ErrorInfo?.Message);
        return opened;
    }

    /// <summary>Waits until the shop is open, or can't be opened, or <see cref="InAppPurchaseSettings.StoreInitTimeout"/> is over.</summary>
    private async Task<StoreWait> WaitForStore()
    {
        var ended = await storeInitTaskCompletionSource!.Task.Timeout(settings.StoreInitTimeout, settings.ThreadDispatcher).Ended();
        return ended.IsCanceled ? StoreWait.TimedOut : ended.Result.Result.IsSuccessful ? StoreWait.Ready : StoreWait.Failed;
    }

    private void Track(params string?[] taxonomy) => tracker.Track(SessionId, taxonomy);

    private enum StoreWait
    {
        Ready,
        TimedOut,
        Failed,
    }
}
