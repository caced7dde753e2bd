/// <summary>
/// What somebody does who comes here to do something: his manners meanwhile, what starts it, how he waits, is glad and leaves, and where he goes on. A
/// spot has one, and so may the thing that stands there; the thing's counts then.
/// </summary>
public sealed class WaypointAnimatorOverride : Component
{
    public enum EAnimParamTypes
    {
        Trigger = 0,
        DialogBool = 1,
        CelebrateBool = 2,
        LeaveBool = 3,

        /// <summary>How many there are; for scripts, all of them.</summary>
        NUM_TYPES = 4,
    }

    private const int StepsUpToSocket = 5;

    public WaypointAnimatorOverride? OverrideWaypointAnimator;
    public Animator? _targetAnimator;
    public bool _broadcastTriggers;
    public List<AnimatorTable> _controllers = [];
    public float _swapBufferSeconds = 1;
    public string _trigger = "interact";
    public string _celebrateBool = "done";
    public string _leaveBool = "leave";
    public string _dialogBool = "anticipate";
    public DirectedWaypoint? _exitNode;

    /// <summary>Things that one can have with him here.</summary>
    public List<PropSpawnObjects> _spawnablePrefabsForProp = [];

    public string _emojiTapActionOverride = "";

    private static int _dialogCount;

    private AnimParamOverride?[] _animParamOverrides = new AnimParamOverride?[(int)EAnimParamTypes.NUM_TYPES];
    private List<ProtoSocket>? _socketList;

    /// <summary>The player begins or ends to choose something for a spot.</summary>
    public static event Action? OnDialogCountChanged;

    /// <summary>How many dialogs are open in which he chooses.</summary>
    public static int dialogCount
    {
        get => _dialogCount;
        set
        {
            _dialogCount = value;
            OnDialogCountChanged.Tell();
        }
    }

    /// <summary>The thing that takes part; none is whatever this stands on.</summary>
    public Animator? TargetAnimator => Last._targetAnimator.OrNull();

    /// <summary>All around it take part that listen.</summary>
    public bool BroadcastTriggers => Last._broadcastTriggers;

    public List<AnimatorTable> Controllers => Last._controllers;

    /// <summary>One of them, another one each time.</summary>
    public AnimatorTable? Controller => Controllers is { Count: > 0 } all ? all[Random.Shared.Next(all.Count)] : null;

    /// <summary>So long before he arrives he takes on the manners of the place.</summary>
    public float SwapBufferSeconds => Last._swapBufferSeconds;

    public List<PropSpawnObjects> SpawnablePrefabsForProp => Last._spawnablePrefabsForProp;

    public string Trigger => Find(EAnimParamTypes.Trigger, static last => last._trigger);
    public string CelebrateBool => Find(EAnimParamTypes.CelebrateBool, static last => last._celebrateBool);
    public string LeaveBool => Find(EAnimParamTypes.LeaveBool, static last => last._leaveBool);
    public string DialogBool => Find(EAnimParamTypes.DialogBool, static last => last._dialogBool);

    public DirectedWaypoint? ExitNode => _exitNode;

    public string EmojiTapActionOverride => _emojiTapActionOverride;

    /// <summary>The spots that belong to the place: those of its waypoint, or the one that it stands on.</summary>
    public List<ProtoSocket> SocketList => _socketList ??= FindSockets();

    private WaypointAnimatorOverride Last
    {
        get
        {
            var last = this;
            while (last.OverrideWaypointAnimator.Exists()) last = last.OverrideWaypointAnimator;
            return last;
        }
    }

    /// <summary>The thing that stands here now has the say; with none it is this again.</summary>
    public void Apply(WaypointAnimatorOverride? source) => OverrideWaypointAnimator = source == this ? null : source;

    /// <summary>Another name for a while; for good without a duration.</summary>
    public void SetAnimParamOverride(EAnimParamTypes type, string value, int durationSeconds) =>
        _animParamOverrides[(int)type] = new(value, durationSeconds > 0 ? JXTime.CurrentUnix() + durationSeconds : 0);

    public void ResetAnimParamOverride(EAnimParamTypes type)
    {
        if (type == EAnimParamTypes.NUM_TYPES) _animParamOverrides = new AnimParamOverride?[(int)EAnimParamTypes.NUM_TYPES];
        else _animParamOverrides[(int)type] = null;
    }

    public AnimParamOverride? GetAnimParamOverride(EAnimParamTypes type) => _animParamOverrides[(int)type];

    protected override void OnFirstRun() => IsEnabled = false;

    private string Find(EAnimParamTypes type, Func<WaypointAnimatorOverride, string> usual)
    {
        for (var level = this; ; level = level.OverrideWaypointAnimator)
        {
            if (level.GetAnimParamOverride(type) is { IsInForce: true } set) return set.OverrideValue;
            if (!level.OverrideWaypointAnimator.Exists()) return usual(level);
        }
    }

    private List<ProtoSocket> FindSockets()
    {
        if (Get<WaypointNode>() is { SocketObjectListExists: true } node)
            return [.. node.socketObjectList.Select(static socket => socket.ProtoSocketData).OfType<ProtoSocket>()];
        var level = Object;
        for (var i = 0; i <= StepsUpToSocket && level.Exists(); i++, level = level.Parent)
            if (level.Get<SocketObject>() is { ProtoSocketData: { } record }) return [record];
        return [];
    }

    /// <summary>Until when, in Unix seconds; 0 is for ever.</summary>
    public sealed record AnimParamOverride(string OverrideValue, long OverrideUnixTime)
    {
        public bool IsInForce => OverrideUnixTime < 1 || OverrideUnixTime >= JXTime.CurrentUnix();
    }

    /// <summary>What one may hold in the hand here where an animation asks for a thing of that name.</summary>
    public sealed record PropSpawnObjects(string PropName, List<PropSpawnable> SpawnableObjects);

    public sealed record PropSpawnable(Template prefab, Vector3 PositionOffset = default, Vector3 RotationOffset = default);
}
