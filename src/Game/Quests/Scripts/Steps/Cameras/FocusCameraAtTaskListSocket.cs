/// <summary>At the spot whose card the player has chosen in the list of tasks.</summary>
public sealed class FocusCameraAtTaskListSocket(JXProtoAction data) : FocusCameraAtSocketBase(data)
{
    public override void Start() => FocusAt(OverrideSocketId != "" ? OverrideSocketId : MarzelTasksManager.FocusedTaskId);
}
