/// <summary>
/// Neighbours talk, as soon as no other dialog is open. "thing" stands for what was touched last in the room, and "room" for the room itself: few
/// things have a talk of their own, and a room only when it is finished. "again" brings all that were kept for the player, whatever he has touched since.
/// </summary>
public sealed class ShowConversationDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        foreach (var talk in GetText(1) == "again" ? [.. TalksToCome.All] : (ProtoConversation?[])[TalksToCome.Find(GetText(1))]) talk?.ShowConversation();
    }
}
