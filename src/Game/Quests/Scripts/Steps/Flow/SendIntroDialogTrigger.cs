/// <summary>
/// Sends the trigger in text 1 to the open IntroDialog; if none is open, nothing happens.
/// </summary>
public sealed class SendIntroDialogTrigger(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXUIManager.Instance.OrNull()?.GetOpenDialog<IntroDialog>()?.SendTrigger(GetText(1));
}
