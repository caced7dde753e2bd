/// <summary>Looks at a spot of the room from near.</summary>
public abstract class FocusCameraAtSocketBase(JXProtoAction data) : JXProtoActionController(data)
{
    private float _secondsLeft;

    protected string OverrideSocketId => GetText(2);

    public override void Update() => Complete((_secondsLeft -= Time.deltaTime) <= 0);

    protected virtual Vector3 FocusPoint(SocketObject socket) => socket.Object.Position + socket.kStarFocusOffset;

    /// <summary>Without such a spot in the room the script goes on at once.</summary>
    protected void FocusAt(string? socketId)
    {
        if (SocketManager.Instance.OrNull()?.GetSocketObjectById(socketId) is not { } socket || JXFocusAtCameraController.Instance.OrNull() is not { } near
            || near.Get<Camera>() is not { } camera || RoomCameraManager.Instance.OrNull() is not { } cameras)
        {
            Complete();
            return;
        }

        FTUENotifDialog.About = socket.Object;
        near.FocusAt(FocusPoint(socket), GetFloat(5));
        _secondsLeft = TimeOr(3, socket.cameraFocusOnTimeSeconds);
        cameras.PushCamera(camera, RoomCameraManager.Priority.FTUE, _secondsLeft, TimeOr(4, socket.cameraRestoreTimeSeconds));
        if (GetBool(1)) Complete();
    }

    private float TimeOr(int parameter, float usual) => GetFloat(parameter, -1) is >= 0 and var seconds ? seconds : usual;
}
