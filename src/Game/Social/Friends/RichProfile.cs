/// <summary>Leaves the tabbed panel for somebody's profile, and remembers the tab to come back to.</summary>
internal static class RichProfile
{
    public static string LastLevelName => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name ?? "";

    /// <param name="family">What the statistics call it.</param>
    /// <param name="whose">Asked last; null, and no profile is shown.</param>
    public static void Open(SocialPanelController? controller, string family, Func<Friend?> whose)
    {
        if (!JXProtoDatabase.GetSetting("enable_rich_profiles") || !GameHelper.OnPurchaseOrSpend("RichProfile", "", -1)) return;
        if (JXGlobals.GetManager<UIStateManager>() is { } states)
        {
            var back = states.Object.Add<ReopenTabbedHUDPPUIState>();
            var panel = TabbedPanel.Instance;
            if (panel.Exists())
            {
                back.TabToReOpen = panel.CurrentActiveTab;
                states.PushUIStateButDontExecute(back);
            }
        }

        if (controller.Exists()) controller.CloseTabbedHud();
        if (JXGlobals.GetManager<PlayerProfileManager>() is not { } profiles || whose() is not { } friend) return;
        StatManager.TrackCount("ui_nav", "map", "Social_Tab", "click", family, LastLevelName, "", 1);
        JXEngineNotifications.RaiseAudio("ButtonClick", false, 0, null, 0);
        profiles.ShowRichProfile(friend, true);
    }
}
