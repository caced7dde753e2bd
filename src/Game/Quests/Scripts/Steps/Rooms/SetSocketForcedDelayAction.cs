public sealed class SetSocketForcedDelayAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => SocketManager.Instance.OrNull()?.GetSocketObjectById(GetText(1)).OrNull()?.ForcedDelay = GetBool(2);
}
