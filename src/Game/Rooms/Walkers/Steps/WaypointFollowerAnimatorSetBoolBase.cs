/// <summary>
/// Sets a flag of somebody's animation, and waits until that has entered or left a state, if one is named. A state in which it is already must be entered anew.
/// </summary>
public abstract class WaypointFollowerAnimatorSetBoolBase(JXProtoAction data) : WalkerStep(data)
{
    private AnimationEventHelper? _animatorEventHelper;
    private bool _inEnterState;
    private bool _inExitState;

    protected WaypointPathFollower? Follower { get; private set; }

    private HashSet<string>? States => _animatorEventHelper.OrNull()?.EnabledAnimationStates;

    public override void Start()
    {
        var kind = ForceEntityType() is var forced and not RoomEntityManager.RoomEntityType.NUM_ENTITIES ? forced : Kind(5);
        Follower = WaypointFollowerManager.Instance.OrNull()?.GetActiveFollowers(kind, GetText(6))?.Find(static one => one.Get<AnimationEventHelper>() != null);
        _animatorEventHelper = Follower.OrNull()?.Get<AnimationEventHelper>();
        if (Follower.OrNull() is not { } follower
            || FindParameter(_animatorEventHelper!) is not { Length: > 0 } parameter
            || !follower.Animator.ParameterExists(parameter))
        {
            Complete();
            return;
        }

        follower.Animator!.SetBool(parameter, GetBool(2));
        (_inEnterState, _inExitState) = (States!.Contains(GetText(3)), States.Contains(GetText(4)));
        Complete(GetText(3).Length == 0 && GetText(4).Length == 0);
    }

    public override void Update()
    {
        if (States is not { } states)
        {
            Complete(); // he has left the room
            return;
        }

        var (isInEnter, isInExit) = (states.Contains(GetText(3)), states.Contains(GetText(4)));
        if (isInEnter && !_inEnterState || _inExitState && !isInExit) Complete();
        (_inEnterState, _inExitState) = (isInEnter, isInExit);
    }

    protected virtual RoomEntityManager.RoomEntityType ForceEntityType() => RoomEntityManager.RoomEntityType.NUM_ENTITIES;

    protected abstract string? FindParameter(AnimationEventHelper helper);
}
