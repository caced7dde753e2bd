using static Stage.Ui;

/// <summary>Leads from the map home, and from home to the map.</summary>
public sealed class ImaginationRoomMapHudButton : Component
{
    private const float Size = 66;

    /// <summary>Home, from the map.</summary>
    public static Element Layout(string icon) => Way(Press("round-white", Icon(icon, 44), Size));

    /// <summary>To the map, from home: the region whose turn it is, with a pin in it.</summary>
    public static Element Layout() =>
        Way(Press("square-white", Icon("orchard-card", 42).Add<VignetteIconManager>().Over(.5f, .1f, Icon("map-pin", 38)), 76));

    private static Element Way(Element button) => button.Named("Way").With<Button>(static button =>
        button.Clicked += button.Object.Add<ImaginationRoomMapHudButton>().ToggleRoom);

    /// <summary>To the region whose turn it is. Whoever goes there wants to look at the map, not at a row of levels.</summary>
    public void ToggleRoom()
    {
        if (TransitionManager.Instance.OrNull() is not { } transitions || transitions.IsALoadingScreenActive()) return;
        transitions.LoadLevels = true;
        if (transitions.IsRoomState)
        {
            MapRegionManager.IsVisited = true;
            transitions.CurrentRegionIndex = GameProgressManager.Instance.OrNull()?.GetLastRegion(true) ?? transitions.CurrentRegionIndex;
        }

        transitions.CurrentState.OrNull()?.ToggleBetweenMapAndRoomState();
    }

    protected override void OnFirstRun()
    {
        if (!HouseWays.AreOpen) Object.IsActive = false;
    }
}
