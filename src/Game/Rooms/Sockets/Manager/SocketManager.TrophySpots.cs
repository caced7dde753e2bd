/// <summary>Finds the player's trophy spots, and leads him by the hand to a spot.</summary>
public partial class SocketManager
{
    public static string NameOfZone(string? zoneId) => JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(zoneId)?.GetItemName() ?? "";

    /// <summary>One for each open zone, in their order.</summary>
    public List<ZoneKeystoneSocketPair> GetOwnedKeystoneSockets()
    {
        var zones = new Dictionary<string, ProtoSocketZone>();
        foreach (var id in _unlockedZones)
            if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(id) is { } zone) zones[zone.parentSocketId ?? ""] = zone;
        var pairs = new SortedDictionary<int, ZoneKeystoneSocketPair>();
        foreach (var socket in _socketData.Values)
            if (socket is { keystoneSocket: true, IsOwned: true } && HomeOf(socket) is { } home) pairs[home.zoneNumber] = new(home.id, socket.id);
        return [.. pairs.Values];

        // A zone is entered through its parent spot, so all that it holds stands behind that.
        ProtoSocketZone? HomeOf(ProtoSocket socket)
        {
            if (socket.ProtoSocketZone is { } room && !_unlockedZones.Contains(room.id)) return null;
            for (var one = socket; one != null; one = one.ProtoSocketParent)
                if (zones.GetValueOrDefault(one.id) is { } zone) return zone;
            return zones.GetValueOrDefault("");
        }
    }

    /// <summary>Nothing but that spot can be touched, until it is.</summary>
    public void LimitInteractionToSocket(string socketID, ArrowDirection dir, float uiOffsetX, float uiOffsetY, Action? CompleteCallback = null)
    {
        if (GetSocketObjectById(socketID).OrNull() is not { } spot) return;
        ForcedCameraSocketId = socketID;
        PointAt(spot, dir, uiOffsetX, uiOffsetY);
        Force(spot.Object.Name, () =>
        {
            ForcedCameraSocketId = "";
            OnInteractDelegate();
            CompleteCallback?.Invoke();
        });
    }

    public void OnInteractDelegate()
    {
        ForcedQuestFlowState.DeactivateState();
        FTUEManager.SetOnRails(false);
        BouncyArrowPool.Instance.ReleaseAllArrows();
    }

    private static void Force(string element, Action done)
    {
        FTUEManager.SetOnRails(true);
        ForcedQuestFlowState.activateState()?.forcePhase("tap", element, 0);
        ForcedQuestFlowState.callback = done;
    }

    private static void PointAt(SocketObject spot, ArrowDirection direction, float x, float y) =>
        BouncyArrowPool.Instance.GetArrow()?.AttachArrow(spot.Object.Name, direction, x, y, ArrowDirection.Down, 0, 0);
}
