/// <summary>Marzel greets the player where he stands in the room.</summary>
public sealed class GreetAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => RoomSpeechBubbleManager.Instance.OrNull()?.ShowMarzelFTUESpeechBubble(QLoc.T2("Dialogs", Greeting.Take()), 7);
}
