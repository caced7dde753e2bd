/// <summary>
/// A place on the floor that ways lead to: an entrance, a bend, or a spot where somebody has something to do. As an entrance it knows how many it owes
/// the room; the spots of the room can open and close it. Its own direction is the one in which it is passed.
/// </summary>
public partial class WaypointNode : Component
{
    public enum SpawnStrategy
    {
        None = 0,

        /// <summary>Once any of its spots is ready.</summary>
        Normal = 1,

        /// <summary>Once the spot before its first one is furnished.</summary>
        SpawnOnPredecessor = 2,

        /// <summary>At the spot whose turn it is.</summary>
        SpawnOnOnlyPredecessor = 3,

        /// <summary>While a flag asks for it.</summary>
        FlagTriggered = 4,
    }

    public enum EPathGateOverrideType
    {
        None = 0,
        Enable = 1,
        Disable = 2,
    }

    /// <summary>One may turn round here.</summary>
    public bool Bounce;

    /// <summary>One may always stroll here, several at a time, if there is nothing better to do.</summary>
    public bool dummyTarget;

    public List<WaypointPath> ConnectedPaths = [];

    /// <summary>Waypoints of others who have ways of their own, so near that only one can be there.</summary>
    public List<WaypointNode> SamePlace = [];

    public string overrideSpawnId = "";

    /// <summary>What is done here.</summary>
    public WaypointAnimatorOverride? AnimatorOverride;

    /// <summary>The spot whose thing says what is done here, if nothing else does.</summary>
    public string AnimatorOverrideSocketId = "";

    public List<SocketObject> socketObjectList = [];
    public string[] socketObjectIdList = [];
    public string socketObjectPathGateId = "";

    /// <summary>The way is open while the spot isn't ready.</summary>
    public bool invertSocketObjectPathGate;

    /// <summary>With what somebody appears here.</summary>
    public string spawnTrigger = "";

    /// <summary>Nobody comes in here without them.</summary>
    public WaypointNodeData? WPNodeData;

    public int NumToSpawn;
    public bool PreventPerfNumToSpawnChanges;
    public string _numToSpawnFlagId = "";

    /// <summary>Who has once come in here is never replaced.</summary>
    public bool LimitedSpawnPoint;

    /// <summary>One may leave through this entrance before all have come in.</summary>
    public bool TargetIfSpawnIncomplete;

    public WaypointNodePathFollowerData? FwdFollowerData;
    public WaypointNodePathFollowerData? RevFollowerData;

    private readonly HashSet<WaypointPathFollower> _spawnedFollowers = [];
    private SocketObject? _socketObjectPathGate;
    private EPathGateOverrideType _pathGateOverride;
    private bool _occupied;

    public string SpawnId { get; private set; } = "";

    public string ZoneId { get; set; } = "";

    public SocketZone? Zone { get; set; }

    public bool IsInitialized { get; private set; }

    /// <summary>How many have come in here when the room was first seen. It is saved.</summary>
    public int NumSpawned { get; set; }

    /// <summary>When somebody last wanted to come here, in Unix seconds.</summary>
    public long lastInteraction { get; private set; }

    public int NumSpawnedFollowers => _spawnedFollowers.Count;

    /// <summary>Who has come in here and is still about.</summary>
    public IReadOnlyCollection<WaypointPathFollower> SpawnedFollowers => _spawnedFollowers;

    public bool IsSpawnPoint => WPNodeData is { spawnStrategy: not SpawnStrategy.None };

    public string NumToSpawnFlagId => _numToSpawnFlagId;

    public bool SocketObjectListExists => socketObjectList.Count > 0;

    /// <summary>Marzel shows here what the player may buy next.</summary>
    public bool IsBesideNext => WPNodeData is { spawnStrategy: SpawnStrategy.SpawnOnOnlyPredecessor } && IsSpawnPointValid();

    public bool IsOnScreen => RoomCameraManager.Instance.OrNull() is { } view && view.IsPointOnScreen(Object.Position);

    /// <summary>Whoever is here hides Marzel, or what he shows.</summary>
    public bool IsInTheWay => !IsBesideNext && SamePlace.Exists(static other => other.Exists() && other.IsBesideNext);

    /// <summary>
    /// Somebody is here or on his way, or would stand before whoever waits for the next thing: for him, the others make room. Only where there is
    /// something to do a place can be taken.
    /// </summary>
    public bool occupied
    {
        get => _occupied || IsInTheWay || !IsBesideNext && SamePlace.Exists(static other => other._occupied);
        set
        {
            _occupied = value && !dummyTarget && AnimOverride.Exists();
            if (value) lastInteraction = JXTime.CurrentUnix();
        }
    }

    public WaypointAnimatorOverride? AnimOverride
    {
        get
        {
            if (AnimatorOverride.Exists() || AnimatorOverrideSocketId.Length == 0) return AnimatorOverride.OrNull();
            return AnimatorOverride = FindSocket(OverrideSocketNow)?.Object.GetBelow<WaypointAnimatorOverride>(true);
        }
    }

    /// <summary>What somebody who is busy here says when he is tapped; empty if that is what everybody says.</summary>
    public string? EmojiActionOverride =>
        AnimatorOverride.OrNull()?.EmojiTapActionOverride is { Length: > 0 } own ? own : FindSocket(OverrideSocketNow)?.EmojiTapActionOverride;

    public bool AddSpawnedFollower(WaypointPathFollower follower) => _spawnedFollowers.Add(follower);

    public bool RemoveSpawnedFollower(WaypointPathFollower follower) => _spawnedFollowers.Remove(follower);

    /// <summary>Its zone has found it.</summary>
    public void Setup()
    {
        if (WaypointNodeManager.Instance.OrNull()?.GetNodeData(this) is { } known) NumSpawned = known.numSpawned;
    }

    protected override void OnCreated()
    {
        SpawnId = overrideSpawnId.Length > 0 ? overrideSpawnId : Object.Name;
        WatchRepairs();
    }

    protected override void OnFirstRun()
    {
        foreach (var id in socketObjectIdList)
            if (FindSocket(id) is { } socket) socketObjectList.Add(socket);
        if (SocketObjectListExists || socketObjectPathGate.Exists()) SocketManager.SocketChanged.Subscribers += OnSocketChanged;
        IsInitialized = true;
        Zone.OrNull()?.RemoveUninitializedWaypoint(this);
    }

    protected override void OnDestroyed()
    {
        SocketManager.SocketChanged.Subscribers -= OnSocketChanged;
        IgnoreRepairs();
        if (!IsInitialized) Zone.OrNull()?.RemoveUninitializedWaypoint(this);
    }

    private static SocketObject? FindSocket(string id) => id.Length == 0 ? null : SocketManager.Instance.OrNull()?.GetSocketObjectById(id).OrNull();

    private void OnSocketChanged(object? sender, SocketChangedEventArgs change)
    {
        if (!Zone.Exists() || string.IsNullOrEmpty(change.SocketId)) return;
        if (_socketObjectPathGate.OrNull()?.SocketId == change.SocketId
            || socketObjectList.Exists(socket =>
                socket.Exists() && (socket.SocketId == change.SocketId || socket.ParentProtoSocketData?.id == change.SocketId)))
            Zone.Dirty = true;
    }

    private void RecountZone()
    {
        if (Zone.Exists()) Zone.Dirty = true;
        WaypointFollowerManager.Instance.OrNull()?.Refresh();
    }
}
