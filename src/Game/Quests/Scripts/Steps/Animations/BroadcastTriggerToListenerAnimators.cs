/// <summary>
/// Hands texts 1 and 2 to the AnimatorManager, if there is one; a trigger carries no value.
/// </summary>
public sealed class BroadcastTriggerToListenerAnimators(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => AnimatorManager.Instance.OrNull()?.BroadcastTriggerToListenerAnimators(GetText(1), GetText(2));
}
