/// <summary>As if the player had tapped the spot whose card he has chosen.</summary>
public sealed class TapOnTaskListSocket(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (MarzelTasksManager.FocusedTaskId != "" && SocketManager.Instance.OrNull()?.GetSocketObjectById(MarzelTasksManager.FocusedTaskId) is { } spot) spot.OnTouch(new JXTapEvent(null), spot.Object);
    }
}
