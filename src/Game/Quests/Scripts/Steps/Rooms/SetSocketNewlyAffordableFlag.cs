/// <summary>The player has seen that his stars are enough for it.</summary>
public sealed class SetSocketNewlyAffordableFlag(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        var socket =
            GetText(1) != "" ? JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>(GetText(1)) : SocketManager.Instance.OrNull()?.GetNewlyAffordableSocket(false);
        if (socket != null) InventoryHelper.SetFlag(socket.GetSeenNewlyAffordableFlagId(), 1);
    }
}
