/// <summary>May the spot that the last win has paid for show itself while a lesson runs?</summary>
public sealed class SetNewlyAffordableSocketFtueEnabled(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => SocketManager.Instance.OrNull()?.ScriptedNewlyAffordableSocketEnabled = GetBool(1);
}
