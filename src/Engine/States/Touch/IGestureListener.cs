/// <summary>True: the gesture was of use here and is offered to nobody else.</summary>
public interface IGestureListener
{
    bool HandleGesture(JXGestureEvent gesture);
}
