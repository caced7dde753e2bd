/// <summary>At the spot that the last win has paid for.</summary>
public sealed class FocusCameraAtNewlyAffordableSocket(JXProtoAction data) : FocusCameraAtSocketBase(data)
{
    public override void Start() =>
        FocusAt(OverrideSocketId != "" ? OverrideSocketId : SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket(false, false)?.id);
}
