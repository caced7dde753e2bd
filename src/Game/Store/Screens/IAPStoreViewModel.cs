/*
 * Keeps the state of the store, which is the chosen tab and whether all its packages are shown,
 * and offers the package lists to the bindings. Initialize chooses the first tab, sets up the
 * featured packages, refreshes the sheet and announces the tab. Taps change the state first and
 * then call RefreshContent, which reads it. OnDestroyed leaves the out-of-currency state, if that
 * is the current one, and tells the game that the store has closed.
 */
using MarzelMatch.Subscription;

/// <summary>The store: bundles behind one tab, gold behind the other. Each tab begins with three packages that suit the player, and leads to all.</summary>
[Dialog]
public partial class IAPStoreViewModel : ViewModelBase, IHidesHud
{
    private const string BundleKingdom = "store_bundle";
    private const string CoinKingdom = "store_coin";

    private StoreTab _currentTab;
    /// <summary>
    /// Belongs to the current tab: a change of tab sets it back to false.
    /// </summary>
    private bool _showAll;

    public enum StoreTab
    {
        Bundle = 0,
        HardCurrency = 1,
    }

    public StoreTab CurrentTab => _currentTab;
    /// <summary>
    /// This list and the three after it are asked for anew on each reading, and are empty while
    /// every package is shown, since AllIAPPackages serves then.
    /// </summary>
    public List<IAPPackageModel> AvailableBundlePackages => Unless(static () => IAPPackageHelper.GetUserTop3BundlePackages(false));
    public List<IAPPackageModel> AvailableBundlePackagesAll => Unless(static () => IAPPackageHelper.GetUserBundlePackages(false));
    public List<IAPPackageModel> TopHardCurrencyPackages => Unless(static () => IAPPackageHelper.GetUserTop3HardCurrencyPackages(false, false));
    public List<IAPPackageModel> AllHardCurrencyPackages => Unless(IAPPackageHelper.GetUserHardCurrencyPackages);

    /// <summary>Those of the current tab, where every package is shown.</summary>
    public List<IAPPackageModel> AllIAPPackages => IAPPackageHelper.GetAllIAPPackages(_currentTab == StoreTab.Bundle, _currentTab == StoreTab.HardCurrency);

    [Observe(ObserveFrequency.Second)]
    public bool SalesVisible => !IAPPackageHelper.ShowEveryPackages && IsTabOnSale(_currentTab) && IAPSaleHelper.IsSalesStoreTakeOver_Enabled(true);

    public string SalesTitle => IAPSaleHelper.SalesStoreTakeOver_Title;

