using Orvane.Payments.IAP.Impl;
using Stage;

namespace Orvane.Payments.IAP;

/// <summary>Where and how the game buys: made once, when it starts.</summary>
public class InAppPurchaseSettings
{
    private readonly Builder _values;

    protected InAppPurchaseSettings(Builder builder) => _values = builder.Copy();

    public Environment Environment { get => _values.Environment; set => _values.Environment = value; }
    public string? LocalEnvironmentIp => _values.LocalEnvironmentIp;
    public string? ClientSharedKey { get => _values.ClientSharedKey; set => _values.ClientSharedKey = value; }
    public string? GameVersion { get => _values.GameVersion; set => _values.GameVersion = value; }
    public string? GooglePublicKey { get => _values.GooglePublicKey; set => _values.GooglePublicKey = value; }
    public string? DeveloperNamespace { get => _values.DeveloperNamespace; set => _values.DeveloperNamespace = value; }
    public string? FacebookAppId { get => _values.FacebookAppId; set => _values.FacebookAppId = value; }
    public string? StripeAppId => null;
    public string? OrvaneAppId { get => _values.OrvaneAppId; set => _values.OrvaneAppId = value; }
    public StandaloneStore? StandaloneStoreOverride => _values.StandaloneStoreOverride;
    public AndroidStore? AndroidStoreOverride => _values.AndroidStoreOverride;
    public WebStore? WebStoreOverride => _values.WebStoreOverride;
    public List<string> DirectPayVendors => _values.DirectPayVendors;
    public bool DetectIrregularActivity => _values.DetectIrregularActivity;
    public string? GameSkuLabel => _values.GameSkuLabel;
    public bool IsMultiSku => _values.IsMultiSku;
    public bool InitializeInAppPurchaserOnConstruct => _values.InitializeInAppPurchaserOnConstruct;
    public string? CachedCatalogFilePath { get => _values.CachedCatalogFilePath; set => _values.CachedCatalogFilePath = value; }
    public string? CachedCatalogPreferencesKey { get => _values.CachedCatalogPreferencesKey; set => _values.CachedCatalogPreferencesKey = value; }
    public string? PurchaseRequestsPreferencesKey => _values.PurchaseRequestsPreferencesKey;
    public string? PurchaseRequestsFileName => _values.PurchaseRequestsFileName;
    public string? PassthroughDataRepositoryFileKey => _values.PassthroughDataRepositoryFileKey;
    public bool UseUniversalCatalog { get => _values.UseUniversalCatalog; set => _values.UseUniversalCatalog = value; }
    public TimeSpan StoreInitTimeout => _values.StoreInitTimeout;
    public TimeSpan StoreFetchProductsTimeout => _values.StoreFetchProductsTimeout;
    public TimeSpan CatalogRetryInitialDelay => _values.CatalogRetryInitialDelay;
    public double CatalogRetryIntervalMultiplier => _values.CatalogRetryIntervalMultiplier;
    public int CatalogMaxRetries => _values.CatalogMaxRetries;
    public TimeSpan CatalogMaxRetryDelay => _values.CatalogMaxRetryDelay;
    public TimeSpan CatalogTimeout => _values.CatalogTimeout;
    public TimeSpan StoreCatalogRetryInitialDelay { get => _values.StoreCatalogRetryInitialDelay; set => _values.StoreCatalogRetryInitialDelay = value; }
    public double StoreCatalogRetryIntervalMultiplier
    {
        get => _values.StoreCatalogRetryIntervalMultiplier;
        set => _values.StoreCatalogRetryIntervalMultiplier = value;
    }
    public int StoreCatalogMaxRetries { get => _values.StoreCatalogMaxRetries; set => _values.StoreCatalogMaxRetries = value; }
    public TimeSpan StoreCatalogMaxRetryDelay { get => _values.StoreCatalogMaxRetryDelay; set => _values.StoreCatalogMaxRetryDelay = value; }
    public TimeSpan StoreCatalogTimeout { get => _values.StoreCatalogTimeout; set => _values.StoreCatalogTimeout = value; }
    public int StoreInitMaxRetries => _values.StoreInitMaxRetries;
    public int MakeWebPurchaseMaxRetries => _values.MakeWebPurchaseMaxRetries;
    public TimeSpan MakeWebPurchaseInitialDelay => _values.MakeWebPurchaseInitialDelay;
    public double MakeWebPurchaseRetryIntervalMultiplier => _values.MakeWebPurchaseRetryIntervalMultiplier;
    public TimeSpan MakeWebPurchaseMaxRetryDelay => _values.MakeWebPurchaseMaxRetryDelay;
    public TimeSpan StoreInitRetryInitialDelay { get => _values.StoreInitRetryInitialDelay; set => _values.StoreInitRetryInitialDelay = value; }
    public double StoreInitRetryIntervalMultiplier { get => _values.StoreInitRetryIntervalMultiplier; set => _values.StoreInitRetryIntervalMultiplier = value; }
    public TimeSpan StoreInitMaxRetryDelay { get => _values.StoreInitMaxRetryDelay; set => _values.StoreInitMaxRetryDelay = value; }
    public TimeSpan RefreshCatalogDelay { get => _values.RefreshCatalogDelay; set => _values.RefreshCatalogDelay = value; }
    public double SubscriptionIntroPricingEligibilityIntervalMultiplier => _values.SubscriptionIntroPricingEligibilityIntervalMultiplier;
    public TimeSpan SubscriptionIntroPricingEligibilityInitialDelay => _values.SubscriptionIntroPricingEligibilityInitialDelay;
    public TimeSpan SubscriptionIntroPricingEligibilityMaxRetryDelay => _values.SubscriptionIntroPricingEligibilityMaxRetryDelay;
    public int SubscriptionIntroPricingEligibilityMaxRetry => _values.SubscriptionIntroPricingEligibilityMaxRetry;
    public int CompleteTransactionMaxRetries => _values.CompleteTransactionMaxRetries;
    public TimeSpan CompleteTransactionRetryInitialDelay => _values.CompleteTransactionRetryInitialDelay;
    public double CompleteTransactionRetryIntervalMultiplier => _values.CompleteTransactionRetryIntervalMultiplier;
    public TimeSpan CompleteTransactionMaxRetryDelay => _values.CompleteTransactionMaxRetryDelay;
    public int TransactionMaxRetries => _values.TransactionMaxRetries;
    public TimeSpan TransactionRetryInitialDelay => _values.TransactionRetryInitialDelay;
    public double TransactionRetryIntervalMultiplier => _values.TransactionRetryIntervalMultiplier;
    public TimeSpan TransactionMaxRetryDelay => _values.TransactionMaxRetryDelay;
    public int FetchUnconsumedInitMaxRetries => _values.FetchUnconsumedInitMaxRetries;
    public TimeSpan FetchUnconsumedRetryInitialDelay => _values.FetchUnconsumedRetryInitialDelay;
    public double FetchUnconsumedRetryIntervalMultiplier => _values.FetchUnconsumedRetryIntervalMultiplier;
    public TimeSpan FetchUnconsumedMaxRetryDelay => _values.FetchUnconsumedMaxRetryDelay;
    public int ConsumeInitMaxRetries => _values.ConsumeInitMaxRetries;
    public TimeSpan ConsumeRetryInitialDelay => _values.ConsumeRetryInitialDelay;
    public double ConsumeRetryIntervalMultiplier => _values.ConsumeRetryIntervalMultiplier;
    public TimeSpan ConsumeMaxRetryDelay => _values.ConsumeMaxRetryDelay;
    public ThreadDispatcherBase? ThreadDispatcher => _values.ThreadDispatcher;
    public string? InitialWebCurrency => _values.InitialWebCurrency;
    public string? InitialWebLocale => _values.InitialWebLocale;
    public string? StaticFilesRootUrl => _values.StaticFilesRootUrl;
    public bool IsEmailRequired => _values.IsEmailRequired;
    public bool IsZipRequired => _values.IsZipRequired;
    public string? DirectPayIconUrl => _values.DirectPayIconUrl;
    public ISimulatorStoreController SimulatorStoreController => _values.SimulatorStoreController;

