using static Stage.Ui;

/// <summary>The menu beside the map: what the player can do besides playing. The game's data lists its entries.</summary>
public sealed class MainMenuPanelController : Component, ITabbedPanelController
{
    private const string DiamondStore = "TabbedHUD_MenuDiamondStore";
    private const string Album = "Collections_Title";
    private const string Events = "Events_Title";
    private const string BriselRewards = "TabbedHUD_MenuBriselRewards";
    private const string GameSettings = "TabbedHUD_MenuGameSettings";
    private const string MOTD = "TabbedHUD_MenuMOTD";
    private const string Offerwall = "Offerwall_Title";
    private const string StarterPack = "TabbedHUD_MenuStarterPack";
    private const float Height = 560;
    private const float Gap = 10;

    private SceneObject? _view;

    public void ActivatePanel()
    {
        if (_view.Exists()) _view.IsActive = true;
    }

    public void DeActivatePanel()
    {
        if (_view.Exists()) _view.IsActive = false;
    }

    public void RepositionPanels() { }

    /// <summary>Built anew each time: what can be done changes from hour to hour.</summary>
    public void SetupTabbedMainMenuPanel(Label? title)
    {
        if (title.Exists()) title.Text = QLoc.T("Dialogs", "TabbedHUD_MainMenuTitle");
        _view.OrNull()?.Destroy();
        MainMenuCellInfo[] entries = [.. (JXProtoDatabase.GetDataByType<ProtoTabbedHUDMainMenu>(true) ?? []).Values
            .Select(static entry => new MainMenuCellInfo(entry.id ?? "", entry.menuItemLocKey ?? "", entry.spriteName ?? "")).Where(IsThere)];
        _view = Column(Gap, [.. entries.Select(entry => MainMenuCell.Layout(Height / entries.Length - Gap).Named(entry.mainMenuID).With<MainMenuCell>(cell => cell.Setup(entry, this, NewsOf(entry))))])
            .Named("Menu").Shape(static box => box.Pivot = Pivot.Top).Build(Object);
        _view.LocalPosition = new(0, 270, 0);
    }

    public void OnClickMenuFunction(MainMenuCellInfo info)
    {
        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true) return;
        var panel = Get<TabbedPanel>()!;
        panel.ResetTabsAndSlideTabOut();
        UiKeys.Select(null); // what was clicked leaves: the keys are for what opens now
        var (item, open) = info.menuItemLocKey switch
        {
            DiamondStore => ("hard currency store", OpenHardCurrencyStoreDialog),
            BriselRewards => ("brisel rewards", PrizeWheelState.Open),
            Album => ("collections", static () => CollectionsManager.Open(CollectionsManager.Paintings)),
            Events => ("events", EventsDialog.Open),
            GameSettings => ("game settings", OpenGameSettingsDialog),
            MOTD => ("MOTD", MOTDState.Open),
            Offerwall => ("offerwall", OpenOfferwall),
            StarterPack => ("starter pack", StarterPackHUD.Open),
            _ => ("", (Action?)null),
        };
        if (open == null) return;
        open();
        StatManager.TrackCount("ui_nav", "map", "Menu_Tab", "click", item, GameProgressManager.GetLastUnlockedLevelName(), 1);
        if (info.menuItemLocKey != MOTD) panel.SetupAutoReturnToTabbedPanel(TabbedPanel.eCurrTab.MainMenu);
    }

    private static bool IsThere(MainMenuCellInfo entry) => entry.menuItemLocKey switch
    {
        Album => CollectionsManager.HasPassedLevelLock,
        Events => EventsAtHome.All.Any(),
        MOTD => MOTDManager.Instance.OrNull()?.IsMOTDEligible() == true,
        BriselRewards => CrossGameManager.Instance.Exists(),
        Offerwall => TapjoyOfferwallManager.Instance.OrNull() is { IsMenuPlacementEnabledAndAvailable: true },
        StarterPack => StarterPackHelper.ShouldShowStarterPack(),
        DiamondStore or GameSettings => true,
        _ => false, // nothing here knows where it leads
    };

    private static string NewsOf(MainMenuCellInfo entry) => entry.menuItemLocKey == StarterPack ? StarterPackHUD.TimeLeft
        : entry.menuItemLocKey == Album ? CollectionsManager.Instance.OrNull() is { IsAnyCollectionDirty: true } ? QLoc.T("Dialogs", "Collections_New") : ""
        : entry.menuItemLocKey != BriselRewards || CrossGameManager.Instance.OrNull() is not { } games ? ""
        : games.IsAlreadyGrantedForCurrentInterval() ? QLoc.T2("Dialogs", "PrizeWheel_Again", "time", games.GetFormattedTimeUntilNextSpin()) : QLoc.T2("Dialogs", "PrizeWheel_Today");

    private static void OpenHardCurrencyStoreDialog()
    {
        if (!GameHelper.OnPurchaseOrSpend("Tabbed_HUD", "", -1)) return;
        StatManager.TrackCount("ui_nav", "Tabbed", "add_Diamonds_tab", "click", 1);
        InventoryHelper.PushOutOfCurrencyState(GameProtoDatabase.GetHardCostCurrencyName());
    }

    private static void OpenOfferwall()
    {
        StatManager.TrackCount("offerwall", "menu", "offerwall_option_click", 1);
        if (Packages.IsOnline) TapjoyOfferwallManager.Instance.OrNull()?.ShowOfferwallFromMenu();
        else ModalDialog.DoModal<OfflineDialog>();
    }

    private static void OpenGameSettingsDialog() => ModalDialog.DoModalOnce<GameSettingsDialog>();
}
