/// <summary>Calls a method by its name on the animated object, with one value.</summary>
public sealed class SendTypedMessageBehavior : TimedStateBehavior
{
    public enum MessageType
    {
        Int = 0,
        Float = 1,
        String = 2,
    }

    public AnimationEvent messageParams = new("");
    public MessageType What;
    public float SendDelay;

    protected override float DelayInState => SendDelay;

    protected override void Act(Animator animator) => animator.Object.Send(messageParams.functionName, What switch
    {
        MessageType.Int => messageParams.intParameter,
        MessageType.Float => messageParams.floatParameter,
        _ => messageParams.stringParameter,
    });
}
