namespace Orvane.Qkit.Services.Conversation;

/// <summary>For a game without a line to the publisher: it hears nothing.</summary>
public sealed class ConversationNotifierNoOp : ConversationNotifierCommon
{
    protected override void Dispose(bool disposing)
    {
    }
}
