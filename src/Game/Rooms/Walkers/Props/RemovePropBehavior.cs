/// <summary>Takes away what somebody has with him.</summary>
public sealed class RemovePropBehavior : TimedStateBehavior
{
    public string PropName = "";
    public float Delay;

    public RemovePropBehavior() => When = TransitionType.OnExit;

    protected override float DelayInState => Delay;

    protected override void Act(Animator animator)
    {
        if (PropName != "") animator.Get<AnimationEventHelper>()?.RemoveProp(PropName, true);
    }
}
