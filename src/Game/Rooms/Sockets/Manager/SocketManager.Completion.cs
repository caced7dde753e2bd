/// <summary>Spots that are furnished without the player paying for them, and the way back.</summary>
public partial class SocketManager
{
    /// <summary>Furnishes a spot for a player whose stars have piled up, with all that it stands on.</summary>
    public void UnlockSocketForStarSink(ProtoSocket socket, bool topLevel = true, string fromGroupMemberId = "") =>
        Complete(socket, topLevel, fromGroupMemberId, static (manager, done) =>
        {
            if (JXQuestManager.Instance.OrNull() is { } quests) quests.CompleteQuestForStarSink(quests.GetQuest(done.ftueId));
            var item = done.defaultSocketItemId is { Length: > 0 } standard
                ? standard
                : (done.SocketItemsList?.Find(static candidate => candidate.costAmount == 0) ?? done.SocketItemsList?.LastOrDefault())?.id;
            if (item != null && !IsSocketItemOwned(item)) manager.GrantSocketItem(item, KeystoneReason.Default, null, true);
        });

    /// <summary>The player sees at once what has opened.</summary>
    public void SetNextSocketsUnlockVisibleFlag()
    {
        foreach (var socket in GetNextUnlockableSockets(true, true))
        {
            InventoryHelper.SetFlag(socket.GetUnlockVisibleFlagId(), 1);
            RaiseSocketChanged(socket.id);
        }
    }

    /// <summary>For whoever develops: this spot, and all that comes before it.</summary>
    public void DebugUnlockSocket(ProtoSocket socket, bool topLevel = true, string fromGroupMemberId = "")
    {
        Complete(socket, topLevel, fromGroupMemberId, static (manager, done) => manager.Furnish(done, true));
        WaypointFollowerManager.Instance.OrNull()?.Refresh();
    }

    /// <summary>Every spot is as on the first day. A room that is shown then has to be built anew.</summary>
    public void ClearUnlockedSockets()
    {
        foreach (var socket in _socketData.Values) socket.SetState(ProtoSocket.ESocketState.Init, true);
        RemoveAllItems();
        WaypointNodeManager.Instance.OrNull()?.ClearNodeData();
    }

    public void UnlockAllSockets()
    {
        foreach (var socket in _socketData.Values.Where(static socket => !socket.CheckActive(false)))
        {
            socket.SetState(ProtoSocket.ESocketState.ActiveFtueComplete, true);
            Furnish(socket, false);
        }
    }

    private void RemoveAllItems()
    {
        foreach (var socket in _socketData.Values) socket.SocketItem = null;
        ClearUnlockedZones();
        foreach (var item in JXProtoDatabase.GetDataByType<ProtoSocketItem>(true)?.Keys ?? Enumerable.Empty<string>())
            if (InventoryHelper.SocketItems?.GetCount(item) is > 0 and var count)
                JXInventoryManager.Instance.OrNull()?.Remove("socketItems", item, count, "", true);
        RaiseSocketChanged(null);
        RaiseSocketZoneChanged(null);
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Leaves nothing undone that the spot stands on: what comes before it, and the rest of its group.</summary>
    private void Complete(ProtoSocket socket, bool topLevel, string fromGroup, Action<SocketManager, ProtoSocket> furnish)
    {
        if (socket.CheckActive(false)) return;
        var isAskedByGroup = socket.IsGroupDependant && fromGroup == socket.dependentGroupId;
        if (!isAskedByGroup)
        {
            socket.SetState(ProtoSocket.ESocketState.ActiveFtueComplete, true);
            furnish(this, socket);
        }

        if (GetSocketData(socket.parentSocketId) is { } parent) Complete(parent, false, socket.memberGroupId ?? "", furnish);
        if (socket.IsGroupDependant && !isAskedByGroup)
            foreach (var member in socket.DependentSocketGroupMemberList!) Complete(member, false, "", furnish);
        foreach (var dependent in socket.MemberSocketGroupDependentList ?? []) Complete(dependent, false, socket.memberGroupId ?? "", furnish);
        RaiseSocketChanged(socket.id);
        if (topLevel) SetNextSocketsUnlockVisibleFlag();
    }

    private void Furnish(ProtoSocket socket, bool skip)
    {
        if (socket.SocketItemsList is not [var item, ..]) return;
        if (!IsSocketItemOwned(item.id)) GrantSocketItem(item.id, KeystoneReason.Default, null, skip);
        SetSocketDataItem(socket, item.id, skipFtue: skip);
    }
}
