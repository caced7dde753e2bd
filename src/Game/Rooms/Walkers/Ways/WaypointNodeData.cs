/// <summary>Who comes in at a waypoint, and when. Several of them may share one.</summary>
public sealed class WaypointNodeData
{
    public enum SpawnType
    {
        /// <summary>They walk in from here.</summary>
        Normal = 0,

        /// <summary>They are under way already when the player looks.</summary>
        LoadInPath = 1,
    }

    public enum ESocketGateState
    {
        Locked = 0,
        ForcedLock = 1,
        Unlocked = 2,
        Purchased = 3,
        DelayedFilled = 4,
        Filled = 5,
    }

    public RoomEntityManager.RoomEntityType entityType;
    public WaypointNode.SpawnStrategy spawnStrategy;
    public SpawnType spawnType;

    /// <summary>The state in which a spot lets them in.</summary>
    public ESocketGateState socketObjectState = ESocketGateState.Filled;

    /// <summary>Which one of its kind goes to a place with these data; anybody if nothing is said.</summary>
    public string entityTypeId = "";

    public bool CheckSpawnSocketEnabled(SocketObject? socket) => socket.Exists() && socketObjectState switch
    {
        ESocketGateState.Locked => socket.IsLocked,
        ESocketGateState.ForcedLock => !socket.IsLocked && socket.IsForcedLockedByFlag(),
        ESocketGateState.Unlocked => socket.ProtoSocketData?.InState(ProtoSocket.ESocketState.Unlocked, true) == true && !socket.IsForcedLockedByFlag(),
        ESocketGateState.Purchased => socket.ProtoSocketData?.InState(ProtoSocket.ESocketState.Purchased, true) == true,
        ESocketGateState.DelayedFilled =>
            socket.IsFilled && SocketManager.Instance.Exists() && SocketManager.Instance.HasDelayedSocketFilledState(socket.SocketId),
        ESocketGateState.Filled => socket.IsFilled && SocketManager.Instance.Exists() && !SocketManager.Instance.HasDelayedSocketFilledState(socket.SocketId),
        _ => false,
    };
}
