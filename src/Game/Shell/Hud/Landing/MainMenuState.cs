/// <summary>The title is shown. It stands beside the map's region manager.</summary>
public class MainMenuState : JXGameState
{
    public enum LeaveMainMenuFor
    {
        LevelSelection = 0,
        Story = 1,
        LastRegionSelection = 2,
    }

    public void LeaveMainMenu(LeaveMainMenuFor nextPhase) => throw new NotImplementedException();
}
