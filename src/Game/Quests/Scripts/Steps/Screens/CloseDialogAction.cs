public sealed class CloseDialogAction(JXProtoAction data) : ImmediateAction(data)
{
    public override void ForceComplete()
    {
        base.ForceComplete();
        Perform();
    }

    protected override void Perform()
    {
        var dialog =
            JXUIManager.Instance.OrNull()?.GetOpenDialogs().FirstOrDefault(dialog => dialog.dialogIdentifier == GetText(1) || dialog.Object.Name == GetText(1));
        dialog.OrNull()?.CloseDialog();
    }
}
