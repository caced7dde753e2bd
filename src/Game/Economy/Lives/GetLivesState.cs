/// <summary>The player is out of lives: he buys new ones, or goes back to the map.</summary>
public partial class GetLivesState : JXGameState
{
    public ProtoArcadeLevel? SelectedLevel;
}
