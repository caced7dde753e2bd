public sealed class HideSpeechBubbleAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => SpeechBubble.Close();
}
