/// <summary>A sheet with a few words; the script goes on meanwhile.</summary>
public sealed class GatesSpeechBubblePopupAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => ModalDialog.DoModal<FTUEPopupDialogGates>(GetText(1), GetText(2));
}
