/// <content>The things for the house that only the fair gives.</content>
public sealed partial class GoldenTicketManager
{
    private const string kLeItemPrefix = "gt_le_";

    public static bool IsSocketItemGTLEItem(string? socketItemId) => socketItemId?.StartsWith(kLeItemPrefix, StringComparison.Ordinal) == true;

    // Which of them must be fetched: those whose pictures didn't come with the program

    public List<string> GetActiveLEItems() => Missing([ActiveTimeframe?.baseLEItemId, ActiveTimeframe?.eliteLEItemId]);

    public static List<string> GetEarnedLEItems() => Missing(JXInventoryManager.Instance.OrNull()?.GetAllItems("socketItems") ?? []);

    /// <summary>Also those in a room that these data don't know.</summary>
    public static List<string> GetPlacedLEItems() => SocketManager.Instance.OrNull() is not { } sockets ? []
        : Missing(
            [.. sockets.GetMissingSavedData().Keys, .. sockets.GetOwnedKeystoneSockets().Select(pair => sockets.GetSocketData(pair.socketId)?.SocketItem?.id)]);

    private static List<string> Missing(IEnumerable<string?> items) => [.. items.OfType<string>().Where(static item => IsSocketItemGTLEItem(item)
        && (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(item)?.itemTemplateName is not { } thing || PictureAtlas.Look(thing) == null))];

    /// <summary>How it is counted: by the picture's name, without where it lies.</summary>
    public static string GetStatNameForLEDeco(string? socketItemId)
    {
        var name = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(socketItemId)?.itemTemplateName?.Split('/')[^1] ?? "";
        return name.Split("spot_", 2)[^1];
    }

    /// <summary>What the player works for; "" when he has it all.</summary>
    public string GetGoldenTicketLEGoalId() =>
        ActiveTimeframe is not { } active || !IsGoldenTicketFeatureAvailableWithDownload || SocketManager.IsSocketItemOwned(active.eliteLEItemId) ? ""
            : (RushHelper.Leg == 1 ? active.baseLEItemId : active.eliteLEItemId) ?? "";
}
