/// <summary>The title is shown. It stands beside the map's region manager, which brings the map when the title is left.</summary>
public class MainMenuState : JXGameState
{
    public enum LeaveMainMenuFor
    {
        LevelSelection = 0,
        Story = 1,
        LastRegionSelection = 2,
    }

    public override Template? GetHUDTemplate() => HudTemplate ?? Templates.Find(LandingTemplates.LandingHud);

    public override void OnEnterState()
    {
        base.OnEnterState();
        GameNotifications.RaiseStartMainMenuState();
    }

    public void LeaveMainMenu(LeaveMainMenuFor nextPhase)
    {
        var transitions = TransitionManager.Instance;
        if (transitions.Exists()) transitions.MainMenuDone = true;
        JXGameStateManager.Instance.OrNull()?.RemoveStateFromStack(this); // who is quick signs in to the circle meanwhile
        if (transitions.Exists())
        {
            transitions.LoadLevels = nextPhase != LeaveMainMenuFor.Story;
            if (nextPhase == LeaveMainMenuFor.LastRegionSelection && GameProgressManager.Instance.OrNull() is { } progress)
                transitions.CurrentRegionIndex = progress.GetLastRegion(false);
        }

        Get<MapRegionManager>()?.PostMainMenu();
    }
}
