/// <summary>The pages of a store, and the packages that belong on them.</summary>
public static class IAPManager
{
    public const string StoreBasePackageId = "storePackType_base";
    public const string StoreXXLPackageId = "storePackType_XXL";

    private const string Starter = "starter";

    public static string? IAPPageCurrencyTypeToString(IAPPageCurrencyType type) => type switch
    {
        IAPPageCurrencyType.SoftCurrency => GameProtoDatabase.GetSoftCostCurrencyName(),
        IAPPageCurrencyType.HardCurrency => GameProtoDatabase.GetHardCostCurrencyName(),
        IAPPageCurrencyType.SpecialCurrency => GameProtoDatabase.GetSpecialCostCurrencyName(),
        IAPPageCurrencyType.Bundles => "bundle",
        IAPPageCurrencyType.StarterPack => Starter,
        IAPPageCurrencyType.LivesPack => "LivesPack",
        IAPPageCurrencyType.PowerupPack => "Powerup",
        _ => null,
    };

    public static List<ProtoInAppPurchase> GetStarterPacks(bool skipCustomRequirements) => [.. Records().Where(record =>
        record.trackAsStarterPack && record.id?.Contains(Starter, StringComparison.OrdinalIgnoreCase) == true && (skipCustomRequirements || record.customRequirementsToBeActive.EvaluateOrDefault(true)))];

    public static ProtoInAppPurchase? GetStarterPackIAP(string itemCode) => Records().FirstOrDefault(record => record.itemCode == itemCode);

    public static bool HasCustomRequirements(IAPPageCurrencyType type) => Records().Any(static record => record.customRequirementsToBeActive.EvaluateOrDefault(false));

    /// <summary>The chosen package of each exchange, up to the first that has none.</summary>
    public static List<ProtoInAppPurchase> GetStoreExchangePackages(bool removeBaseOrXXLPackage)
    {
        var found = new List<ProtoInAppPurchase>();
        foreach (var exchange in (JXProtoDatabase.GetDataByType<ProtoStoreExchange>(true) ?? []).Values)
        {
            if (exchange.packsForVariants is not { } packages || exchange.id == (removeBaseOrXXLPackage ? StoreBasePackageId : StoreXXLPackageId)) continue;
            if (exchange.GetVariant() is var variant && (variant < 1 || variant > packages.Length)) break;
            if (JXProtoDatabase.GetDataByTypeAndId<ProtoInAppPurchase>(packages[variant - 1]) is { } package) found.Add(package);
        }

        return found;
    }

    /// <summary>The one that costs about as much as the player's last purchase, behind its two neighbours. With fewer than three there are all.</summary>
    public static List<ProtoInAppPurchase> GetRecommendPackagesOfType(IAPPageCurrencyType type)
    {
        var tracker = PlayerPurchaseTracker.Instance;
        var last = type switch
        {
            IAPPageCurrencyType.SoftCurrency => tracker.OrNull()?.getLastTransactionItemCode(PurchaseCategory.SoftCurrency),
            IAPPageCurrencyType.HardCurrency => tracker.OrNull()?.getLastTransactionItemCode(PurchaseCategory.HardCurrency),
            _ => "",
        };
        if (string.IsNullOrEmpty(last)) last = tracker.OrNull()?.getLastTransactionItemCode(PurchaseCategory.Package) ?? "";
        if (JXInAppPurchaseManager.Instance.OrNull()?.PurchasableItemsById is not { } items) return [];
        var page = IAPPageCurrencyTypeToString(type) ?? "";
        List<ProtoInAppPurchase> candidates = [.. Records().Where(record => record is { showToUser: true, id: { Length: > 0 } id, itemCode: { Length: > 0 } code } && id.Contains(page) && items.ContainsKey(code))];
        if (candidates.Count < 3) return candidates;
        var centre = 1;
        if (items.TryGetValue(last, out var bought))
            centre = Math.Clamp(candidates.IndexOf(candidates.MinBy(record => Math.Abs(items[record.itemCode!].PriceAmount - bought.PriceAmount))!), 1, candidates.Count - 2);
        return [candidates[centre - 1], candidates[centre + 1], candidates[centre]];
    }

    private static IEnumerable<ProtoInAppPurchase> Records() => (JXProtoDatabase.GetDataByType<ProtoInAppPurchase>(true) ?? []).Values;
}
