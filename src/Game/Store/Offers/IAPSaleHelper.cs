using System.Collections;

/// <summary>Which sale runs now. Both kinds are described by settings alone; where both run, the special offer comes first.</summary>
public partial class IAPSaleHelper : Component
{
    private const string MIN_LEVEL_LOCK = "10";
    private const int MAX_SPECIAL_OFFERS = 3;
    private const string Off = "OFF";
    private const string Special = "sale_specialoffer_";
    private const string TakeOver = "sale_storetakeover_";

    private static StreamingParameters _pictures = new() { FolderPath = "SaleSystem", TimeToLive_ticks = 10 * TimeSpan.TicksPerDay, MaxBytes = 1 << 20 };
    private static IAPSaleHelper? _instance;

    private readonly List<IAPPackageModel> _specialOffers = [];

    public static IAPSaleHelper? saleInstance => _instance.OrNull();

    public SaleStateEnum CurrentSaleState
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            OnSaleChanged();
        }
    }

    // The store's tab that is on sale ("coin" or "bundle"), and what stands behind the names of its packages then
    public static string SalesStoreTakeOver_Type => Text(TakeOver + "type");
    public static string SalesStoreTakeOver_Percent => Text(TakeOver + "percent");
    public static bool IsSalesSpecialOffer_Active() => IsActive(Special);
    public static bool IsSalesStoreTakeOver_Active() => IsActive(TakeOver);

    public static long SalesSpecialOffer_TimeLeft => TimeLeft(Special);
    public static long SalesStoreTakeOver_TimeLeft => TimeLeft(TakeOver);

    /// <param name="checkValidity">Also asks whether anything can be bought now.</param>
    public static bool IsSalesSpecialOffer_Enabled(bool checkValidity) => IsSaleEnabled(Special, checkValidity);

    public static bool IsSalesStoreTakeOver_Enabled(bool checkValidity) => IsSaleEnabled(TakeOver, checkValidity);

    // A sale with a look of its own, which comes as content
    public static bool IsSalesSpecialOffer_V2Enabled() => IsOn(Special + "v2_on_off") && IsSalesSpecialOffer_Enabled(true);
    public static bool IsSalesStoreTakeover_V2Enabled() => IsOn(TakeOver + "v2_on_off") && IsSalesStoreTakeOver_Enabled(true);
    public static bool IsCurrentSale_V2Enabled() => IsSalesSpecialOffer_V2Enabled() || IsSalesStoreTakeover_V2Enabled();

    public static string? GetCurrentSale_RevampedThemeName() =>
        IsSalesSpecialOffer_V2Enabled() ? Text(Special + "revamped_theme") : IsSalesStoreTakeover_V2Enabled() ? Text(TakeOver + "revamped_theme") : null;

    public static string SalesSpecialOffer_Title => QLoc.T2(IAPPackageModel.LOCALE_FILE, TitleKey(Special, "SpecialSaleOffer_DefaultTitle"));
    public static string SalesStoreTakeOver_Title => QLoc.T2(IAPPackageModel.LOCALE_FILE, TitleKey(TakeOver, "StoreSale_DefaultTitle"));

    public static bool CheckJXInAppPurchaseManager() => JXInAppPurchaseManager.Instance.OrNull()?.PurchasableItemsById is { Count: > 0 };

    public static bool IsMinLevelUnlocked() =>
        GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(DevLoadingManager.GetLevelFromName(MIN_LEVEL_LOCK)) == true;

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction("ShouldShowSpecialSaleOffer", null, ShouldShowSaleSpecialOffer);

    /// <summary>For pop-ups that the data describes.</summary>
    public static object ShouldShowSaleSpecialOffer(ProtoExpressionEvalContext? context, object?[] arguments) =>
        saleInstance.OrNull() is { } sales
            && IAPPackageHelper.iapPackageInstance.OrNull()?.IsStoreAvailable() == true
            && sales.GetActiveSale_TimeLeft(false) > 0;

    public void UpdateActiveSale() => CurrentSaleState =
        IsSalesSpecialOffer_Enabled(true) ? SaleStateEnum.saleSpecialOffer
            : IsSalesStoreTakeOver_Enabled(true) ? SaleStateEnum.saleTakeOver
            : SaleStateEnum.saleNone;

    /// <summary>In seconds. A sale whose time is up is over.</summary>
    /// <param name="updateCurrentSale">Looks for a new one when none runs.</param>
    public long GetActiveSale_TimeLeft(bool updateCurrentSale)
    {
        if (updateCurrentSale && CurrentSaleState == SaleStateEnum.saleNone) UpdateActiveSale();
        var left = CurrentSaleState switch
        {
            SaleStateEnum.saleSpecialOffer => SalesSpecialOffer_TimeLeft,
            SaleStateEnum.saleTakeOver => SalesStoreTakeOver_TimeLeft,
            _ => 0
        };
        if (left < 1) CurrentSaleState = SaleStateEnum.saleNone;
        return left;
    }

    public string GetActiveSale_Title() =>
        CurrentSaleState switch { SaleStateEnum.saleTakeOver => SalesStoreTakeOver_Title, SaleStateEnum.saleSpecialOffer => SalesSpecialOffer_Title, _ => "" };

    // Without a picture, or without a sale that has one, the answer is none

    public void GetCurrentSale_Icon(Action<Picture?> callback) => LoadPicture("icon", callback);
    public void GetCurrentSale_Overlay(Action<Picture?> callback) => LoadPicture("overlay", callback);
    public void GetCurrentSale_Image(Action<Picture?> callback) => LoadPicture("background", callback);

    /// <summary>The exchange that takes the place of this one while its tab is on sale; the same name otherwise. It needn't exist.</summary>
    public string GetSalePercentageLabel(string name)
    {
        if (CurrentSaleState == SaleStateEnum.saleNone || name == "" || name.Contains(JXInAppPurchaseUtilities.STARTER_KEY)) return name;
        var tab = name.Contains(JXInAppPurchaseUtilities.BUNDLE_KEY) ? "bundle" : "coin";
        return string.Equals(SalesStoreTakeOver_Type, tab, StringComparison.OrdinalIgnoreCase) ? name + SalesStoreTakeOver_Percent : name;
    }

    /// <summary>What the sale's own dialog shows.</summary>
    public List<IAPPackageModel> GetActiveSale_SpotPackages()
    {
        if (CurrentSaleState == SaleStateEnum.saleTakeOver)
        {
            return SalesStoreTakeOver_Type.ToLowerInvariant() switch
            {
                "coin" => Without(0, IAPPackageHelper.GetUserTop3HardCurrencyPackages(true, true)),
                "bundle" => Without(1, IAPPackageHelper.GetUserTop3BundlePackages(false)),
                _ => [],
            };
        }

        if (CurrentSaleState != SaleStateEnum.saleSpecialOffer) return [];
        if (_specialOffers.Count == 0)
            for (var spot = 1; spot <= MAX_SPECIAL_OFFERS; spot++)
                if (Text(FormattableString.Invariant($"{Special}spot{spot}")) is { Length: > 0 } name
                    && !IsOff(name)
                    && IAPPackageHelper.iapPackageInstance.OrNull()?.GetUserPurchasableItemByName(name, true) is { } package)
                    _specialOffers.Add(package);
        return _specialOffers;

        // A list of its own: the store goes on using the other one. A single package isn't left out.
        static List<IAPPackageModel> Without(int index, List<IAPPackageModel> packages) => [.. packages.Where((_, i) => i != index || packages.Count == 1)];
    }

    public void StatTracking(string counter, string kingdom, string phylum, string action)
    {
        if (GameProgressManager.Instance.OrNull() == null) return;
        var sale = IsSalesSpecialOffer_Enabled(true) ? "special_offer" : IsSalesStoreTakeOver_Enabled(true) ? "store_takeover" : "none";
        StatManager.TrackCount(counter, kingdom, phylum, action, "store_sale", sale, GameProgressManager.GetLastUnlockedLevelName(), 1);
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    /// <summary>What is sold may cost something else from now on.</summary>
    protected virtual void OnSaleChanged()
    {
    }

    protected IEnumerator InitializeSalePackages()
    {
        UpdateActiveSale();
        yield break;
    }

    protected static bool IsOn(string setting) => string.Equals(Text(setting), "ON", StringComparison.OrdinalIgnoreCase);

    private static string Text(string setting) => (string?)JXProtoDatabase.GetSetting(setting) ?? "";
    private static bool IsOff(string text) => string.Equals(text, Off, StringComparison.OrdinalIgnoreCase);
    private static long Time(string setting) => long.TryParse(Text(setting), out var seconds) ? seconds : 0;
    private static long TimeLeft(string kind) => Time(kind + "end") - JXTime.CurrentServerTimeWithOffset;
    private static bool IsActive(string kind) => Time(kind + "start") is > 0 and var start && start < JXTime.CurrentServerTimeWithOffset && TimeLeft(kind) > 0;

    private static bool IsSaleEnabled(string kind, bool checkValidity) =>
        (!saleInstance.Exists() || IsMinLevelUnlocked()) && IsOn(kind + "ON_OFF") && (!checkValidity || CheckJXInAppPurchaseManager()) && IsActive(kind);

    private static string TitleKey(string kind, string usual) => Text(kind + "title") is { Length: > 0 } key && !IsOff(key) ? key : usual;

    private static void LoadPicture(string which, Action<Picture?> callback)
    {
        var kind = IsSalesSpecialOffer_Enabled(true) ? Special : IsSalesStoreTakeOver_Enabled(true) ? TakeOver : null;
        if (kind == null) return;
        var address = Text(kind + which);
        if (address == "" || IsOff(address)) callback(null);
        else if (PictureAtlas.Look(address) is { } known) callback(known);
        else StreamingUtility.LoadTexture(address, StreamingUtility.InitializeStreaming(_pictures, true), callback, true);
    }
}
