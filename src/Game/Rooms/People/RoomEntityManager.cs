/// <summary>
/// Who comes into a room isn't made anew each time: there are so many of each kind, and who has left comes back as the next one. When all are in the
/// room, the one who matters least leaves for the one who is wanted. It also says when the room is ready.
/// </summary>
public partial class RoomEntityManager : Component
{
    private static RoomEntityManager? _instance;

    /// <summary>All whom it makes stand below it.</summary>
    public SceneObject? EntityRoot;

    public RoomEntityPool[] _entityPoolInfo = [];

    private readonly Dictionary<RoomEntityType, List<RoomEntityObject>> _entities = [];
    private bool _initialized;

    /// <summary>Zones that woke earlier wait for it, to register.</summary>
    public static event Action? OnAwake;

    public static RoomEntityManager? Instance => _instance.OrNull();

    public static bool Intialized => Instance.OrNull() is { _initialized: true };

    /// <summary>In the order in which they came; some may have gone since.</summary>
    public HashSet<SocketZone> AllZones { get; } = [];

    /// <summary>Somebody of that kind who isn't in the room, or who can be taken from it. He is still switched off.</summary>
    public RoomEntityObject? GetEntity(RoomEntityType type, bool preferred, string typeId = "")
    {
        if (!_entities.TryGetValue(type, out var all)) return null;
        var known = all.FindAll(one => one.Exists() && one.TypeId == typeId);
        var isAggressive = PerformanceManager.Instance.OrNull() is { CanDespawnEntitiesAggresively: true };
        var found = isAggressive
            ? SendAllAway(known).OrNull() ?? all.Find(static one => one.Exists() && !one.Object.IsActive)
            : known.Find(static one => !one.Object.IsActive);
        if (!found.Exists() && Array.Find(_entityPoolInfo, pool => pool.PoolEntityType == type) is { } pool && all.Count < pool.PoolAmount)
            found = AddEntityToPool(pool, typeId);
        if (!found.Exists())
        {
            found = isAggressive ? null : known.Where(static one => one.CanDespawn() && one.DespawnPriority > -1).MaxBy(static one => one.DespawnPriority);
            if (!found.Exists() && preferred) found = LeastMissed(known);
            found.OrNull()?.DespawnEntity();
        }

        if (found.Exists()) found.Preferred = preferred;
        return found;
    }

    public int CountActive(RoomEntityType type) => _entities.GetValueOrDefault(type)?.Count(static one => one.Exists() && one.Object.IsActive) ?? 0;

    public RoomEntityObject? AddEntityToPool(RoomEntityPool pool, string typeId)
    {
        if (pool.Choose(typeId)?.Copy(EntityRoot).Get<RoomEntityObject>() is not { } entity) return null;
        entity.TypeId = typeId;
        _entities[pool.PoolEntityType].Add(entity);
        entity.Object.IsActive = false;
        return entity;
    }

    /// <summary>The zone that stands for that id: several objects may have the same number.</summary>
    public SocketZone? GetZoneInRoom(string? zoneId)
    {
        if (AllZones.FirstOrDefault(zone => zone.Exists() && zone.SocketZoneId == zoneId)?.ProtoZone is not { } wanted) return null;
        return AllZones.FirstOrDefault(zone => zone.Exists() && zone.ProtoZone?.zoneNumber == wanted.zoneNumber);
    }

    protected override void OnCreated()
    {
        if (!_instance.Exists()) _instance = this;
        OnAwake?.Invoke();
    }

    protected override void OnFirstRun()
    {
        foreach (var pool in _entityPoolInfo)
        {
            pool.Initialize();
            _entities.TryAdd(pool.PoolEntityType, []);
        }

        if (RoomManager.Instance.OrNull() is { SceneLoadComplete: true }) Complete(null, EventArgs.Empty);
        else GameNotifications.OnRoomScenesLoadComplete.Subscribers += Complete;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnRoomScenesLoadComplete.Subscribers -= Complete;
        if (_instance == this) _instance = null;
    }

    private void Complete(object? sender, EventArgs args)
    {
        GameNotifications.OnRoomScenesLoadComplete.Subscribers -= Complete;
        _initialized = true;
        GameNotifications.RaiseRoomReady();
    }

    /// <summary>All who can leave do so; the last of them is the one who comes back.</summary>
    private static RoomEntityObject? SendAllAway(List<RoomEntityObject> known)
    {
        var leaving = known.FindAll(static one => one.Object.IsActive && one.CanDespawn());
        foreach (var one in leaving) one.DespawnEntity();
        return leaving.LastOrDefault();
    }

    /// <summary>Whom nobody sees, the highest priority first; else the first whom one does see.</summary>
    private static RoomEntityObject? LeastMissed(List<RoomEntityObject> known)
    {
        var free = known.FindAll(static one => !one.Preferred && one.DespawnPriority > -1);
        return free.Where(static one => RoomCameraManager.Instance.OrNull()?.IsPointOnScreen(one.Object.Position) != true)
            .MaxBy(static one => one.DespawnPriority)
            ?? free.FirstOrDefault();
    }
}
