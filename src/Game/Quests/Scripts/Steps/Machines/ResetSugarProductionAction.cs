public sealed class ResetSugarProductionAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => SugarMachineManager.Instance.OrNull()?.ResetProductionForSugarMachine();
}
