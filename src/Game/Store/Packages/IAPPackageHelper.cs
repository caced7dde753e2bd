using System.Collections;

/// <summary>
/// What the store offers this player. The game's data names a place in the store, an exchange, and a package; the shop says what it costs. A package
/// whose chain ends somewhere isn't offered. What is shown first stands in the file on the choice, what a purchase gives in the one on grants.
/// </summary>
public partial class IAPPackageHelper : IAPSaleHelper
{
    public const string POWERUP_INF_LIVES = "powerup_inf_lives";
    public const string AdStopItemName = "adsttop_item";
    public const string AdStopIconName = "Icon_AdStop";

    private const int MAX_COIN_PACKAGES = 6;
    private const int MAX_BUNDLE_PACKAGES = 6;
    private const string CoinPlaces = "coins_store_package_{0}";
    private const string BundlePlaces = "bundles_store_package_{0}";
    private const string PaymentsShowEveryPackage = "payment_master_showeverypackage";
    private const string LEAGUES_BUNDLE_CONFIG_SETTING_ID = "leagues_bundles_bundle_config";
    private const string BattlePassBundle = "battlepass_master_pack_name";

    private static IAPPackageHelper? _instance;

    // Both from the cheapest to the dearest
    private static List<IAPPackageModel> _coins = [];
    private static List<IAPPackageModel> _bundles = [];

    private static IAPPackageModel? _LeaguesBundle;
    private static IAPPackageModel? _battlePassBundle;

    private static List<IAPPackageModel> _IAPCoins => _coins.FindAll(static package => package.ProtoPackage.IsOffered);
    private static List<IAPPackageModel> _IAPBundles => _bundles.FindAll(static package => package.ProtoPackage.IsOffered);

    public static IAPPackageHelper? iapPackageInstance => _instance.OrNull();

    /// <summary>For who makes the packages: all there are, in place of those chosen for the player.</summary>
    public static bool ShowEveryPackages { get; set; }

    public static IAPPackageModel? GetLeaguesBundle() => _LeaguesBundle;
    public static IAPPackageModel? GetBattlePassBundle() => _battlePassBundle;

    public static void LogErrorAndSplunk(string msg) => JXDebugLog.SplunkLog(msg, nameof(IAPPackageHelper));

    public static bool HasBundles => ShowEveryPackages || _IAPBundles.Count > 0;
    public static bool HasCoins => ShowEveryPackages || _IAPCoins.Count > 0;

    /// <summary>A host's rules may leave one kind out for a player; the other can still be bought.</summary>
    public bool IsStoreAvailable() => Packages.IsOnline && (_IAPCoins.Count > 0 || _IAPBundles.Count > 0);

    public void UpdatePackages()
    {
        if (!CheckJXInAppPurchaseManager()) return;
        _coins = SetupAndSortPackages(MAX_COIN_PACKAGES, CoinPlaces, false);
        _bundles = SetupAndSortPackages(MAX_BUNDLE_PACKAGES, BundlePlaces, true);
        ShowEveryPackages = IsOn(PaymentsShowEveryPackage);
        _LeaguesBundle = FeatureBundle(LEAGUES_BUNDLE_CONFIG_SETTING_ID);
        _battlePassBundle = FeatureBundle(BattlePassBundle);
        ForgetAll();
    }

    /// <summary>The package that an exchange stands for; null, and a line in the log, where that leads nowhere.</summary>
    public IAPPackageModel? GetUserPurchasableItemByName(string name, bool header)
    {
        if (JXInAppPurchaseManager.Instance.OrNull() is not { } shop)
        {
            LogErrorAndSplunk($"{name} inAppPurchaseManager is null, something is borked in ProtoData!");
            return null;
        }

        if (shop.PurchasableItemsById == null) return null;
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoStoreExchange>(name) is not { } exchange)
        {
            LogErrorAndSplunk($"{name} not found in CoinExchange ");
            return null;
        }

        if (exchange.packsForVariants is not { Length: > 0 } packages) return null;
        var index = Math.Max(0, exchange.GetVariant() - 1);
        if (index >= packages.Length)
        {
            LogErrorAndSplunk($"{name} bad coinVariant {index} outofbounds");
            index = packages.Length - 1;
        }

        if (!string.IsNullOrEmpty(packages[index])) return GetModel(packages[index], name, header);
        LogErrorAndSplunk($"{name} oinVariant {index} not found ");
        return null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (_instance.Exists()) return;
        _instance = this;
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXGameManager), typeof(JXInAppPurchaseManager));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        JXInAppPurchaseManager.CatalogUpdated -= UpdatePackages;
        if (_instance == this) _instance = null;
    }

    protected override void OnSaleChanged()
    {
        UpdatePackages();
        SetupFeaturePackaeges();
    }

    private IEnumerator StartupInitializer()
    {
        StartRoutine(InitializeIAPPackageModels());
        yield break;
    }

    private IEnumerator InitializeIAPPackageModels()
    {
        while (!CheckJXInAppPurchaseManager()) yield return Wait.UnscaledSeconds(1);
        yield return InitializeSalePackages();
        UpdatePackages();
        SetupFeaturePackaeges();
        JXInAppPurchaseManager.CatalogUpdated += UpdatePackages;
    }

    private List<IAPPackageModel> SetupAndSortPackages(int max, string places, bool header)
    {
        var list = new List<IAPPackageModel>();
        for (var i = 1; i <= max; i++)
        {
            string name = JXProtoDatabase.GetSetting(string.Format(System.Globalization.CultureInfo.InvariantCulture, places, i));
            if (string.IsNullOrEmpty(name)) continue;
            var onSale = GetSalePercentageLabel(name);
            if (onSale != name && JXProtoDatabase.GetDataByTypeAndId<ProtoStoreExchange>(onSale) != null) name = onSale;
            if (GetUserPurchasableItemByName(name, header) is { ProtoPackage.showToUser: true } model) list.Add(model);
        }

        return [.. list.OrderBy(static model => model.PackagePriceAmount)];
    }

    /// <param name="name">Who names it, for the log.</param>
    private static IAPPackageModel? GetModel(string? id, string name, bool header)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoInAppPurchase>(id) is not { } package) LogErrorAndSplunk($"{name} iap package {id} Not found in IAPData");
        else if (JXInAppPurchaseManager.Instance.OrNull()?.PurchasableItemsById?.GetValueOrDefault(package.itemCode ?? "") is not { } item)
            LogErrorAndSplunk($"{name} purchasable item {package.itemCode} Not found in PurchasableItemsById");
        else if (item.StoreInfo != null) return new IAPPackageModel(package, item, header); // before, nobody knows its price
        return null;
    }

    /// <summary>What belongs to one feature is named by its own setting, or there is none.</summary>
    private IAPPackageModel? FeatureBundle(string setting) =>
        (string)JXProtoDatabase.GetSetting(setting) is { Length: > 0 } name ? GetUserPurchasableItemByName(name, false) : null;
}
