/// <summary>
/// Raises the notification for a triggered animation, but only when both the thing and the
/// animation are named.
/// </summary>
public sealed class PlayAnimationAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GetText(1) is { Length: > 0 } thing && GetText(2) is { Length: > 0 } animation) RackNotifications.Shown.RaiseTriggerAnim(thing, animation);
    }
}
