/// <summary>Tells somebody who waits for it, once, that a state has begun or has played.</summary>
public sealed class PathStateTransition : StateBehavior
{
    public enum TransitionType
    {
        OnEnter = 0,
        OnExit = 1,
    }

    public TransitionType When = TransitionType.OnExit;

    public Action? Callback { get; set; }

    public void DoTransition()
    {
        var callback = Callback;
        Callback = null;
        callback?.Invoke();
    }

    protected override void OnEntered(Animator animator)
    {
        if (When == TransitionType.OnEnter) DoTransition();
    }

    protected override void OnLeft(Animator animator)
    {
        if (When == TransitionType.OnExit) DoTransition();
    }
}
