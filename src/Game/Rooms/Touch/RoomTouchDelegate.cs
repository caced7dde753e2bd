/// <summary>Something in a room that can be touched. It needs a HitArea on one of <see cref="RoomSpace.TouchLayers"/>, on its own object or below.</summary>
public abstract class RoomTouchDelegate : ViewModelBase
{
    /// <summary>True: it has used the gesture. The object is the one that the finger met.</summary>
    public virtual bool OnTouch(JXGestureEvent gesture, SceneObject thing) => false;
}
