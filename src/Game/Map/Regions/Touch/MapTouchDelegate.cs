/// <summary>Something on the map that answers when it is tapped.</summary>
public class MapTouchDelegate : Component
{
    /// <summary>True: it has used the gesture. The object is the one that the finger met.</summary>
    public virtual bool OnTouch(JXGestureEvent gesture, SceneObject thing) => false;
}
