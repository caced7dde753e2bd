/// <summary>What was bought last appears in its place, also when the script is cut short.</summary>
public sealed class SpawnItemOnSocket(JXProtoAction data) : ImmediateAction(data)
{
    public override void DebugForcePerform() => Perform();

    protected override void Perform()
    {
        if (SocketManager.Instance.OrNull() is not { } sockets) return;
        foreach (var id in JXProtoDatabase.GetDataByType<ProtoSocket>(true)?.Keys.Where(sockets.HasDelayedSocketFilledState) ?? [])
            sockets.RemoveDelayedSocketFilledState(id);
    }
}
