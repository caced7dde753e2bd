/// <summary>Is glad when somebody passes by and taps him.</summary>
public sealed class MapNeighbour : MapTouchDelegate
{
    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is not JXTapEvent || Object.GetBelow<FigureRenderer>()?.Puppet is not { } puppet) return false;
        puppet.Play("cheer");
        JXEngineNotifications.RaiseAudio("ButtonClick");
        return true;
    }
}
