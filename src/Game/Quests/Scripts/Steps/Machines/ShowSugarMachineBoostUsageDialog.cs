public sealed class ShowSugarMachineBoostUsageDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => ModalDialog.DoModal<SugarMachineBoostUseDialog>(GetInt(1));
}
