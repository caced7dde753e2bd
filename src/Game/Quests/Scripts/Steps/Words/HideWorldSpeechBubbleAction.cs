public sealed class HideWorldSpeechBubbleAction(JXProtoAction data) : ImmediateAction(data)
{
    public override void ForceComplete()
    {
        base.ForceComplete();
        Perform();
    }

    protected override void Perform() => FTUENotifDialog.HideDialog();
}
