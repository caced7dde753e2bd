/// <summary>Marzel, on the way to the next level. Tapped, he tells what goes on in the region; once more, and he is silent.</summary>
public sealed class MapStoryteller : MapTouchDelegate
{
    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is not JXTapEvent || MapRegionManager.Instance.OrNull() is not { } regions) return false;
        VignetteBubble.Toggle(regions.GetCurrentFictionKey());
        return true;
    }
}
