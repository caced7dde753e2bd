public sealed class WaitForDialogOpenedAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (JXUIManager.Instance.OrNull()?.GetOpenDialogs().Any(IsMeant) == true) Complete();
        else JXEngineNotifications.UIOpenDialog += OnOpened;
    }

    public override void Finish()
    {
        JXEngineNotifications.UIOpenDialog -= OnOpened;
        base.Finish();
    }

    private bool IsMeant(JXDialog dialog) => dialog.dialogIdentifier == GetText(1) || dialog.Object.Name == GetText(1);

    private void OnOpened(JXDialog dialog)
    {
        if (IsMeant(dialog)) Complete();
    }
}
