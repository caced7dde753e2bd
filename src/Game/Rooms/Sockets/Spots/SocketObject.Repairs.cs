/// <summary>An order can have something repaired: from then on other spots stand in its place.</summary>
public partial class SocketObject
{
    /// <summary>It has come for a repair, and is there only when that one has begun.</summary>
    public bool IsForMaintenance;

    private bool maintenanceInstantiated;

    private static bool IsRepaired(string? socketId) => OrderBoardProgressManager.Instance.OrNull()?.CheckIfInCompletedListOrActive(socketId) == true;

    /// <summary>False as long as one of them can't be built: then what stood there stays.</summary>
    private bool HandleMaintenanceOverride(ProtoSocket socket)
    {
        string[] others = maintenanceInstantiated
            ? []
            : (socket.maintenanceSocketIDs ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (!Array.TrueForAll(others, static id => SocketManager.Instance.OrNull()?.GetSocketData(id) != null)) return false;
        maintenanceInstantiated = true;
        foreach (var id in others)
            if (!SocketManager.Instance!.GetSocketObjectById(id).Exists()) Templates.Find(SpotTemplate.Folder + id)?.Copy(Object.Parent);
        Leave();
        return true;
    }

    /// <summary>True when nothing of it is to be seen.</summary>
    private bool IsAwayForMaintenance(ProtoSocket socket)
    {
        if (IsRepaired(socket.overrideSocketID) && HandleMaintenanceOverride(socket)) return true;
        if (!IsForMaintenance) return false;
        if (!IsRepaired(SocketId)) Leave();
        else Object.IsActive = true;
        return !Object.IsActive;
    }

    private void Leave()
    {
        StopRoutines();
        Object.IsActive = false;
    }

    private void OnMaintenance(string[] sockets) => UpdateVisibleState(true);

    private void OnMaintenanceLooks() => UpdateVisibleState(true);
}
