/// <summary>A waypoint at which small animals come.</summary>
public sealed class CritterSpawner : Component
{
    /// <summary>On the screen, from the middle of a small animal.</summary>
    private const float HalfWidth = 55;

    /// <summary>The corners in which offers and the way to the next level stand.</summary>
    private static readonly Vector2 _offers = new(120, 120), _play = new(430, 120);

    /// <summary>Also on machines that do without animals.</summary>
    public bool _necessarySpawner;

    public string _zoneId = "";
    public CritterSpawnerData? _spawnData;
    public int _spawnerWeight = 1;

    private WaypointNode? _spawnPoint;
    private bool _started;

    public WaypointNode? SpawnPoint => _spawnPoint.OrNull();

    /// <summary>One could come now, and would be seen.</summary>
    internal bool IsFree =>
        Object.IsActiveInScene
            && SpawnPoint.OrNull() is { occupied: false, SpawnSocketPathGateEnabled: true } place
            && (place.ZoneId.Length == 0 || place.Zone.OrNull() is { IsVisible: true });

    /// <summary>Neither outside a narrow window nor below a button.</summary>
    internal bool IsInSight
    {
        get
        {
            if (RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } camera) return true;
            var (at, edge) = (InSight.On(camera, Object.Position), UiRoot.ScreenSize / 2);
            return at.X - HalfWidth > (at.Y < _offers.Y - edge.Y ? _offers.X : 0) - edge.X
                && at.X + HalfWidth < edge.X - (at.Y < _play.Y - edge.Y ? _play.X : 0);
        }
    }

    protected override void OnFirstRun()
    {
        if (!_necessarySpawner && PerformanceManager.Instance.OrNull() is { DisableCritters: true }) return;
        _spawnPoint = Get<WaypointNode>();
        if (_spawnData == null || !_spawnPoint.Exists()) return;
        if (_zoneId.Length > 0)
            (_spawnPoint.ZoneId, _spawnPoint.Zone) =
                (_zoneId, RoomEntityManager.Instance.OrNull()?.AllZones.FirstOrDefault(zone => zone.Exists() && zone.SocketZoneId == _zoneId));
        CritterSpawnerManager.Instance.OrNull()?.RegisterCritterSystem(_spawnData);
        _spawnData.AddSpawner(this);
        _started = true;
    }

    protected override void OnEnabled()
    {
        if (_started) _spawnData!.AddSpawner(this);
    }

    protected override void OnDisabled()
    {
        if (_started) _spawnData!.RemoveSpawner(this);
    }
}
