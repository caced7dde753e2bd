/// <summary>Marzel says something where he stands in the room. 0 seconds: until it is taken back. Whom he speaks of may stand close to him.</summary>
[StringReferenceValidator("Dialogs")]
public sealed class ShowMarzelSpeechBubbleAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() =>
        World.Get<RoomSpeechBubbleManager>()
            .OrNull()?.ShowMarzelFTUESpeechBubble(QLoc.T2("Dialogs", GetText(1), "playerName", PlayerNames.Own), GetFloat(2, 1), GetText(3));
}
