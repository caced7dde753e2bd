using System.Globalization;

public partial class SocketManager
{
    private const string SocketsKey = "socketData";
    private const string ZonesKey = "socketZones";
    private const string NewKeystonesKey = "ni";
    private const string SwapSeenKey = "lastSeenSwapConfirmDialog";
    private const string ItemKey = "id";
    private const string StateKey = "ss";

    private readonly Dictionary<string, KeystoneReason> _newKeystoneItems = [];
    private Dictionary<string, object?> _missingSavedData = [];

    /// <summary>When the player was asked last whether a trophy should move, in Unix seconds.</summary>
    public long LastSeenSwapConfirmDialog { get; set; }

    /// <summary>Saved spots that these data don't know. They go back into the save, for data that know them again.</summary>
    public Dictionary<string, object?> GetMissingSavedData() => _missingSavedData;

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var sockets = new BlobSaveDictionary();
        foreach (var (id, socket) in _socketData)
        {
            var entry = new BlobSaveDictionary();
            if (socket.SocketItem != null) entry.Add(ItemKey, socket.SocketItem.id);
            if (socket.SocketState != ProtoSocket.ESocketState.Init) entry.Add(StateKey, (int)socket.SocketState);
            if (entry.Count > 0) sockets.Add(id, entry);
        }

        foreach (var (id, saved) in _missingSavedData) sockets.AddObject(id, saved, true);
        var zones = new BlobSaveList();
        foreach (var zone in _unlockedZones) zones.Add(zone);
        var keystones = new BlobSaveDictionary();
        foreach (var (item, reason) in _newKeystoneItems) keystones.Add(item, reason.ToString());
        return new BlobSaveDictionary
        {
            { SocketsKey, sockets },
            { ZonesKey, zones },
            { NewKeystonesKey, keystones },
            { SwapSeenKey, LastSeenSwapConfirmDialog }
        };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        foreach (var socket in _socketData.Values)
        {
            socket.SocketItem = null;
            socket.SetState(ProtoSocket.ESocketState.Init, true);
        }

        _delayedFilledStateSockets = null;
        _missingSavedData = [];
        ClearUnlockedZones();
        _newKeystoneItems.Clear();
        if (data.GetValueOrDefault(SocketsKey) is JsonMap sockets) RestoreSockets(sockets);
        foreach (var zone in data.GetValueOrDefault(ZonesKey) as JsonList ?? [])
            if (zone is string { Length: > 0 } id) AddUnlockedZone(id);
        foreach (var (item, reason) in data.GetValueOrDefault(NewKeystonesKey) as JsonMap ?? [])
            _newKeystoneItems[item] = Enum.TryParse<KeystoneReason>(reason as string, true, out var known) ? known : KeystoneReason.Default;
        LastSeenSwapConfirmDialog = OrvaneUtil.GetOrDefault(data, SwapSeenKey, 0L);
        CompleteWhatWasPassed();
    }

    private void RestoreSockets(JsonMap sockets)
    {
        foreach (var (id, value) in sockets)
        {
            if (GetSocketData(id) is not { } socket)
            {
                _missingSavedData[id] = value;
                continue;
            }

            if (value is not JsonMap saved) continue;
            if (int.TryParse(Convert.ToString(saved.GetValueOrDefault(StateKey), CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var state)
                && Enum.IsDefined((ProtoSocket.ESocketState)state)) socket.SetState((ProtoSocket.ESocketState)state, false);
            if (saved.GetValueOrDefault(ItemKey) is not string { Length: > 0 } itemId || socket.HasSocketItem(itemId)) continue;
            socket.SocketItem = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(itemId);
            if (socket is { keystoneSocket: true, SocketItem: { } item } && item.socketId != id && !GoldenTicketManager.IsSocketItemGTLEItem(itemId))
                SwapOutSocketItem(item, socket, false);
        }
    }

    /// <summary>New data may put a spot before one that is furnished already.</summary>
    private void CompleteWhatWasPassed()
    {
        ProtoSocket.ProtoSocketAutoCompleted += Count;
        try
        {
            foreach (var socket in _socketData.Values) socket.CheckAutoComplete();
        }
        finally
        {
            ProtoSocket.ProtoSocketAutoCompleted -= Count;
        }

        static void Count(ProtoSocket socket, ProtoSocket.ESocketState before) =>
            StatManager.TrackCount("game_stats", "socket_autocomplete", socket.id, before.ToString(), 1);
    }
}
