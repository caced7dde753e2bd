/*
 * Builds the store's sheet and decides which of its parts are seen. Layout creates the panels,
 * tabs and buttons once and keeps those that change in fields; RefreshContent then switches them
 * by the current tab, by whether all is shown, and by whether every package is shown at once. It
 * needs the fields filled, so it can run only after Layout. The lists themselves come from the
 * properties in the other half of the class, bound by name.
 */
using Game.AdStop;
using static Stage.Ui;

public partial class IAPStoreViewModel : IHasLayout
{
    /// <summary>
    /// Both looks of a tab have this width, and Middle reckons with it, so that the chosen look
    /// lies exactly over the plain one.
    /// </summary>
    private const float TabWidth = 170;

    // The looks of a chosen tab
    public SceneObject bundlesTab = null!;
    public SceneObject coinsTab = null!;

    // What lies on the sheet: the first packages of a tab, or all
    public SceneObject bundlesPanel = null!;
    /// <summary>
    /// Bundles have two panels, one for the featured few and one for all; gold has the same pair.
    /// </summary>
    public SceneObject bundlesPanelAll = null!;
    public SceneObject coinsPanel = null!;
    public SceneObject coinsPanelAll = null!;
    /// <summary>
    /// Takes the place of the other four panels when every package is shown, and scrolls.
    /// </summary>
    public SceneObject everythingPanel = null!;

    /// <summary>For the membership, unless the player has it.</summary>
    public SceneObject SubsPlaceholder = null!;

    /// <summary>
    /// This button and backButton are never seen together: one needs _showAll to be false, the
    /// other needs it to be true.
    /// </summary>
    public SceneObject viewAllButton = null!;
    public SceneObject backButton = null!;

    /// <summary>
    /// Some choices are made here once and not again on a refresh: which tabs exist, where the gold
    /// tab stands, and whether gold is one broad card or a grid. The grid is also taken when there
    /// are no gold packages at all.
    /// </summary>
    public Element Layout() => Frame("panel-large", 40, 32, Column(
            16,
            Row(16, Text("", TextStyle.Lead).Shows(nameof(SalesTitle)), Timer("").Shows(nameof(SalesTimer))).Named("Sale").ShownIf(nameof(SalesVisible)),
            Packages(nameof(AvailableBundlePackages), 22, PackageCards.Bundle).Do(panel => bundlesPanel = panel),
            Packages(nameof(AvailableBundlePackagesAll), 14, PackageCards.SmallBundle).Do(panel => bundlesPanelAll = panel),
            Column(
                16,
                TopHardCurrencyPackages.Count == 1
                    ? Packages(nameof(TopHardCurrencyPackages), 0, PackageCards.OnlyGold, 1)
                    : Packages(nameof(TopHardCurrencyPackages), 22, PackageCards.Gold),
                WatchToEarnStoreOffer.Layout()).Do(panel => coinsPanel = panel),
            Packages(nameof(AllHardCurrencyPackages), 14, PackageCards.SmallGold).Do(panel => coinsPanelAll = panel),
            Scroll(860, 480, Grid(3, 14).Named(nameof(AllIAPPackages)).ShowsList<IAPPackageViewModel>(nameof(AllIAPPackages), PackageCards.SmallBundle))
                .Do(panel => everythingPanel = panel),
            Stack().Named("Membership").Do(place => (SubsPlaceholder = place).IsActive = false),
            OfferwallBuyPageBanner.Layout().ShownIf(nameof(ShouldShowOfferwallBanner)),
            Row(22, Row(10, Icon("info", 32), Text(Say("TestShop_Note"), TextStyle.Lead.Sized(20))),
                Button("white", Say("Store_ShowAll"), 170, 54).Named("ShowAll").Calls(nameof(OnShowAllTap)).Do(button => viewAllButton = button),
                Button("white", Say("Store_ShowFewer"), 170, 54).Named("ShowFewer").Calls(nameof(OnBackButton)).Do(button => backButton = button))
                .Add<TurnsWithWindow>()))
        .Named("Sheet").FitsWindow().Add<HitArea>()
        .Over(0, 0, Tab("Bundles", nameof(OnTabChangeToBundle)).Do(static tab => tab.IsActive = IAPPackageHelper.HasBundles), Middle(0), -21)
        .Over(0, 0, Tab("Gold", nameof(OnTabChangeToHardCurrency)).Do(static tab => tab.IsActive = IAPPackageHelper.HasCoins), Middle(GoldPlace), -21)
        .Over(0, 0, Chosen("Bundles").Do(tab => bundlesTab = tab), Middle(0), -23)
        .Over(0, 0, Chosen("Gold").Do(tab => coinsTab = tab), Middle(GoldPlace), -23)
        .Corner(Close().Calls(nameof(OnCloseButton)))
        .Do(static store => store.LocalPosition = new(0, -12, 0)) // the tabs stand out above
        .WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    private static string Say(string key) => QLoc.T2(IAPPackageModel.LOCALE_FILE, key);