    /// <summary>
    /// The time left is held at 0 or above, so a sale that has just run out shows no negative time.
    /// </summary>
    [Observe(ObserveFrequency.Second)]
    public string SalesTimer => LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, IAPSaleHelper.SalesStoreTakeOver_TimeLeft));

    public bool ShouldShowOfferwallBanner => TapjoyOfferwallManager.Instance.OrNull() is { IsStorePlacementEnabledAndAvailable: true };

    /// <summary>
    /// Tells whether the button for all packages has anything to add: 5 against 3 featured gives
    /// true, 3 against 3 gives false.
    /// </summary>
    private bool HasMore =>
        _currentTab == StoreTab.Bundle
            ? AvailableBundlePackagesAll.Count > AvailableBundlePackages.Count
            : AllHardCurrencyPackages.Count > TopHardCurrencyPackages.Count;

    private string Kingdom => _currentTab == StoreTab.Bundle ? BundleKingdom : CoinKingdom;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        // Gold comes first when there are no bundles, or when the sale is on gold and there is
        // some to sell. In every other case the store opens with bundles.
        _currentTab =
            !IAPPackageHelper.HasBundles || (IsTabOnSale(StoreTab.HardCurrency) && IAPPackageHelper.HasCoins) ? StoreTab.HardCurrency : StoreTab.Bundle;
        base.Initialize(parent, models);
        Count(BundleKingdom, "view", "featured");
        if (TapjoyOfferwallManager.Instance.Exists()) StatManager.TrackCount("offerwall", "store", "offerwall_option_eligibility", "display", 1);
        // The featured packages are set up before the refresh and the announcement, because both
        // read the lists.
        IAPPackageHelper.iapPackageInstance.OrNull()?.SetupFeaturePackaeges();
        RefreshContent();
        TellTab();
    }

    public void OnTabChangeToBundle() => ChangeTo(StoreTab.Bundle);

    public void OnTabChangeToHardCurrency() => ChangeTo(StoreTab.HardCurrency);

    public void OnShowAllTap()
    {
        // Set before the refresh, which chooses the panel and the buttons by it.
        _showAll = true;
        RefreshContent();
        Count(Kingdom, "click_all", "");
        Count(Kingdom, "view", "");
    }

    public void OnBackButton()
    {
        _showAll = false;
        RefreshContent();
    }

    public void OnCloseButton()
    {
        Count(Kingdom, "click_close", "");
        Dialogs.Close(this);
    }

    protected override void OnFirstRun()
    {
        // Makes up for a store that was opened without Initialize; one that has had it is not set
        // up twice.
        if (!IsInitialized) Initialize(null, null);
        if (SubscriptionPanels.CanShow) SubscriptionHelper.OpenSubscriptionMainDialogViewModel(SubscriptionPanels.InStore, SubsPlaceholder);
        // The event is static and would keep a closed store alive, so OnDestroyed takes the
        // handler off again.
        GameNotifications.OnStarterPackLimitedTimeExpired += OnStarterPackExpired;
    }

    protected override void OnDestroyed()
    {
        // Only an out-of-currency state on top is popped; any other current state stays.
        if (JXGameStateManager.Instance.OrNull() is { CurrentState: OutOfCurrencyState shop } states) states.PopGameState(shop);
        GameNotifications.OnStarterPackLimitedTimeExpired -= OnStarterPackExpired;
        JXGameNotifications.RaiseMarketClose();
        JXGameNotifications.RaiseIAPDialogClosed();
        base.OnDestroyed();
    }

    private void OnStarterPackExpired()
    {
        // An expired starter pack can change the bundles, so they are set up again before the two
        // bundle lists are announced. The gold lists are not.
        IAPPackageHelper.iapPackageInstance.OrNull()?.SetupFeaturePackaeges();
        NotifyPropertyChanged(nameof(AvailableBundlePackages));
        NotifyPropertyChanged(nameof(AvailableBundlePackagesAll));
    }

    private static List<IAPPackageModel> Unless(Func<List<IAPPackageModel>> packages) => IAPPackageHelper.ShowEveryPackages ? [] : packages();

    /// <summary>
    /// The sale's type is compared without regard to case. A type other than "bundle" or "coin"
    /// puts neither tab on sale.
    /// </summary>
    private static bool IsTabOnSale(StoreTab tab) =>
        IAPSaleHelper.IsSalesStoreTakeOver_Active()
            && string.Equals(IAPSaleHelper.SalesStoreTakeOver_Type, tab == StoreTab.Bundle ? "bundle" : "coin", StringComparison.OrdinalIgnoreCase);

    private static void Count(string kingdom, string phylum, string what) =>
        StatManager.TrackCount("dialog", kingdom, phylum, what, "", GameProgressManager.GetLastUnlockedLevelName(), 1);

    private void ChangeTo(StoreTab tab)
    {
        // A tap on the tab already chosen changes nothing, so a list shown in full stays so.
        if (_currentTab == tab) return;
        (_currentTab, _showAll) = (tab, false);
        // Kingdom follows _currentTab, which is already the new one here, so the view is counted
        // for the tab just opened.
        Count(Kingdom, "view", "featured");
        RefreshContent();
        TellTab();
    }

    private void TellTab()
    {
        var (page, packages) = _currentTab == StoreTab.Bundle
            ? (IAPPageCurrencyType.Bundles, AvailableBundlePackages)
            : (IAPPageCurrencyType.HardCurrency, TopHardCurrencyPackages);
        // The number sent is that of the featured packages, not of all in the tab; it is 0 while
        // every package is shown.
        JXGameNotifications.RaiseMarketOpen(IAPManager.IAPPageCurrencyTypeToString(page)!, packages.Count);
    }
}
