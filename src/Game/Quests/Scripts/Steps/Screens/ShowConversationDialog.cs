/// <summary>
/// Neighbours talk, as soon as no other dialog is open. "thing" stands for what was touched last in the room, and "room" for the room itself: few
/// things have a talk of their own, and a room only when it is finished.
/// </summary>
public sealed class ShowConversationDialog(JXProtoAction data) : ImmediateAction(data)
{
    private const string About = "talk-";

    protected override void Perform()
    {
        var touched = SocketManager.Instance.OrNull()?.LastInteractSocketObject.OrNull()?.ProtoSocketData;
        var room = touched?.ProtoSocketZone;
        var id = GetText(1) switch
        {
            "thing" => About + touched?.id,
            "room" => SocketManager.Instance.OrNull()?.GetZoneClearPercentage(room) >= 1 ? About + room?.id : "",
            var named => named,
        };
        JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(id)?.ShowConversation();
    }
}
