using static MapHUDMenuUIState;

/// <summary>The sheet of the menu: one of its tabs, and the way to the plan of the house.</summary>
public class MapHUDMenuView : Component
{
    public JXTab? TasksTab;
    public JXTab? ChapterMapTab;
    public JXTab? SocialTab;
    public JXTab? SettingsTab;

    private static MapHUDMenuUIState? Menu => UIStateManager.Instance.OrNull()?.CurrentState as MapHUDMenuUIState;

    public void SetActiveTab(eMapHUDTabs tab)
    {
        foreach (var (own, panel) in ((eMapHUDTabs, JXTab?)[])[
            (eMapHUDTabs.eAtTasks, TasksTab), (eMapHUDTabs.eATChapters, ChapterMapTab), (eMapHUDTabs.eATSocial, SocialTab),
            (eMapHUDTabs.eATSettings, SettingsTab)])
            if (panel.Exists()) panel.IsActive = own == tab;
    }

    public void OnMapButtonPressed()
    {
        Menu.OrNull()?.CloseDialog("CLOSE");
        StatManager.TrackCount("ui_nav", "main_menu", "mapscreen", "click",
            null,
            LocaleFormatter.formatNumber(GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? -1),
            1);
        MinimapDialog.ShowDialog(-1);
    }

    protected override void OnEnabled()
    {
        if (Menu.OrNull() is not { } menu) return;
        UIGameNotifications.RaiseOnMapHUDMenuRefreshScrim();
        SetActiveTab(menu.ActiveTab);
    }
}
