using static MapHUDMenuUIState;

/// <summary>What stands behind and above the sheet of the menu: the shade over the game, the tabs with their badges, and the button that closes it.</summary>
public class MapHUDMenuScrim : UIStateScrim
{
    public JXTab? TasksTab;
    public JXTab? ChapterTab;
    public JXTab? SocialTab;
    public JXTab? SettingsTab;
    public SceneObject? TasksNotificationParent;
    public Label? TasksNotificationLabel;
    public SceneObject? SocialNotificationParent;
    public Label? SocialNotificationLabel;

    private (eMapHUDTabs Tab, JXTab? Button, Action Raise)[] Tabs =>
    [
        (eMapHUDTabs.eAtTasks, TasksTab, UIGameNotifications.RaiseOnTasksTabPressedPressed),
        (eMapHUDTabs.eATChapters, ChapterTab, UIGameNotifications.RaiseOnChapterTabPressed),
        (eMapHUDTabs.eATSocial, SocialTab, UIGameNotifications.RaiseOnSocialTabPressed),
        (eMapHUDTabs.eATSettings, SettingsTab, UIGameNotifications.RaiseOnSettingsTabPressed),
    ];

    public void OnTasksTabPressed() => Press(eMapHUDTabs.eAtTasks, "task_tab");

    public void OnChapterTabPressed() => Press(eMapHUDTabs.eATChapters, "chapter_tab");

    public void OnSocialTabPressed() => Press(eMapHUDTabs.eATSocial, "social_tab");

    public void OnSettingsTabPressed() => Press(eMapHUDTabs.eATSettings, "settings_tab");

    public void OnCloseButtonPressed()
    {
        Track("dialog", "map", "click_close");
        CloseScrim();
    }

    /// <summary>Marks the tab's button, and tells the menu if it wasn't marked before.</summary>
    public void SetActiveTab(eMapHUDTabs tab)
    {
        if (BlockInput) return;
        var tabs = Tabs;
        var isNew = false;
        foreach (var (other, button, _) in tabs)
        {
            if (!button.Exists()) continue;
            isNew |= other == tab && !button.IsActive;
            button.IsActive = other == tab;
        }

        if (isNew) Array.Find(tabs, one => one.Tab == tab).Raise();
    }

    public void UpdateNotifications()
    {
        Show(TasksNotificationParent, TasksNotificationLabel, MarzelTasksManager.Instance.OrNull()?.ShouldShowBadge ?? 0);
        Show(SocialNotificationParent, SocialNotificationLabel, GetSocialNotifsCount());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (TasksTab.Exists()) TasksTab.Object.IsActive = MarzelTasksManager.IsEnabled;
        StatManager.TrackCount("ui_nav", "map", "menu_tab", 1);
        UIGameNotifications.OnMapHUDMenuRefreshScrim += UpdateNotifications;
        GameNotifications.InboxItemsChanged += UpdateNotifications;
        GameNotifications.InboxItemsRemoved += UpdateNotifications;
    }

    /// <summary>One scrim serves the menu each time it opens.</summary>
    protected override void OnEnabled()
    {
        BlockInput = false;
        Get<Animator>()?.SetTrigger("Intro");
        if (UIStateManager.Instance.OrNull()?.CurrentState is MapHUDMenuUIState menu) SetActiveTab(menu.ActiveTab);
        UpdateNotifications();
    }

    protected override void OnDestroyed()
    {
        UIGameNotifications.OnMapHUDMenuRefreshScrim -= UpdateNotifications;
        GameNotifications.InboxItemsChanged -= UpdateNotifications;
        GameNotifications.InboxItemsRemoved -= UpdateNotifications;
    }

    private static void Show(SceneObject? badge, Label? label, int count)
    {
        if (badge.Exists()) badge.IsActive = count > 0;
        if (label.Exists()) label.Text = LocaleFormatter.formatNumber(count);
    }

    private void Press(eMapHUDTabs tab, string name)
    {
        Track("ui_nav", "map", name);
        SetActiveTab(tab);
    }

    private static void Track(string counter, string kingdom, string phylum) =>
        StatManager.TrackCount(counter, kingdom, phylum, "class", "menu_category", GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name, 1);
}
