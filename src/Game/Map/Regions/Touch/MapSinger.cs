/// <summary>A little bird sings for whoever taps it.</summary>
public sealed class MapSinger : MapTouchDelegate
{
    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is not JXTapEvent) return false;
        thing.Get<Animator>()!.SetTrigger("tapped");
        JXEngineNotifications.RaiseAudio("PikkoSings");
        return true;
    }
}
