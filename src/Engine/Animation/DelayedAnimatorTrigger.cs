public sealed class DelayedAnimatorTrigger : Component
{
    public Animator? animator;
    public float Delay;
    public string Trigger = "";

    protected override void OnFirstRun() => CallLater(Delay, () => animator.OrNull()?.SetTrigger(Trigger));
}
