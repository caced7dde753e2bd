/// <summary>Notes when the map's HUD stood for the first time.</summary>
public sealed class MapHUD : Component
{
    protected override void OnFirstRun() => JXTimers.SetMilestone("MapHUD");
}
