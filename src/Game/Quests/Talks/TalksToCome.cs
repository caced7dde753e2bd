/// <summary>The talks that the player hasn't heard to their end. They stand among his flags, so that one that was cut off comes again.</summary>
public static class TalksToCome
{
    private const string About = "talk-";
    private const string Flag = "waits_for_";

    /// <summary>What the neighbours say about the thing that was touched last, and about its room if that is finished.</summary>
    public static ProtoConversation? Find(string? about)
    {
        var touched = SocketManager.Instance.OrNull()?.LastInteractSocketObject.OrNull()?.ProtoSocketData;
        var room = touched?.ProtoSocketZone;
        return JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(about switch
        {
            "thing" => About + touched?.id,
            "room" => SocketManager.Instance.OrNull()?.GetZoneClearPercentage(room) >= 1 ? About + room?.id : "",
            _ => about,
        });
    }

    /// <summary>In the order of the story.</summary>
    public static IEnumerable<ProtoConversation> All =>
        JXProtoDatabase.GetDataByType<ProtoConversation>(true)?.Values.Where(static talk => InventoryHelper.GetFlag(Flag + talk.id) > 0) ?? [];

    public static void Add(ProtoConversation talk) => InventoryHelper.SetFlag(Flag + talk.id, 1);

    public static void Remove(ProtoConversation talk) => InventoryHelper.UnsetFlag(Flag + talk.id);
}
