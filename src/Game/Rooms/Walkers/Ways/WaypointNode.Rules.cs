/// <summary>Who may come in here, how many, and who may pass.</summary>
public partial class WaypointNode
{
    public SocketObject? socketObjectPathGate =>
        IsUnderRepair(_repair?.socketObjectPathID) ? _socketObjectPathGate = FindSocket(_repair!.socketObjectPathID!)
            : _socketObjectPathGate.Exists() ? _socketObjectPathGate
            : _socketObjectPathGate = FindSocket(socketObjectPathGateId);

    /// <summary>A script opens or closes the way, whatever its spot says.</summary>
    public EPathGateOverrideType PathGateOverride
    {
        get => _pathGateOverride;
        set
        {
            _pathGateOverride = value;
            RecountZone();
        }
    }

    /// <summary>One may come here.</summary>
    public bool SpawnSocketPathGateEnabled => _pathGateOverride switch
    {
        EPathGateOverrideType.Enable => true,
        EPathGateOverrideType.Disable => false,
        _ => socketObjectPathGate.OrNull() is not { } gate || CheckSpawnSocketEnabled(gate) != invertSocketObjectPathGate,
    };

    public bool AnySpawnSocketEnabled => !SocketObjectListExists || socketObjectList.Exists(CheckSpawnSocketEnabled);

    public bool AllSpawnSocketsEnabled => socketObjectList.TrueForAll(CheckSpawnSocketEnabled);

    public bool FirstSpawnSocketFilled => !SocketObjectListExists || CheckSpawnSocketEnabled(socketObjectList[0]);

    public bool IsSocketLocked => SocketObjectListExists && socketObjectList.TrueForAll(static socket => socket.IsLocked);

    public bool IsSocketEndZoneContent => socketObjectList.Exists(static socket => socket.IsEndOfContent);

    public bool AllSpawnSocketsFilled => socketObjectList.TrueForAll(static socket =>
        socket.IsFilled && (string.IsNullOrEmpty(socket.SocketId) || SocketManager.Instance.OrNull()?.HasDelayedSocketFilledState(socket.SocketId) != true));

    public bool CheckSpawnSocketEnabled(SocketObject? socket) => WPNodeData?.CheckSpawnSocketEnabled(socket) ?? false;

    /// <summary>How many it owes the room now. Weak machines see everybody once, and fewer of them afterwards.</summary>
    public int GetNumToSpawn()
    {
        var asked = _numToSpawnFlagId.Length > 0 ? InventoryHelper.GetFlag(_numToSpawnFlagId) : 0;
        var all = asked + NumToSpawn;
        if (all <= 1 || NumSpawned < all || PreventPerfNumToSpawnChanges) return all;
        if (PerformanceManager.Instance.OrNull() is not { UseEntityMultiplier: true } performance) return all;
        return asked + Math.Max(1, (int)MathF.Round(performance.GetEntitySpawningMultiplier() * NumToSpawn));
    }

    public void SetNumToSpawnFlagValue(int value)
    {
        if (_numToSpawnFlagId.Length == 0) return;
        if (value != 0) InventoryHelper.SetFlag(_numToSpawnFlagId, value);
        else InventoryHelper.UnsetFlag(_numToSpawnFlagId);
        RecountZone();
    }

    /// <summary>Somebody may come in here now.</summary>
    public bool IsSpawnPointValid()
    {
        if (!Zone.Exists() || Zone.OrNull() is { IsLocked: true, SpawnWhenLocked: false }) return false;
        var owed = GetNumToSpawn();
        if (LimitedSpawnPoint && NumSpawned >= owed || !SpawnSocketPathGateEnabled || IsSocketLocked && !AnySpawnSocketEnabled) return false;
        return WPNodeData?.spawnStrategy switch
        {
            SpawnStrategy.Normal => AnySpawnSocketEnabled,
            SpawnStrategy.SpawnOnPredecessor => SocketObjectListExists && IsActive(socketObjectList[0].ParentProtoSocketData),
            SpawnStrategy.SpawnOnOnlyPredecessor =>
                !SocketObjectListExists || (!AllSpawnSocketsFilled || IsSocketEndZoneContent) && socketObjectList.Exists(IsNext),
            SpawnStrategy.FlagTriggered => owed > 0,
            _ => false,
        };
    }

    /// <summary>It is the turn of a spot that isn't furnished while the one before it is.</summary>
    private static bool IsNext(SocketObject socket) =>
        socket.ProtoSocketData is { } record && (!record.CheckActive(false) || socket.IsEndOfContent) && IsActive(record.ProtoSocketParent);

    private static bool IsActive(ProtoSocket? parent) => parent == null || parent.CheckActive(false);
}
