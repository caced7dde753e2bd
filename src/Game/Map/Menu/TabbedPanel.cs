/// <summary>
/// The panel that slides in at the side of the map: the journey and the menu. Pressing the open tab's button slides it out again; another
/// tab's button only changes what it shows.
/// </summary>
public partial class TabbedPanel : Component, IOrientationChanged
{
    public enum eCurrTab
    {
        None = 0,
        Chapter = 1,
        MainMenu = 2,
    }

    public enum eCurrState
    {
        SlideOutState = 0,
        SlideInState = 1,
    }


    public Label? panelTitle;
    public SceneObject? scrimBackground;
    public float slideInOutTimeSec = .3f;
    public SceneObject? footerParent;
    public List<SceneObject?> TabbedHudButtons = [];
    public SceneObject? chapterTabHighlight;
    public SceneObject? menuTabHighlight;
    public SceneObject? sunflowerScrim;
    public TabbedPanelViewModel? viewModel;
    public float slideInX = 280;
    public float slideOutX = -280;
    public float landscapeAdjustFactor = 1.71f;

    private ChapterPanelController? chapterPanelController;
    private MainMenuPanelController? mainMenuPanelController;

    public static TabbedPanel? Instance { get; private set; }

    public eCurrTab CurrentActiveTab { get; private set; }

    public bool IsTabbedHudOpen => CurrentActiveTab != eCurrTab.None;

    public static Vector2 GetScreenSize() => Screen.Size;

    public static bool IsLandscape(Vector2 screen) => screen.X > screen.Y;

    public void OnTabChapter() => OpenTab(eCurrTab.Chapter, chapterTabHighlight, "Chapter_Map_Tab", () =>
    {
        if (chapterPanelController.Exists()) chapterPanelController.SetupChapterPanel(panelTitle);
    });

    public void OnTabMainMenu() => OpenTab(eCurrTab.MainMenu, menuTabHighlight, "Menu_Tab", () =>
    {
        if (mainMenuPanelController.Exists()) mainMenuPanelController.SetupTabbedMainMenuPanel(panelTitle);
    });

    public void CloseTabbedHud()
    {
        JXCrashReportingManager.LeaveBreadcrumb(" TabbedPanel: Button Close");
        HUDTween.RaiseReset(HUDTweenType.disperse);
        CurrentActiveTab = eCurrTab.None;
        UpdatePanelSlideInOutState();
    }

    public void OnClickBackground()
    {
        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true) return;
        JXCrashReportingManager.LeaveBreadcrumb(" TabbedPanel: Bg Close");
        ResetTabsAndSlideTabOut();
    }

    public void ResetTabsAndSlideTabOut()
    {
        CurrentActiveTab = eCurrTab.None;
        UpdatePanelSlideInOutState();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    /// <summary>True when the press was meant for a tab that is open already, or comes while the panel slides.</summary>
    public bool CheckShouldClose(eCurrTab tab)
    {
        if (isSliding) return true;
        if (CurrentActiveTab != tab || panelInOutState != eCurrState.SlideInState) return false;
        CloseTabbedHud();
        return true;
    }

    protected override void OnCreated()
    {
        if (!Instance.Exists()) Instance = this;
        Object.GetOrAdd<TabbedCellPoolManager>();
        MapRegionManager.MapRegionChanged += OnRegionChanged;
        JXEngineNotifications.ClearAndReopenTabbedHud += CloseAndReopenTabbedHud;
    }

    protected override void OnDestroyed()
    {
        MapRegionManager.MapRegionChanged -= OnRegionChanged;
        JXEngineNotifications.ClearAndReopenTabbedHud -= CloseAndReopenTabbedHud;
        JXStateTracker.Pop(JXStateTracker.State.TabbedHud);
    }

    protected override void OnEnabled()
    {
        UIGameNotifications.InfoDialogOpened += ResetTabsAndSlideTabOut;
        UIGameNotifications.InfoDialogClosed += OnInfoDialogClosed;
        UIGameNotifications.OnModalDimmerChanged += OnModalDimmerChanged;
        UIGameNotifications.OrientationChangedListeners.Add(this);
    }

    protected override void OnDisabled()
    {
        UIGameNotifications.InfoDialogOpened -= ResetTabsAndSlideTabOut;
        UIGameNotifications.InfoDialogClosed -= OnInfoDialogClosed;
        UIGameNotifications.OnModalDimmerChanged -= OnModalDimmerChanged;
        UIGameNotifications.OrientationChangedListeners.Remove(this);
        StopRoutines();
    }

    protected override void OnFirstRun()
    {
        chapterPanelController = Object.Get<ChapterPanelController>();
        mainMenuPanelController = Object.Get<MainMenuPanelController>();
        panelInOutState = eCurrState.SlideOutState;
        scrimSprite = scrimBackground.Exists() ? scrimBackground.Get<Widget>() : null;
        if (scrimSprite.Exists()) orginalScrimColor = scrimSprite.Color;
        UpdatePanelSlideInOutState();
    }

    void IOrientationChanged.OnOrientationChanged() => ResetTabsAndSlideTabOut();

    private void OpenTab(eCurrTab tab, SceneObject? highlight, string phylum, Action setUp)
    {
        if (CheckShouldClose(tab)) return;
        JXStateTracker.Pop(JXStateTracker.State.TabbedHud); // of the tab before
        JXStateTracker.Push(JXStateTracker.State.TabbedHud, tab.ToString());
        JXCrashReportingManager.LeaveBreadcrumb($" TabbedPanel: {tab} Open");
        CurrentActiveTab = tab;
        foreach (var (owner, controller) in new (eCurrTab, ITabbedPanelController?)[]
            { (eCurrTab.Chapter, chapterPanelController), (eCurrTab.MainMenu, mainMenuPanelController) })
        {
            if (owner == tab) controller?.ActivatePanel();
            else controller?.DeActivatePanel();
        }

        if (footerParent.Exists()) footerParent.IsActive = tab != eCurrTab.Chapter;
        setUp();
        UpdatePanelSlideInOutState();
        LightUp(highlight);
        StatManager.TrackCount("ui_nav", "map", phylum, "click", "", GameProgressManager.GetLastUnlockedLevelName(), "", 1);
    }

    private void LightUp(SceneObject? highlight)
    {
        foreach (var one in new[] { chapterTabHighlight, menuTabHighlight })
            if (one.Exists()) one.IsActive = one == highlight;
    }

    private void OnRegionChanged(int currentRegion, bool levelSelectActive)
    {
        JXCrashReportingManager.LeaveBreadcrumb("TabbedPanel.OnRegionChanged Started");
        foreach (var button in TabbedHudButtons)
            if (button.Exists()) button.IsActive = levelSelectActive;
        JXCrashReportingManager.LeaveBreadcrumb("TabbedPanel.OnRegionChanged Completed");
    }

    private static void OnInfoDialogClosed() => HUDTween.RaiseReset(HUDTweenType.disperse);
}
