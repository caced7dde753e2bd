/// <summary>At the spot that can be bought next.</summary>
public sealed class FocusCameraAtNextSocket(JXProtoAction data) : FocusCameraAtSocketBase(data)
{
    public override void Start() =>
        FocusAt(
            OverrideSocketId != ""
                ? OverrideSocketId
                : SocketManager.Instance.OrNull()?.GetNextUnlockableSockets(true, true).FindLast(static socket => !socket.IsGroupMember)?.id);
}
