using Game.AdStop;

/// <summary>What is shown first: packages about as dear as what this player usually buys, one of them marked as the best.</summary>
public partial class IAPPackageHelper
{
    private const int FEATURE_COIN_COUNT = 3;
    private const int FEATURE_BUNDLE_COUNT = 3;

    private static List<IAPPackageModel> _IAPFeatureCoins = [];
    private static List<IAPPackageModel> _IAPFeatureBundles = [];
    private static List<IAPPackageModel> _IAPMainBundles = [];

    // Only where every package is shown
    private static List<IAPPackageModel>? _IAPAllPacks;
    private static List<IAPPackageModel> _IAPAllBundles = [];
    private static List<IAPPackageModel> _IAPAllCoins = [];
    private static List<IAPPackageModel> _IAPAllStarter = [];

    public static decimal GetAverageSpend() => PlayerPurchaseTracker.Instance.OrNull()?.getAvgOfLastPurchasesSpent() ?? 0;

    public void SetupFeaturePackaeges()
    {
        if (!CheckJXInAppPurchaseManager()) return;
        _IAPFeatureCoins = GetUserTop3HardCurrencyPackages(true, false);
        _IAPFeatureBundles = GetUserTop3BundlePackages(true);
        _IAPMainBundles = GetUserBundlePackages(true);
    }

    /// <summary>The first that costs at least the average; else the dearest.</summary>
    public static int FindClosetsPack(List<IAPPackageModel> list, decimal average)
    {
        var index = list.FindIndex(package => package.PackagePriceAmount >= average);
        return index < 0 ? list.Count - 1 : index;
    }

    public static List<IAPPackageModel> GetUserTop3HardCurrencyPackages(bool forceRedo, bool forceOnlySaleItems)
    {
        if (!forceRedo && _IAPFeatureCoins.Count == FEATURE_COIN_COUNT) return SetBestDeal(_IAPFeatureCoins, false);
        if (IsMissing(_IAPCoins, _coins, "GetUserTop3HardCurrencyPackages : _IAPCoins")) return [];
        var last = _IAPCoins.Count - 1;
        var start = FindClosetsPack(_IAPCoins, GetAverageSpend());
        if (forceOnlySaleItems)
            start = _IAPCoins.FindIndex(start, static package => package.IsSaleOffer) is >= 0 and var sale ? Math.Max(start, sale - 1) : last;
        var isDearest = start >= last && start > last + 1 - FEATURE_COIN_COUNT;
        var featured = _IAPCoins.Skip(Math.Clamp(start, 0, Math.Max(last + 1 - FEATURE_COIN_COUNT, 0))).Take(FEATURE_COIN_COUNT);
        return SetBestDeal([.. isDearest ? featured.OrderByDescending(static package => package.PackagePriceAmount) : featured], false);
    }

    /// <summary>Gold stands among the bundles: who wants nothing else needn't look for it.</summary>
    public static List<IAPPackageModel> GetUserTop3BundlePackages(bool forceRedo)
    {
        if (!forceRedo && _IAPFeatureBundles.Count == FEATURE_BUNDLE_COUNT) return SetBestDeal(_IAPFeatureBundles, true);
        if (IsMissing(_IAPBundles, _bundles, "GetUserTop3BundlePackages : _IAPbundles")) return [];
        var average = GetAverageSpend();
        var chosen = new List<IAPPackageModel>();
        for (var i = _IAPBundles.Count < FEATURE_BUNDLE_COUNT ? -1 : 0; i < _IAPBundles.Count && chosen.Count < FEATURE_BUNDLE_COUNT;)
        {
            if (chosen.Count == 0 && FindAdStop() is { } quiet)
            {
                chosen.Add(quiet);
                continue;
            }

            if (chosen.Count == 1 && FindSpecial(average) is { } special)
            {
                chosen.Add(special);
                continue;
            }

            if (++i >= _IAPBundles.Count) break;
            if (i >= _IAPBundles.Count - FEATURE_BUNDLE_COUNT || _IAPBundles[i].PackagePriceAmount >= average) chosen.Add(_IAPBundles[i]);
        }

        return SetBestDeal(chosen, true);
    }

    public static List<IAPPackageModel> GetUserBundlePackages(bool forceRedo)
    {
        if (!forceRedo && _IAPMainBundles.Count == MAX_BUNDLE_PACKAGES) return SetBestDeal(_IAPMainBundles, true);
        if (IsMissing(_IAPBundles, _bundles, "GetUserBundlePackages : _IAPbundles")) return [];
        List<IAPPackageModel> all = [.. new[] { FindAdStop(), FindSpecial(GetAverageSpend()) }.OfType<IAPPackageModel>()];
        return SetBestDeal([.. all, .. _IAPBundles.Skip(Math.Max(0, all.Count + _IAPBundles.Count - MAX_BUNDLE_PACKAGES))], true);
    }

