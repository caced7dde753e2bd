/// <summary>Does something about a sound when an animation enters a state, leaves it, or has been in it for a while; once each time.</summary>
public abstract class SoundStateBehavior : StateBehavior
{
    private bool _done;

    public enum TransitionType
    {
        OnEnter = 0,
        OnExit = 1,
        AfterDelay = 2,
    }

    public TransitionType When;

    /// <summary>Seconds in the state, the rounds of its clip included.</summary>
    protected abstract float DelayInState { get; }

    protected abstract void Act(Animator animator);

    protected override void OnEntered(Animator animator)
    {
        if (When != TransitionType.OnEnter) return;
        Act(animator);
        _done = true;
    }

    protected override void OnFrame(Animator animator)
    {
        if (_done || When != TransitionType.AfterDelay || DelayInState > animator.NormalizedTime * animator.StateLength) return;
        Act(animator);
        _done = true;
    }

    protected override void OnLeft(Animator animator)
    {
        if (When == TransitionType.OnExit) Act(animator);
        _done = false;
    }

    /// <summary>No flag to ask for is as good as one that fits.</summary>
    protected static bool Fits(Animator animator, string conditionFlag, bool conditionIsTrue) =>
        conditionFlag == "" || animator.GetBool(conditionFlag) == conditionIsTrue;
}
