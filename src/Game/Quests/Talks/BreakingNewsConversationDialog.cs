/// <summary>A talk that has to be heard out.</summary>
public class BreakingNewsConversationDialog : ConversationDialog
{
    public static new void OpenExample() => DoModal<BreakingNewsConversationDialog>(JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>("talk-rug"));

    public override void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = false;
}