    public static List<IAPPackageModel> GetUserHardCurrencyPackages() =>
        IsMissing(_IAPCoins, _coins, "GetUserHardCurrencyPackages : _IAPCoins") ? [] : SetBestDeal(_IAPCoins, false);

    /// <summary>Nothing unless every package is to be shown.</summary>
    public static List<IAPPackageModel> GetAllIAPPackages(bool bundles, bool coins)
    {
        if (!ShowEveryPackages || JXInAppPurchaseManager.Instance.OrNull()?.PurchasableItemsById is not { } items) return [];
        if (_IAPAllPacks == null)
        {
            _IAPAllPacks = [.. (JXProtoDatabase.GetDataByType<ProtoInAppPurchase>(true) ?? []).Values.Where(record => items.ContainsKey(record.itemCode ?? ""))
                .Select(record => new IAPPackageModel(record, items[record.itemCode!], IsBundle(record.itemCode!) || IsStarter(record.itemCode!)))];
            _IAPAllStarter = _IAPAllPacks.FindAll(static package => !IsBundle(package.ItemCode) && IsStarter(package.ItemCode));
            _IAPAllBundles = _IAPAllPacks.FindAll(static package => IsBundle(package.ItemCode) || IsStarter(package.ItemCode));
            _IAPAllCoins = [.. _IAPAllPacks.Except(_IAPAllBundles)];
        }

        var list =
            (bundles, coins) switch { (true, true) => _IAPAllPacks, (true, false) => _IAPAllBundles, (false, true) => _IAPAllCoins, _ => _IAPAllStarter };
        return SetBestDeal(list, bundles || !coins);

        static bool IsBundle(string code) => code.Contains(JXInAppPurchaseUtilities.BUNDLE_KEY);
        static bool IsStarter(string code) => code.Contains(JXInAppPurchaseUtilities.STARTER_KEY);
    }

    /// <summary>
    /// Marks one package, or none where all cost the same or some have a discount: those have marks of their own. A starter pack that stays is the
    /// best bundle there is.
    /// </summary>
    public static List<IAPPackageModel> SetBestDeal(List<IAPPackageModel> packages, bool bundleTest)
    {
        if (packages.Count == 0)
        {
            LogErrorAndSplunk("SetBestDeal no packages");
            return packages;
        }

        foreach (var package in packages) package.clearBadges();
        var first = packages.Find(package => (bundleTest && package.ProtoPackage.trackAsStarterPack) || package.PercentOffBadge || package.OriginalValueBadge);
        if (first == null)
            packages[bundleTest || packages[0].PackagePriceAmount < packages[^1].PackagePriceAmount ? ^1 : 0].BestValueBadge = packages.Exists(
                package => package.PackagePriceAmount != packages[0].PackagePriceAmount);
        else if (bundleTest && first.ProtoPackage.trackAsStarterPack) first.BestValueBadge = !first.Timed;
        return packages;
    }

    /// <summary>What stands beside the bundles: the starter pack, or else the gold that this player would choose.</summary>
    private static IAPPackageModel? FindSpecial(decimal average) =>
        StarterPackHelper.ShouldShowStarterPack() && StarterPackHelper.GetPackage() is { } starter
            ? starter
            : FindForBuyer() ?? (_IAPCoins.Count > 0 ? _IAPCoins[FindClosetsPack(_IAPCoins, average)] : null);

    /// <summary>What the data names for buyers like this one. It needn't stand in the store otherwise.</summary>
    private static IAPPackageModel? FindForBuyer() =>
        PlayerPurchaseTracker.Instance.OrNull()?.getTargetedIAPPackage(TargetedIAPType.InAppPurchaseCoins, null)?.IAPPackages
            .Select(static info => GetModel(info.IAPPackageName, nameof(ProtoTargetedIAP), true)).FirstOrDefault(static package => package != null);

    /// <summary>For who has never paid, where there are advertisements between levels.</summary>
    private static IAPPackageModel? FindAdStop() => AdStopManager.Instance.OrNull() is { } quiet && AdStopManager.IsEligibleForPackInStore()
        ? iapPackageInstance.OrNull()?.GetUserPurchasableItemByName(quiet.GetPackToShowInStore(), true) : null;

    private static void ForgetAll() => _IAPAllPacks = null;

    /// <param name="all">With those that this player isn't offered: that he has none is no fault.</param>
    private static bool IsMissing(List<IAPPackageModel> packages, List<IAPPackageModel> all, string name)
    {
        if (all.Count == 0) LogErrorAndSplunk(name + " is null, something is borked in ProtoData!");
        return packages.Count == 0;
    }
}
