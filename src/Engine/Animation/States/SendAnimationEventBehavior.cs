/// <summary>Calls a method by its name on the animated object, with all that the message holds.</summary>
public sealed class SendAnimationEventBehavior : TimedStateBehavior
{
    private const string Forwarding = "OnAnimatorEvent";

    public BehaviorAnimationEventParams messageParams = new("");
    public float SendDelay;

    protected override float DelayInState => SendDelay;

    protected override void Act(Animator animator)
    {
        var isTaken = animator.Object.Send(messageParams.isForwardFunction ? Forwarding : messageParams.functionName, messageParams);
        if (!isTaken && messageParams.isForwardFunction) StageLog.Warning($"Nothing on {animator.Object.Path} forwards {messageParams.functionName}");
    }
}
