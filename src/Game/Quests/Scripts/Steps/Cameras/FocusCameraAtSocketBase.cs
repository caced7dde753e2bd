/// <summary>Looks at a spot of the room from near; or, with a word like "rtsCam", goes there with the player's own camera.</summary>
public abstract class FocusCameraAtSocketBase(JXProtoAction data) : JXProtoActionController(data)
{
    private float _secondsLeft;

    protected string OverrideSocketId => GetText(2);

    private bool IsPlayersCamera => GetText(6) is { Length: > 0 } kind && !kind.StartsWith('f') && !kind.StartsWith('F');

    public override void Update()
    {
        if ((_secondsLeft -= Time.deltaTime) <= 0) Complete();
    }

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
        _secondsLeft = TimeOr(3, socket.cameraFocusOnTimeSeconds);
        if (IsPlayersCamera)
        {
            JXRtsCameraController.FocusCameraAt(FocusPoint(socket),
                JXRtsCameraController.GetNonNormalizedDistance(GetFloat(5)),
                null,
                .5f / MathF.Max(_secondsLeft, .001f));
        }
        else
        {
            near.FocusAt(FocusPoint(socket), GetFloat(5));
            cameras.PushCamera(camera, RoomCameraManager.Priority.FTUE, _secondsLeft, TimeOr(4, socket.cameraRestoreTimeSeconds));
        }

        if (GetBool(1)) Complete();
    }

    private float TimeOr(int parameter, float usual) => GetFloat(parameter, -1) is >= 0 and var seconds ? seconds : usual;
}
