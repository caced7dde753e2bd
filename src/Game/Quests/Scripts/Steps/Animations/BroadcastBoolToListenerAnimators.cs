/// <summary>
/// Hands texts 1 and 3, then bool 2, to the AnimatorManager, if there is one.
/// </summary>
public sealed class BroadcastBoolToListenerAnimators(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => AnimatorManager.Instance.OrNull()?.BroadcastBoolToListenerAnimators(GetText(1), GetText(3), GetBool(2));
}