    /// <summary>Where the publisher keeps files that everybody may read, with the scheme; empty for none.</summary>
    public string? StaticAssetsUrl => _values.StaticAssetsUrl;

    /// <summary>Of the publisher's shop on the web; none for no such shop.</summary>
    public string? WebStoreHost => _values.WebStoreHost;

    /// <summary>What belongs to real shops on this machine; none where there is no such shop.</summary>
    public StorePlugins? Plugins => _values.Plugins;

    public Store Store => DetermineStore();

    /// <summary>As the payments service writes it.</summary>
    public string ActiveStoreName => Store switch
    {
        Store.Apple => "apple",
        Store.AppleMac => "apple_mac",
        Store.GooglePlay => "google_play",
        Store.Amazon => "amazon",
        Store.Facebook => "facebook",
        Store.Microsoft => "microsoft",
        Store.Simulator => "simulator",
        Store.DirectPay => "direct_pay",
        Store.Steam => "steam",
        Store.MicrosoftUWP => "microsoft_store",
        _ => throw new NotImplementedException($"There is no name for the store {Store}."),
    };

    /// <summary>Stores on the web tell prices in the currency that the player chooses, others in their own.</summary>
    public bool IsActiveStoreMobile => DetermineIsActiveStoreMobile();

    public bool SendMetadataOnlyInInitialize => Store is Store.Apple or Store.AppleMac or Store.GooglePlay;
    public string GameSku => ActiveStoreName.ToUpperInvariant() + (string.IsNullOrEmpty(GameSkuLabel) ? "" : "-" + GameSkuLabel);
    public string CatalogFile => GameSku + ".json";
    public bool IsValid => GameVersion != null && ClientSharedKey != null;

