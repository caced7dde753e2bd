/// <summary>
/// Hands texts 1 and 3, then float 2, to the AnimatorManager, if there is one.
/// </summary>
public sealed class BroadcastFloatToListenerAnimators(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => AnimatorManager.Instance.OrNull()?.BroadcastFloatToListenerAnimators(GetText(1), GetText(3), GetFloat(2));
}
