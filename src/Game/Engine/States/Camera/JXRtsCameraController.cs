/// <summary>The camera that looks down on the rooms: it follows the fingers, and goes where features send it.</summary>
public partial class JXRtsCameraController : Component, IGestureListener
{
    public static JXRtsCameraController? Instance { get; private set; }

    public float GetPerspectiveDistance() => throw new NotImplementedException();

    public bool HandleGesture(JXGestureEvent gesture) => throw new NotImplementedException();
}
