/// <summary>Small animals come into the rooms, walk about and leave. Unlike people each of them is a new one.</summary>
public sealed class CritterSpawnerManager : Component
{
    public string _despawnTriggerName = "despawn";

    private static CritterSpawnerManager? _instance;

    private readonly Dictionary<CritterSpawnerData, List<WaypointPathFollower>> _activeCritters = [];
    private bool _roomReady;

    public static CritterSpawnerManager? Instance => _instance.OrNull();

    public void RegisterCritterSystem(CritterSpawnerData? data)
    {
        if (data != null && _activeCritters.TryAdd(data, [])) data.Initialize();
    }

    public bool SpawnCritter(Template? look, CritterSpawnerData data, WaypointNode node)
    {
        if (look == null || !_activeCritters.TryGetValue(data, out var living)) return false;
        SendUnseenAway();
        if (look.Copy(RoomEntityManager.Instance.OrNull()?.EntityRoot).Get<WaypointPathFollower>() is not { } critter) return false;
        (critter.EntityType, critter.SpawnerData) = (RoomEntityManager.RoomEntityType.Critter, data);
        critter.SetAnimControllerOverrideForNode(node.AnimOverride);
        living.Add(critter);
        critter.SimpleSpawn(node);
        critter.SpawnZone = node.Zone;
        return true;
    }

    /// <summary>It has left.</summary>
    public void DespawnCritter(WaypointPathFollower critter)
    {
        if (critter.SpawnerData is not { } data || !_activeCritters.TryGetValue(data, out var living) || !living.Remove(critter)) return;
        data.DespawnCritter(critter);
        critter.Object.Destroy();
    }

    public void DespawnCrittersInZone(SocketZone? zone)
    {
        if (zone.Exists()) SendAway(critter => critter.SpawnWaypoint.OrNull()?.Zone == zone);
    }

    /// <summary>No place is left for a kind. Who knows how to leave does so, the others are gone.</summary>
    public void OnLastSpawnerDeactivated(CritterSpawnerData data)
    {
        if (!_activeCritters.TryGetValue(data, out var living)) return;
        living.RemoveAll(static critter => !critter.Exists()); // they went with their room, which would be kept with them
        foreach (var critter in living.ToArray())
        {
            critter.StopObjectPathing();
            if (critter.Animator.ParameterExists(_despawnTriggerName)) critter.Animator!.SetTrigger(_despawnTriggerName);
            else critter.DespawnEntity();
        }
    }

    protected override void OnCreated()
    {
        if (!_instance.Exists()) _instance = this;
    }

    protected override void OnFirstRun() => GameNotifications.OnRoomReady += OnRoomReady;

    protected override void OnFrame()
    {
        if (!_roomReady || !RoomEntityManager.Intialized) return;
        foreach (var data in _activeCritters.Keys) data.OnUpdate(StageClock.Delta);
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnRoomReady -= OnRoomReady;
        if (_instance == this) _instance = null;
    }

    private void OnRoomReady() => _roomReady = true;

    private void SendUnseenAway()
    {
        if (PerformanceManager.Instance.OrNull() is { AllowCritterDespawning: true }) SendAway(static critter => critter.CanDespawn());
    }

    private void SendAway(Predicate<WaypointPathFollower> which)
    {
        foreach (var living in _activeCritters.Values.ToArray())
            foreach (var critter in living.FindAll(critter => critter.Exists() && which(critter))) critter.DespawnEntity();
    }
}