    /// <summary>
    /// Without bundles the gold tab moves up to the first place, so no gap is left.
    /// </summary>
    private static int GoldPlace => IAPPackageHelper.HasBundles ? 1 : 0;

    /// <summary>
    /// Gives the middle of a tab, counted from 0, with 10 between tabs: 36 + 0 + 85 = 121 for the
    /// first, 36 + 180 + 85 = 301 for the second.
    /// </summary>
    private static float Middle(int tab) => 36 + tab * (TabWidth + 10) + TabWidth / 2;

    private static Element Tab(string name, string chooses) => Frame("tab", 0, 0, Text(Say("Store_" + name), TextStyle.Body with { Color = TextStyle.SoftInk }))
        .Shape(static box => (box.FixedWidth, box.FixedHeight) = (TabWidth, 46)).AsButton().Named(name).Calls(chooses);

    /// <summary>It lies over the sheet's edge, of which it is a part.</summary>
    private static Element Chosen(string name) => Frame("tab-chosen", 0, 0, Text(Say("Store_" + name), TextStyle.Body))
        .Shape(static box => (box.FixedWidth, box.FixedHeight) = (TabWidth, 66)).Named(name + "Chosen");

    /// <summary>
    /// The property's name serves both as the grid's name and as its binding. An upright window
    /// gets at most two columns: 3 become 2, while 1 stays 1.
    /// </summary>
    private static Element Packages(string property, float gap, Func<Element> card, int columns = 3) => Grid(columns, gap)
        .Named(property)
        .ShowsList<IAPPackageViewModel>(property, card)
        .Turning((box, isUpright) => box.Columns = isUpright ? Math.Min(columns, 2) : columns);

    private void RefreshContent()
    {
        // At most one of the five panels is active. With the gold tab and _showAll set, it is
        // coinsPanelAll; with isEvery set, it is everythingPanel whatever the tab.
        var (isBundle, isEvery) = (_currentTab == StoreTab.Bundle, IAPPackageHelper.ShowEveryPackages);
        (bundlesTab.IsActive, coinsTab.IsActive) = (isBundle, !isBundle);
        (bundlesPanel.IsActive, bundlesPanelAll.IsActive) = (isBundle && !_showAll && !isEvery, isBundle && _showAll && !isEvery);
        (coinsPanel.IsActive, coinsPanelAll.IsActive) = (!isBundle && !_showAll && !isEvery, !isBundle && _showAll && !isEvery);
        everythingPanel.IsActive = isEvery;
        (viewAllButton.IsActive, backButton.IsActive) = (!_showAll && !isEvery && HasMore, _showAll && !isEvery);
        // The sale line depends on the tab, so it is told at once instead of at the next look by
        // the second.
        NotifyPropertyChanged(nameof(SalesVisible));
        // Both tabs share this one list, whose content changes with the tab. The other panels have
        // a list for each tab and need no such notice.
        if (isEvery) NotifyPropertyChanged(nameof(AllIAPPackages));
        // Happens on each refresh with the bundle tab chosen, also on showing all or fewer, not
        // just on opening.
        if (isBundle && AdStopManager.IsEligibleForPackInStore()) AdStopManager.Instance.OrNull()?.MarkAdStopPackShownInStore();
    }
}
