public sealed class SetSugarMachineStartButtonStatus(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameNotifications.RaiseSetMachineStartButton(GetBool(1));
}