    public string CatalogUrl
    {
        get
        {
            var root = Environment == Environment.Local && !string.IsNullOrEmpty(LocalEnvironmentIp) ? LocalEnvironmentIp + "/iap" : StaticAssetsUrl ?? "";
            var segment = Environment switch
            {
                Environment.Smoke or Environment.Smoke2 or Environment.Smoke3 or Environment.Smoke4 => "/smoke",
                Environment.Staging => "/staging",
                _ => "",
            };
            return $"{Secure(root).TrimEnd('/')}{segment}/catalog/{Uri.EscapeDataString(OrvaneAppId ?? "")}/{Uri.EscapeDataString(CatalogFile)}";
        }
    }

    /// <summary>Null when nothing is kept.</summary>
    public static string? GetCachedCatalogDefaultPath() => UserFolder.At(Path.Combine("IAP", "cachedCatalog.json"));

    protected virtual Store DetermineStore() => AndroidStoreOverride == AndroidStore.Amazon ? Store.Amazon : Store.GooglePlay;

    protected bool DetermineIsActiveStoreMobile() => Store is not (Store.Facebook or Store.DirectPay or Store.Steam or Store.MicrosoftUWP);

    /// <summary>Only what stays on this machine may go without encryption.</summary>
    private static string Secure(string address)
    {
        var (scheme, rest) = address.Split("://", 2) is [var one, var other] ? (one, other) : ("https", address);
        var staysHere = Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.IsLoopback || uri.Host.EndsWith(".localhost", StringComparison.Ordinal));
        return scheme == "http" && staysHere ? address : "https://" + rest;
    }

    public class Builder
    {
        private static readonly string[] _neverCopied =
        [
            nameof(LocalEnvironmentIp),
            nameof(IsMultiSku),
            nameof(StoreInitMaxRetries),
            nameof(FetchUnconsumedInitMaxRetries),
            nameof(FetchUnconsumedRetryInitialDelay),
            nameof(FetchUnconsumedRetryIntervalMultiplier),
            nameof(FetchUnconsumedMaxRetryDelay),
            nameof(ConsumeInitMaxRetries),
            nameof(ConsumeRetryInitialDelay),
            nameof(ConsumeRetryIntervalMultiplier), nameof(ConsumeMaxRetryDelay),
        ];

        public Environment Environment;
        public string? LocalEnvironmentIp = "127.0.0.1";
        public string? ClientSharedKey;
        public string? GameVersion;
        public string? GooglePublicKey;
        public string? DeveloperNamespace;
        public string? FacebookAppId;
        public string? OrvaneAppId;
        public StandaloneStore? StandaloneStoreOverride;
        public AndroidStore? AndroidStoreOverride;
        public WebStore? WebStoreOverride;
        public List<string> DirectPayVendors = [DirectPayVendor.Stripe, DirectPayVendor.Braintree];
        public bool DetectIrregularActivity = true;
        public string? GameSkuLabel;
        public bool IsMultiSku;
        public bool InitializeInAppPurchaserOnConstruct = true;
        public string? CachedCatalogFilePath = GetCachedCatalogDefaultPath();
        public string? CachedCatalogPreferencesKey = "IAPCatalogCache";
        public string? PurchaseRequestsPreferencesKey = "IAPPurchaseRequestsCache";
        public string? PurchaseRequestsFileName = "purchase_requests.json";
        public string? PassthroughDataRepositoryFileKey = "passthrough_data_repository";
        public bool UseUniversalCatalog;
        public TimeSpan StoreInitTimeout = TimeSpan.FromSeconds(15);
        public TimeSpan StoreFetchProductsTimeout = TimeSpan.FromSeconds(10);
        public TimeSpan CatalogRetryInitialDelay = TimeSpan.FromSeconds(1);
        public double CatalogRetryIntervalMultiplier = 2;
        public int CatalogMaxRetries = 3;
        public TimeSpan CatalogMaxRetryDelay = TimeSpan.FromSeconds(1);
        public TimeSpan CatalogTimeout = TimeSpan.FromSeconds(10);
        public TimeSpan StoreCatalogRetryInitialDelay = TimeSpan.FromSeconds(5);
        public double StoreCatalogRetryIntervalMultiplier = 2;
        public int StoreCatalogMaxRetries = 3;
        public TimeSpan StoreCatalogMaxRetryDelay = TimeSpan.FromMinutes(1);
        public TimeSpan StoreCatalogTimeout = TimeSpan.FromSeconds(10);
        public int StoreInitMaxRetries = int.MaxValue;
        public int MakeWebPurchaseMaxRetries = 3;
        public TimeSpan MakeWebPurchaseInitialDelay = TimeSpan.FromSeconds(1);
        public double MakeWebPurchaseRetryIntervalMultiplier = 2;
        public TimeSpan MakeWebPurchaseMaxRetryDelay = TimeSpan.FromMinutes(1);
        public TimeSpan StoreInitRetryInitialDelay = TimeSpan.FromSeconds(1);
        public double StoreInitRetryIntervalMultiplier = 2;
        public TimeSpan StoreInitMaxRetryDelay = TimeSpan.FromMinutes(5);
        public TimeSpan RefreshCatalogDelay = TimeSpan.FromMinutes(5);
        public double SubscriptionIntroPricingEligibilityIntervalMultiplier = 2;
        public TimeSpan SubscriptionIntroPricingEligibilityInitialDelay = TimeSpan.FromSeconds(5);
        public TimeSpan SubscriptionIntroPricingEligibilityMaxRetryDelay = TimeSpan.FromSeconds(10);
        public int SubscriptionIntroPricingEligibilityMaxRetry = 2;
        public int CompleteTransactionMaxRetries = 10;
        public TimeSpan CompleteTransactionRetryInitialDelay = TimeSpan.FromMilliseconds(60);
        public double CompleteTransactionRetryIntervalMultiplier = 2;
        public TimeSpan CompleteTransactionMaxRetryDelay = TimeSpan.FromSeconds(1);
        public int TransactionMaxRetries = 100;
        public TimeSpan TransactionRetryInitialDelay = TimeSpan.FromSeconds(60);
        public double TransactionRetryIntervalMultiplier = 2;
        public TimeSpan TransactionMaxRetryDelay = TimeSpan.FromMinutes(5);
        public int FetchUnconsumedInitMaxRetries = 4;
        public TimeSpan FetchUnconsumedRetryInitialDelay = TimeSpan.FromSeconds(1);
        public double FetchUnconsumedRetryIntervalMultiplier = 2;
        public TimeSpan FetchUnconsumedMaxRetryDelay = TimeSpan.FromMinutes(5);
        public int ConsumeInitMaxRetries = int.MaxValue;
        public TimeSpan ConsumeRetryInitialDelay = TimeSpan.FromSeconds(1);
        public double ConsumeRetryIntervalMultiplier = 2;
        public TimeSpan ConsumeMaxRetryDelay = TimeSpan.FromMinutes(5);
        public ThreadDispatcherBase? ThreadDispatcher;
        public string? InitialWebCurrency = "USD";
        public string? InitialWebLocale = "en_US";
        public string? StaticFilesRootUrl = "";
        public bool IsEmailRequired;
        public bool IsZipRequired;
        public string? DirectPayIconUrl = "";
        public ISimulatorStoreController SimulatorStoreController = new SimulatorStoreControllerDefault();
        public string? StaticAssetsUrl;
        public string? WebStoreHost;
        public StorePlugins? Plugins;

        public Builder()
        {
        }

        /// <summary>Begins with the values of other settings; a few always begin anew.</summary>
        public Builder(InAppPurchaseSettings settings)
        {
            foreach (var field in typeof(Builder).GetFields())
                if (!_neverCopied.Contains(field.Name)) field.SetValue(this, field.GetValue(settings._values));
        }

        public virtual InAppPurchaseSettings Build() => new(this);

        internal Builder Copy() => (Builder)MemberwiseClone();
    }
}
