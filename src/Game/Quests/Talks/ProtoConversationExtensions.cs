public static class ProtoConversationExtensions
{
    /// <summary>As soon as no other dialog is open.</summary>
    public static void ShowConversation(this ProtoConversation talk)
    {
        if (talk.useBreakingNewsDialog) ModalDialog.QueueModal<BreakingNewsConversationDialog>(talk);
        else ModalDialog.QueueModal<ConversationDialog>(talk);
    }
}
