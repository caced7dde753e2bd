using System.Globalization;
using Orvane.Payments.IAP;

/// <summary>A package as the player sees it: the game's record of what is in it, and what the shop says about it.</summary>
public class IAPPackageModel
{
    public const string USE_IAPICON_CURRENCY = "gold";
    public const string LOCALE_FILE = "Dialogs";
    public const string LOCALE_HOURS = "Store_Hours";
    public const string LOCALE_PARAM_HOURS = "numHrs";

    /// <summary>Goods that aren't power-ups, with their pictures.</summary>
    private static readonly Dictionary<string, string> _goods = new()
    {
        ["marzel_bar"] = "icn-marzelbar-001",
        [LeaguesEventContext.StrongestBoosterItem] = "kite-gust-10",
        [LeaguesEventContext.PointsItem] = "kite-wind",
        [IAPPackageHelper.AdStopItemName] = IAPPackageHelper.AdStopIconName,
    };

    private readonly List<KeyValuePair<string, int>> _itemsAndCounts = [];
    private readonly List<string> _itemsLabels = [];

    public IAPPackageModel(ProtoInAppPurchase? protoPackage, PurchasableItem? purchasableItem, bool showCardHeader)
    {
        ProtoPackage = protoPackage ?? throw new ArgumentException("IAPPackageModel ProtoInAppPurchase is null!");
        PurchasableItem = purchasableItem ?? throw new ArgumentException("IAPPackageModel PurchasableItem is null!");
        CardHeaderEnabled = showCardHeader;
        InitializeSpriteAndCountData();
    }

    public ProtoInAppPurchase ProtoPackage { get; }
    public PurchasableItem PurchasableItem { get; }
    public string ItemCode => ProtoPackage.itemCode ?? "";
    public string PackageNameLocalized =>
        string.IsNullOrEmpty(ProtoPackage.LocaleKey) ? PurchasableItem.Name ?? "" : QLoc.T2(LOCALE_FILE, ProtoPackage.LocaleKey);
    public string PackageDescriptionLocalized => PurchasableItem.Description ?? "";

    /// <summary>
    /// What stands on the button that takes a package. A price would only puzzle where nobody pays, and who has had today's gift needn't ask again.
    /// </summary>
    public static string ButtonText => PlayerPurchaseTracker.HasTodaysGift ? QLoc.T(LOCALE_FILE, "IAP_EnoughTodayTitle") : Gift;

    /// <summary>Nothing shines that can't be had before tomorrow.</summary>
    public static string ButtonColour => PlayerPurchaseTracker.HasTodaysGift ? "white" : "green";

    public static string Gift => QLoc.T(LOCALE_FILE, "TestShop_Gift");

    public string PackagePriceLocalized => PurchasableItem.DisplayPrice ?? "";
    public decimal PackagePriceAmount => PurchasableItem.PriceAmount;

    /// <summary>Each thing in it: its picture and how many there are.</summary>
    public IReadOnlyList<KeyValuePair<string, int>> ItemsAndCounts => _itemsAndCounts;

    /// <summary>The same as words.</summary>
    public IReadOnlyList<string> ItemLabels => _itemsLabels;

    public int NumItems => _itemsAndCounts.Count;
    public List<string> Sprites => [.. _itemsAndCounts.Select(static item => item.Key)];
    public bool CardHeaderEnabled { get; }

    /// <summary>At most one of a list is the best deal.</summary>
    public bool BestValueBadge { get; set; }

    public int PercentOffInt => ProtoPackage.percentOff;
    public bool PercentOffBadge => PercentOffInt > 0;
    public bool OriginalValueBadge => OriginalPrice > 0;

    /// <summary>What it would cost without its discount.</summary>
    public string OriginalValue => PercentOffInt is > 0 and < 100
        ? JXInAppPurchaseUtilities.FormattedDisplayPrice(PurchasableItem, (decimal)(100f / (100 - PercentOffInt))) : ProtoPackage.OriginalPrice ?? "";

    public string OriginalBasePrice => JXInAppPurchaseUtilities.FormattedDisplayPrice(OriginalPrice, PurchasableItem);
    public bool ValueBadge => ProtoPackage.value > 0;
    public string ValueAmount => JXInAppPurchaseUtilities.FormattedDisplayPrice((decimal)ProtoPackage.value, PurchasableItem);
    public bool IsSaleOffer => !ProtoPackage.trackAsStarterPack && (PercentOffBadge || OriginalValueBadge);

    public bool Timed => ProtoPackage.trackAsStarterPack && StarterPackHelper.interstitialType == StarterPackHelper.TIMED;

    /// <summary>0 for what stays.</summary>
    public long ExpirationTimeLeftInSeconds => Timed ? StarterPackHelper.GetTimeLeftForLimited() : 0;

    private decimal OriginalPrice => decimal.TryParse(ProtoPackage.OriginalPrice, NumberStyles.Number, CultureInfo.InvariantCulture, out var price) ? price : 0;

    public void clearBadges() => BestValueBadge = false;

    private void InitializeSpriteAndCountData()
    {
        foreach (var (currency, count) in ProtoPackage.currencyAmounts ?? [])
            if (currency == USE_IAPICON_CURRENCY) AddItemCountAndLabel(currency, ProtoPackage.icon ?? "", count);
            else if (JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(currency) is { } item) AddItemCountAndLabel(currency, item.icon ?? "", count);
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryBundle>(ItemCode) is not { } bundle) return;
        foreach (var (id, count) in bundle.powerupAmounts ?? [])
            if (JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(id) is { } powerup) AddItemCountAndLabel(id, powerup.iconName ?? "", count);
        foreach (var (key, count) in bundle.goodsAmounts ?? [])
            if (_goods.TryGetValue(key, out var icon)) AddItemCountAndLabel(key, icon, count);
    }

    private void AddItemCountAndLabel(string key, string icon, int count)
    {
        _itemsAndCounts.Add(new(icon, count));
        var number = LocaleFormatter.formatNumber(count, "number");
        _itemsLabels.Add(key is IAPPackageHelper.POWERUP_INF_LIVES or LeaguesEventContext.StrongestBoosterItem
            ? QLoc.T2(LOCALE_FILE, LOCALE_HOURS, LOCALE_PARAM_HOURS, number) : number);
    }
}
