/// <summary>
/// Hands texts 1 and 3, then integer 2, to the AnimatorManager, if there is one.
/// </summary>
public sealed class BroadcastIntToListenerAnimators(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => AnimatorManager.Instance.OrNull()?.BroadcastIntToListenerAnimators(GetText(1), GetText(3), GetInt(2));
}
