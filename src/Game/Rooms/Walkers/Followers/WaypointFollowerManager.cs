/// <summary>
/// Sees to it that the rooms are lived in: where the player looks, people come in; where he hasn't looked for a while, they leave, so that there are enough
/// of them elsewhere.
/// </summary>
public sealed partial class WaypointFollowerManager : Component
{
    public const float POLL_INTERVAL = 5;

    private static WaypointFollowerManager? _instance;

    private readonly List<SocketZone> _visibleZones = [];
    private readonly List<SocketZone> _hiddenZones = [];
    private float NEXT_POLL = -1;
    private float ZONE_VISIBLE_POLL = -1;
    private float _zoneVisiblePollInterval = 1;
    private int _zoneInvisibleTimeForInLoadSpawning = 20;
    private int _zoneFollowerDespawnOnInvisibleTimeOffset = 10;

    /// <summary>Some arrivals are still due: the next pass doesn't wait.</summary>
    private bool preferredNodeExists;

    /// <summary>Somebody has come to an entry of his way.</summary>
    public static event Action<WaypointPathFollower, DirectedWaypoint>? FollowerAtWaypoint;

    public static WaypointFollowerManager? Instance => _instance.OrNull();

    public static void RaiseFollowerAtWaypoint(WaypointPathFollower follower, DirectedWaypoint waypoint) => FollowerAtWaypoint.Tell(follower, waypoint);

    /// <summary>Something has changed: who is due comes in the next frame.</summary>
    public void Refresh() => NEXT_POLL = StageClock.Now;

    public WaypointPathFollower? GetFirstActiveFollower(RoomEntityManager.RoomEntityType entityType) => GetActiveFollowers(entityType)?.FirstOrDefault();

    /// <summary>All of a kind, or those who came in at one waypoint; null as long as there is no room.</summary>
    public List<WaypointPathFollower>? GetActiveFollowers(RoomEntityManager.RoomEntityType entityType, string? entitySpawnNodeId = null)
    {
        if (!RoomEntityManager.Intialized) return null;
        var found = new List<WaypointPathFollower>();
        foreach (var zone in RoomEntityManager.Instance!.AllZones)
            if (zone.Exists()) found.AddRange(zone.GetFollowers(entityType, true) ?? []);
        if (!string.IsNullOrEmpty(entitySpawnNodeId)) found.RemoveAll(follower => follower.SpawnNodeId != entitySpawnNodeId);
        return found;
    }

    protected override void OnCreated()
    {
        if (_instance.Exists()) return;
        _instance = this;
        _zoneVisiblePollInterval = MathF.Max(.1f, JXProtoDatabase.GetSetting("ZoneVisibilityPollTimeSecs"));
        _zoneInvisibleTimeForInLoadSpawning = JXProtoDatabase.GetSetting("ZoneBecameVisibleTimeOffset");
        _zoneFollowerDespawnOnInvisibleTimeOffset = JXProtoDatabase.GetSetting("ZoneFollowerDespawnOnInvisibleTimeOffset");
    }

    protected override void OnFirstRun()
    {
        GameNotifications.OnRoomReady += Refresh;
        GameNotifications.LevelUnlocked += OnLevelUnlocked;
        SocketManager.SocketChanged.Subscribers += OnSocketChanged;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnRoomReady -= Refresh;
        GameNotifications.LevelUnlocked -= OnLevelUnlocked;
        SocketManager.SocketChanged.Subscribers -= OnSocketChanged;
        if (_instance == this) _instance = null;
    }

    protected override void OnFrame()
    {
        if (!RoomEntityManager.Intialized) return;
        var isDue = preferredNodeExists || StageClock.Now > NEXT_POLL;
        if (!isDue && StageClock.Now <= ZONE_VISIBLE_POLL) return;
        var hasChanged = PollVisibility();
        ZONE_VISIBLE_POLL = StageClock.Now + _zoneVisiblePollInterval;
        if (!isDue && !hasChanged) return;
        preferredNodeExists = false;
        PerformanceManager.Instance.OrNull()?.ClearEntityMultiplierCache();
        _hiddenZones.Sort(static (a, b) => b.LastVisibleTimestamp.CompareTo(a.LastVisibleTimestamp));
        for (var i = 0; i < _hiddenZones.Count; i++) _hiddenZones[i].SetFollowersDespawnPriority(i);
        foreach (var zone in _visibleZones)
        {
            if (!zone.IsReadyToSpawn) continue;
            for (var type = RoomEntityManager.RoomEntityType.PipkinHollin; type < RoomEntityManager.RoomEntityType.NUM_ENTITIES; type++)
                SpawnEntities(type, zone, 0);
            zone.IsFirstLoad = false;
            NEXT_POLL = StageClock.Now + POLL_INTERVAL * DrawPause();
        }
    }

    /// <summary>1 every other time, 2 in a quarter of the times, and so on up to 5.</summary>
    private static int DrawPause()
    {
        var pause = 1;
        for (var (i, drawn) = (0, Random.Shared.NextSingle()); i < 4 && drawn > .5f; i++, drawn = 2 * drawn - 1) pause++;
        return pause;
    }

    private void OnLevelUnlocked(string level) => Refresh();

    private void OnSocketChanged(object? sender, SocketChangedEventArgs change) => Refresh();

    /// <summary>Looks which zones can be seen. True if one has come into view or has left it.</summary>
    private bool PollVisibility()
    {
        _visibleZones.Clear();
        _hiddenZones.Clear();
        if (RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } camera) return false;
        var hasChanged = false;
        foreach (var zone in RoomEntityManager.Instance!.AllZones)
        {
            if (!zone.Exists() || zone.OrNull() is { IsLocked: true, SpawnWhenLocked: false }) continue;
            zone.BecameVisible = false;
            hasChanged |= zone.TestVisible(camera) ? See(zone) : Miss(zone);
        }

        return hasChanged;
    }

    private bool See(SocketZone zone)
    {
        var (now, wasVisible) = (JXTime.CurrentUnix(), zone.IsVisible);
        if (!wasVisible)
        {
            (zone.HasVisibilityDespawned, zone.IsVisible) = (false, true);
            zone.BecameVisible = zone.LastVisibleTimestamp + _zoneInvisibleTimeForInLoadSpawning < now;
            SocketManager.RaiseSocketZoneVisibilityChanged(zone, SocketZoneVisibilityEventArgs.eSocketZoneVisibilityState.Visible);
        }

        zone.LastVisibleTimestamp = now;
        _visibleZones.Add(zone);
        return !wasVisible;
    }

    private bool Miss(SocketZone zone)
    {
        _hiddenZones.Add(zone);
        if (zone.IsVisible)
        {
            (zone.HasVisibilityDespawned, zone.IsVisible) = (false, false);
            SocketManager.RaiseSocketZoneVisibilityChanged(zone, SocketZoneVisibilityEventArgs.eSocketZoneVisibilityState.Invisible);
            return true;
        }

        if (zone.HasVisibilityDespawned || zone.LastVisibleTimestamp + _zoneFollowerDespawnOnInvisibleTimeOffset >= JXTime.CurrentUnix()) return false;
        zone.HasVisibilityDespawned = true;
        DespawnZoneEntities(zone);
        SocketManager.RaiseSocketZoneVisibilityChanged(zone, SocketZoneVisibilityEventArgs.eSocketZoneVisibilityState.InvisibleDespawnZone);
        return false;
    }
}
