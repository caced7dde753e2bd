/// <summary>While something of the room is repaired, and from then on, others may come in here, by another gate, and do something else.</summary>
public partial class WaypointNode
{
    /// <summary>Only few waypoints have one.</summary>
    private ProtoMaintenancePipkinPathOverrideData? _repair;

    private string OverrideSocketNow => IsUnderRepair(_repair?.animatorOverrideSocketID) ? _repair!.animatorOverrideSocketID! : AnimatorOverrideSocketId;

    private static bool IsUnderRepair(string? socket) => !string.IsNullOrEmpty(socket) && OrderBoardProgressManager.Instance.OrNull() is { } board
        && (board.CheckIfInCompletedListOrActive(socket) || board.CurrentMaintenanceSockets.Contains(socket) || SocketManager.IsSocketItemOwned(socket));

    private void WatchRepairs()
    {
        if (Object.Parent.OrNull() is not { } parent) return;
        _repair = JXProtoDatabase.GetDataByTypeAndId<ProtoMaintenancePipkinPathOverrideData>($"{Object.Name}_{parent.Name}");
        if (_repair == null) return;
        TakeOtherWay();
        OrderBoardProgressManager.EventCurrentMaintenanceIDUpdated += OnRepair;
        GameNotifications.OnRoomReady += OnRoomReady;
    }

    private void IgnoreRepairs()
    {
        OrderBoardProgressManager.EventCurrentMaintenanceIDUpdated -= OnRepair;
        GameNotifications.OnRoomReady -= OnRoomReady;
    }

    private void TakeOtherWay()
    {
        if (!IsUnderRepair(_repair!.maintenanceSocketID)) return;
        NumSpawned = 0;
        if (!string.IsNullOrEmpty(_repair.socketIDList)) socketObjectIdList = _repair.socketIDList.Split(',');
    }

    private void OnRoomReady() => OnRepair(OrderBoardProgressManager.Instance.OrNull()?.CurrentMaintenanceSockets ?? []);

    private void OnRepair(string[] sockets)
    {
        if (!Zone.Exists() || sockets.Length == 0) return;
        TakeOtherWay();
        if (socketObjectList.Exists(socket => sockets.Contains(socket.SocketId) || sockets.Contains(socket.ParentProtoSocketData?.id))
            || sockets.Contains(socketObjectPathGate.OrNull()?.SocketId))
            Zone.Dirty = true;
    }
}
