/// <summary>Neighbours talk, as soon as no other dialog is open.</summary>
public sealed class ShowConversationDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(GetText(1))?.ShowConversation();
}
