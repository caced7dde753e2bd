/// <summary>Switches the animated object off, or takes it away.</summary>
public sealed class DisableSelfBehavior : TimedStateBehavior
{
    public float DisableDelay;
    public bool DestroySelf;

    protected override float DelayInState => DisableDelay;

    protected override void Act(Animator animator)
    {
        if (DestroySelf) animator.Object.Destroy();
        else animator.Object.IsActive = false;
    }
}
