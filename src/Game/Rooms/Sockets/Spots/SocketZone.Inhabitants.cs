/// <summary>Who lives in the zone: its entrances, how many may come in, and who has.</summary>
public partial class SocketZone
{
    /// <summary>All ways of the zone stand below it; below the zone itself if nothing is named.</summary>
    public SceneObject? waypointNodesGroup;

    /// <summary>Where one sees any of them, one sees the zone.</summary>
    public List<HitArea> visibilityBoxCollider = [];

    /// <summary>People come even while it is locked.</summary>
    public bool SpawnWhenLocked;

    private readonly SocketZoneEntityInfo[] zoneEntityInfo =
        [.. Enumerable.Range(0, (int)RoomEntityManager.RoomEntityType.NUM_ENTITIES).Select(static _ => new SocketZoneEntityInfo())];
    private readonly HashSet<WaypointNode> _uninitializedWaypoints = [];

    /// <summary>It hadn't been seen for a while, and is seen now.</summary>
    public bool BecameVisible { get; set; }

    public bool HasVisibilityDespawned { get; set; }

    /// <summary>In Unix seconds.</summary>
    public long LastVisibleTimestamp { get; set; }

    /// <summary>Something has changed: how many may come in must be counted again.</summary>
    public bool Dirty { get; set; } = true;

    public bool IsReadyToSpawn => ProtoZone != null && _uninitializedWaypoints.Count == 0;

    public SocketZoneEntityInfo GetZoneEntityInfo(RoomEntityManager.RoomEntityType type) => zoneEntityInfo[(int)type];

    public List<WaypointPathFollower>? GetFollowers(RoomEntityManager.RoomEntityType type, bool removeInactive)
    {
        if (type >= RoomEntityManager.RoomEntityType.NUM_ENTITIES) return null;
        var followers = GetZoneEntityInfo(type).followers;
        if (removeInactive) followers.RemoveAll(static follower => !follower.Exists() || !follower.Object.IsActiveInScene);
        return followers;
    }

    public void AddFollower(RoomEntityManager.RoomEntityType type, WaypointPathFollower follower) => GetZoneEntityInfo(type).followers.Add(follower);

    public int GetNumFollowers(RoomEntityManager.RoomEntityType type) => GetFollowers(type, true)?.Count ?? 0;

    public void SetFollowersDespawnPriority(int priority)
    {
        foreach (var info in zoneEntityInfo)
            foreach (var follower in info.followers) follower.DespawnPriority = priority;
    }

    /// <summary>How many more may come in.</summary>
    public int GetSpawnCapacity(RoomEntityManager.RoomEntityType type)
    {
        if (Dirty) CalculateNodeCapacities();
        return GetZoneEntityInfo(type).spawnCapacity - GetNumFollowers(type);
    }

    /// <summary>How many of them may be there already when the player begins to look.</summary>
    public int GetLoadInPathSpawnCapacity(RoomEntityManager.RoomEntityType type)
    {
        if (!IsFirstLoad && !BecameVisible) return 0;
        if (Dirty) CalculateNodeCapacities();
        return GetZoneEntityInfo(type).inPathSpawnCapacity;
    }

    public IReadOnlyCollection<DirectedWaypoint> GetSpawnNodes(RoomEntityManager.RoomEntityType type, WaypointNodeData.SpawnType spawnType) =>
        spawnType == WaypointNodeData.SpawnType.LoadInPath ? GetZoneEntityInfo(type).waypointSpawnInPathNodes : GetZoneEntityInfo(type).waypointSpawnNodes;

    public bool TestVisible(Camera camera) =>
        visibilityBoxCollider.Exists(box => box.Exists() && camera.Sees(box.Object.ToWorld(box.Center), box.Size * box.Object.WorldScale));

    /// <summary>A waypoint has found its spots, or is gone. When all have, people may come.</summary>
    public void RemoveUninitializedWaypoint(WaypointNode node)
    {
        if (node.Zone != this || !_uninitializedWaypoints.Remove(node) || !IsReadyToSpawn) return;
        CalculateNodeCapacities();
        WaypointFollowerManager.Instance.OrNull()?.Refresh();
    }

    protected override void OnCreated()
    {
        CollectWaypoints();
        if (RoomEntityManager.Instance.Exists()) Register();
        else RoomEntityManager.OnAwake += Register;
    }

    private void Register()
    {
        RoomEntityManager.OnAwake -= Register;
        RoomEntityManager.Instance!.AllZones.Add(this);
    }

    /// <summary>Whoever decides about people here may not find it any more.</summary>
    private void Unregister()
    {
        RoomEntityManager.OnAwake -= Register;
        RoomEntityManager.Instance.OrNull()?.AllZones.Remove(this);
    }

    private void CalculateNodeCapacities()
    {
        foreach (var info in zoneEntityInfo) info.CalculateCapacities(IsFirstLoad || BecameVisible);
        Dirty = false;
    }

    private void CollectWaypoints()
    {
        foreach (var path in (waypointNodesGroup.OrNull() ?? Object).AllBelow<WaypointPath>(true))
            for (var i = 0; i < path.DirectedWaypoints.Length; i++)
                if (path.DirectedWaypoints[i] is { Waypoint: { WPNodeData: { } data } node } entry) Collect(entry, node, data, i);
        if (!visibilityBoxCollider.Exists(static box => box.Exists())) AddVisibilityBox();
    }

    private void Collect(DirectedWaypoint entry, WaypointNode node, WaypointNodeData data, int place)
    {
        (node.Zone, node.ZoneId) = (this, SocketZoneId);
        node.Setup();
        if (!node.IsInitialized && data.entityType != RoomEntityManager.RoomEntityType.Critter) _uninitializedWaypoints.Add(node);
        var info = GetZoneEntityInfo(data.entityType);
        if (!node.IsSpawnPoint && node.NumToSpawn <= 0) info.waypointNonSpawnNodes.Add(node);
        else if (data.spawnType == WaypointNodeData.SpawnType.LoadInPath) info.waypointSpawnInPathNodes.Add(entry);
        else if (place == 0) info.waypointSpawnNodes.Add(entry);
    }

    /// <summary>Around all places to which people of the zone go.</summary>
    private void AddVisibilityBox()
    {
        if (Get<HitArea>() is { } own)
        {
            visibilityBoxCollider.Add(own);
            return;
        }

        var places = zoneEntityInfo.Where(static info => info.waypointSpawnNodes.Count + info.waypointSpawnInPathNodes.Count > 0)
            .SelectMany(static info => info.Places)
            .ToList();
        if (places.Count == 0) return;
        var (low, high) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        var adjust = new Vector3(
            JXProtoDatabase.GetSetting("ZoneVisibleColliderAdjustX"), JXProtoDatabase.GetSetting("ZoneVisibleColliderAdjustY"),
            JXProtoDatabase.GetSetting("ZoneVisibleColliderAdjustZ"));
        visibilityBoxCollider.Add(
            Object.Add<HitArea>(box => (box.Center, box.Size) = (Object.ToLocal((low + high) / 2), Vector3.Max(Vector3.One, (high - low) * adjust))));
    }
}
