public sealed class SetSocketFtueFlagAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (int.TryParse(GetText(2), out var value) && GetText(1) != "")
            SocketManager.Instance.OrNull()?.GetSocketObjectById(GetText(1)).OrNull()?.FtueFlagValue = value;
    }
}
