/// <summary>As if the player had tapped the spot, or the secret, whose card he has chosen.</summary>
public sealed class TapOnTaskListSocket(JXProtoAction data) : ImmediateAction(data)
{
    public static void Tap()
    {
        var chosen = MarzelTasksManager.FocusedTaskId;
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoFactoryReveal>(chosen) != null)
            FactoryRevealManager.Instance.OrNull()?.PushCameraAndOpenFactoryRevealDialog(chosen, false);
        else if (chosen != "" && SocketManager.Instance.OrNull()?.GetSocketObjectById(chosen) is { } spot) spot.OnTouch(new JXTapEvent(null), spot.Object);
    }

    protected override void Perform() => Tap();
}
