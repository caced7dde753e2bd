/// <summary>From now on the player has a right to that talk, also if he leaves before it has begun.</summary>
public sealed class KeepConversationAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (TalksToCome.Find(GetText(1)) is not { } talk) return;
        TalksToCome.Add(talk);
        JXGameManager.SaveUserBlobImmediate();
    }
}
