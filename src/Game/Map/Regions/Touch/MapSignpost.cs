/// <summary>Leads to the region that it shows.</summary>
public sealed class MapSignpost : MapTouchDelegate
{
    /// <summary>1 leads on, -1 back.</summary>
    public int Way;

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is not JXTapEvent) return false;
        if (Way > 0) MapHudController.OnButtonRightArrow();
        else MapHudController.OnButtonLeftArrow();
        return true;
    }
}
