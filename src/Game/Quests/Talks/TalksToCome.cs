/// <summary>The talks that the player hasn't heard to their end. They stand among his flags, so that one that was cut off comes again.</summary>
public static class TalksToCome
{
    private const string About = "talk-";
    private const string Flag = "waits_for_";
    private const string Again = "TalkAgain";

    /// <summary>What the neighbours say about the thing that was touched last, and about its room if that is finished.</summary>
    public static ProtoConversation? Find(string? about)
    {
        var touched = SocketManager.Instance.OrNull()?.LastInteractSocketObject.OrNull()?.ProtoSocketData;
        return about switch { "thing" => OfThing(touched), "room" => OfRoom(touched), _ => JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(about) };
    }

    /// <summary>What there is to say about a thing that nobody has seen come.</summary>
    public static void AddAllOf(ProtoSocket thing)
    {
        foreach (var talk in (ProtoConversation?[])[OfThing(thing), OfRoom(thing)])
            if (talk != null) Add(talk);
    }

    /// <summary>In the order of the story.</summary>
    public static IEnumerable<ProtoConversation> All =>
        JXProtoDatabase.GetDataByType<ProtoConversation>(true)?.Values.Where(static talk => InventoryHelper.GetFlag(Flag + talk.id) > 0) ?? [];

    public static void Add(ProtoConversation talk)
    {
        InventoryHelper.SetFlag(Flag + talk.id, 1);
        if (JXQuestManager.IsQuestComplete(Again)) JXQuestManager.Instance!.ResetQuest(Again); // it may be needed once more today
    }

    public static void Remove(ProtoConversation talk) => InventoryHelper.UnsetFlag(Flag + talk.id);

    private static ProtoConversation? OfThing(ProtoSocket? thing) => JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(About + thing?.id);

    private static ProtoConversation? OfRoom(ProtoSocket? thing) =>
        SocketManager.Instance.OrNull()?.GetZoneClearPercentage(thing?.ProtoSocketZone) >= 1
            ? JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(About + thing!.ProtoSocketZone!.id)
            : null;
}
