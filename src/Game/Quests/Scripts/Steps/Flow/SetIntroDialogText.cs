public sealed class SetIntroDialogText(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXUIManager.Instance.OrNull()?.GetOpenDialog<IntroDialog>()?.SetText(GetText(1));
}
