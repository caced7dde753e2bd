/// <summary>Leads from the map home, and from home to the map.</summary>
public sealed class ImaginationRoomMapHudButton : Component
{
    public void ToggleRoom()
    {
        if (TransitionManager.Instance.OrNull() is not { } transitions) return;
        transitions.LoadLevels = true;
        transitions.CurrentState.OrNull()?.ToggleBetweenMapAndRoomState();
    }
}
