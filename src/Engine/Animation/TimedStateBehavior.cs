/// <summary>Acts once each time that an animation enters its state, leaves it, or has been in it for a while.</summary>
public abstract class TimedStateBehavior : StateBehavior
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
}
