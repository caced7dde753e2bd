/// <summary>A tap on the map lets Marzel tell about the region, or falls silent again.</summary>
public sealed class MapGestureManager : Component, IGestureListener
{
    public bool HandleGesture(JXGestureEvent gesture)
    {
        if (gesture is JXFingerDownEvent) GameNotifications.RaiseTapMapScreen();
        if (gesture is not JXTapEvent || Get<MapRegionManager>().OrNull() is not { } regions) return false;
        var isDone = GameProgressManager.Instance.OrNull()?.IsRegionComplete(regions.GetCurrentRegion()) == true;
        VignetteBubble.Toggle(isDone ? regions.GetCurrentRegionFictionSolutionKey() : regions.GetCurrentRegionFictionKey());
        return true;
    }
}
