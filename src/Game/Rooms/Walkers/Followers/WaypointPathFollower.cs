using System.Collections;

/// <summary>
/// Somebody who lives in a room by himself: he comes in at a waypoint, looks for something to do, walks there, does it, and looks again, until there is
/// nothing left to go to or he isn't seen any more.
/// </summary>
public partial class WaypointPathFollower : RoomEntityObject
{
    public const float DEFAULT_SPEED = 1.2f;

    /// <summary>Frames in which a way is looked for before he gives up.</summary>
    public const int kNumPathFrames = 3;

    public WaypointPath? Path;

    /// <summary>Where he walks between the sides of a way, from 0 to 1; chosen by chance on his first way.</summary>
    public float laneOffset;

    public float WorldUnitsPerSecond = DEFAULT_SPEED;
    public bool RotateX = true;
    public bool RotateY = true;
    public bool RotateZ = true;

    /// <summary>Scripts say when he celebrates and when he leaves, not the spots.</summary>
    public bool manualSocketTrigger;

    /// <summary>What his animator calls walking.</summary>
    public string customWalkParam = "walk_custom";

    public EmojiTapTrigger? _emojiTapReact;

    private readonly RoutineHandle _pathRoutineHandle = new();
    private Animator? _animator;
    private AnimatorTable? _originalAnimController;
    private AnimatorTable? _nextAnimController;
    private float _swapBufferSeconds = 1;
    private bool _restoreOriginalController;
    private bool _originalRotateY = true;
    private bool playedFromStart;
    private DirectedWaypoint? _currentWaypoint;
    private WaypointNode? _occupiedWaypoint;
    private WaypointNode? target;
    private Action? _callback;

    public Animator? Animator => _animator.OrNull();

    public EmojiTapTrigger? EmojiTapReact => _emojiTapReact.OrNull();

    public RoomEntityManager.RoomEntityType EntityType { get; set; }

    public bool IsPathing { get; set; }

    /// <summary>The kind of animal that he is one of.</summary>
    public CritterSpawnerData? SpawnerData { get; set; }

    public WaypointNode? SpawnWaypoint { get; set; }

    public SocketZone? SpawnZone { get; set; }

    public string? SpawnNodeId => SpawnWaypoint.OrNull()?.SpawnId;

    /// <summary>He comes in at a waypoint, bound for another one.</summary>
    public virtual void Spawn(DirectedWaypoint? spawnNode, WaypointNode? spawnTarget)
    {
        Init();
        if (spawnNode == null) return;
        SpawnWaypoint = spawnNode.Waypoint;
        SpawnWaypoint.OrNull()?.AddSpawnedFollower(this);
        target = spawnTarget;
        if (target.Exists()) target.occupied = true;
        StartRoutine(StartAnimIn(spawnNode));
    }

    /// <summary>He comes in, and will see.</summary>
    public virtual void SimpleSpawn(WaypointNode? spawnPoint)
    {
        Init();
        if (!spawnPoint.Exists()) return;
        SpawnWaypoint = spawnPoint;
        spawnPoint.AddSpawnedFollower(this);
        StartRoutine(StartAnimIn(new(spawnPoint)));
    }

    public virtual void Init()
    {
        if (_animator.Exists()) return;
        _originalRotateY = RotateY;
        _animator = Get<Animator>();
        _originalAnimController ??= _animator.OrNull()?.Table;
    }

    /// <summary>Whoever isn't seen can go.</summary>
    public override bool CanDespawn() => SpawnZone.OrNull() is { IsVisible: false };

    public override void DespawnEntity() => DeactivateFromAnimationEvent();

    /// <summary>He leaves the room, and where he stood is free again.</summary>
    public void DeactivateFromAnimationEvent()
    {
        InteractCleanUp();
        Get<AnimationEventHelper>()?.DestroyAllProps();
        Release(ref _occupiedWaypoint);
        StopObjectPathing();
        Release(ref target);
        IsPathing = false;
        Object.IsActive = false;
        SpawnWaypoint.OrNull()?.RemoveSpawnedFollower(this);
        if (SpawnZone.Exists()) SpawnZone.Dirty = true;
        GameNotifications.RaiseRoomEntitySpawnEvent(EntityType, false, SpawnZone.OrNull());
        if (EntityType == RoomEntityManager.RoomEntityType.Critter) CritterSpawnerManager.Instance.OrNull()?.DespawnCritter(this);
    }

    // How he moves, beside where

    public void SetAnimControllerOverrideForNode(WaypointAnimatorOverride? waypointAnimatorOverride)
    {
        if (!_animator.Exists()) Init();
        if (!_animator.Exists() || waypointAnimatorOverride.OrNull()?.Controller is not { } controller) return;
        SwapInAnimController(controller);
        _nextAnimController = null;
    }

    /// <summary>Other manners; he goes on with what he is doing if they know it, too.</summary>
    public void SwapInAnimController(AnimatorTable? controller)
    {
        if (controller == null || !_animator.Exists() || _animator.Table == controller) return;
        var (state, share) = (_animator.StateName, _animator.NormalizedTime % 1);
        _animator.Table = controller;
        if (_animator.IsRunning) _animator.Play(state, 0, share);
    }

    /// <summary>His own manners again, as soon as he walks.</summary>
    public void RestoreController() => _restoreOriginalController = true;

    protected override void OnCreated() => _emojiTapReact ??= Get<EmojiTapTrigger>();

    protected override void OnEnabled()
    {
        if (!playedFromStart || !_animator.Exists()) return;
        RotateY = _originalRotateY;
        SwapInAnimController(_originalAnimController);
        StartObjectPathing(PlayNextPath);
    }

    /// <summary>Who stood in the room from the beginning sets out on his own way.</summary>
    protected override void OnFirstRun()
    {
        Init();
        if (SpawnZone.Exists() || SpawnWaypoint.Exists() || !Path.Exists()) return;
        playedFromStart = true;
        Path.CalculateCurves();
        StartObjectPathing(PlayNextPath);
    }

    protected override void OnDisabled() => InteractCleanUp();

    protected override void OnDestroyed() => InteractCleanUp();

    private static void Release(ref WaypointNode? node)
    {
        if (node.Exists()) node.occupied = false;
        node = null;
    }

    private void PlaceOn(WaypointNode? node)
    {
        if (node.Exists()) (Object.Position, Object.Rotation) = (node.Object.Position, node.Object.Rotation);
    }

    private IEnumerator StartAnimIn(DirectedWaypoint entry)
    {
        var start = entry.Waypoint;
        (_currentWaypoint, _occupiedWaypoint) = (entry, start);
        if (start.Exists()) start.occupied = true;
        PlaceOn(start);
        GameNotifications.RaiseRoomEntitySpawnEvent(EntityType, true, SpawnZone.OrNull());
        if (start.Exists() && start.AnimOverride.Exists() && _animator.Exists())
            yield return InteractWithWaypoint(start, start.spawnTrigger.Length > 0 ? start.spawnTrigger : "spawn");
        if (_lookAtOverride) yield return ResetLookAtOverride();
        if (start.Exists()) start.occupied = false;
        _pathRoutineHandle.Start(StartNextPathFromNode(entry), this);
    }
}
