public sealed class HideMarzelSpeechBubbleAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => World.Get<RoomSpeechBubbleManager>().OrNull()?.HideMarzelFTUESpeechBubble();
}
