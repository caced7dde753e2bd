/// <summary>Something an object of the world does when it is touched.</summary>
public abstract class JXTouchBehavior : Component
{
    /// <summary>True: the touch was meant for it.</summary>
    public abstract bool OnTouch(JXGestureEvent? gesture);
}
