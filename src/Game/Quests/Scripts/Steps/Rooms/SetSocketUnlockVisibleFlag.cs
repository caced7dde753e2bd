/// <summary>Spots that can be bought look so from now on: one, or all that come next.</summary>
public sealed class SetSocketUnlockVisibleFlag(JXProtoAction data) : ImmediateAction(data)
{
    public override void DebugForcePerform() => Perform();

    protected override void Perform()
    {
        if (SocketManager.Instance.OrNull() is not { } sockets) return;
        var one = JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(GetText(2));
        foreach (var socket in GetText(2) == "" ? sockets.GetNextUnlockableSockets(true, true) : one == null ? [] : [one])
        {
            InventoryHelper.SetFlag(socket.GetUnlockVisibleFlagId(), GetInt(1));
            sockets.RaiseSocketChanged(socket.id);
        }
    }
}
