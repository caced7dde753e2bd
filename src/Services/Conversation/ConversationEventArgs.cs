/*
 * Carries the data of conversation events to their handlers. Messages, edits, invitations and
 * kicks have payloads of their own, while plain actions by or on one player share a base class
 * with conversation, player and time. The constructors only store what they get, without checks or
 * copies, so one object handed to several handlers shows them the same message, map or invitation.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

public sealed class ConversationMessageEventArgs(string? conversationId, Message message) : EventArgs
{
    public string? ConversationId { get; } = conversationId;
    public Message Message { get; } = message;
}

/// <summary>
/// Holds the same data as ConversationMessageEventArgs, but isn't related to it by inheritance, so
/// a handler typed for one can't take the other.
/// </summary>
public sealed class ConversationMessageEditedEventArgs(string? conversationId, Message message) : EventArgs
{
    public string? ConversationId { get; } = conversationId;
    public Message Message { get; } = message;
}

public sealed class ConversationMessageDeletedEventArgs(string? conversationId, Message message) : EventArgs
{
    public string? ConversationId { get; } = conversationId;
    public Message Message { get; } = message;
}

/// <summary>
/// Stands outside ConversationActionEventArgs, so code that handles that base class doesn't see
/// edits.
/// </summary>
public sealed class ConversationEditedEventArgs(string? conversationId, Pid editor, JsonMap? meta, DateTime timeChanged) : EventArgs
{
    public string? ConversationId { get; } = conversationId;
    public Pid Editor { get; } = editor;
    /// <summary>
    /// May be null, unlike the Meta of a Conversation, which turns null into an empty map.
    /// </summary>
    public JsonMap? Meta { get; } = meta;
    public DateTime TimeChanged { get; } = timeChanged;
}

/// <summary>Somebody did something with a conversation.</summary>
public abstract class ConversationActionEventArgs(string? conversationId, Pid pid, DateTime timestamp) : EventArgs
{
    public string? ConversationId { get; } = conversationId;
    public Pid Pid { get; } = pid;
    public DateTime Timestamp { get; } = timestamp;
}

/// <summary>
/// Adds nothing to its base class, like the other actions below: the type alone tells what
/// happened, so a handler for the base class must test the type.
/// </summary>
public sealed class ConversationCreateEventArgs(string? conversationId, Pid pid, DateTime timestamp)
    : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class ConversationDeleteEventArgs(string? conversationId, Pid pid, DateTime timestamp)
    : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class ConversationLikedEventArgs(string? conversationId, Pid pid, DateTime timestamp)
    : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class ConversationUnlikedEventArgs(string? conversationId, Pid pid, DateTime timestamp)
    : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class ConversationJoinEventArgs(string? conversationId, Pid pid, DateTime timestamp)
    : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class ConversationLeaveEventArgs(string? conversationId, Pid pid, DateTime timestamp)
    : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class UserBlockedEventArgs(string? conversationId, Pid pid, DateTime timestamp) : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class UserUnblockedEventArgs(string? conversationId, Pid pid, DateTime timestamp) : ConversationActionEventArgs(conversationId, pid, timestamp);

public sealed class IncomingInvitationNotifEventArgs(IncomingInvitation invitation) : EventArgs
{
    public IncomingInvitation Invitation { get; } = invitation;
}

public sealed class OutgoingInvitationNotifEventArgs(OutgoingInvitation invitation) : EventArgs
{
    public OutgoingInvitation Invitation { get; } = invitation;
}

public sealed class PlayersKickedEventArgs(string? conversationId, IEnumerable<Pid> kickedPlayers, DateTime timeKicked) : EventArgs
{
    public string? ConversationId { get; } = conversationId;
    /// <summary>
    /// Kept as the sequence that was passed in. A lazy one would run again for each handler that
    /// loops over it, so pass a finished list, such as ConversationJson.Players returns.
    /// </summary>
    public IEnumerable<Pid> KickedPlayers { get; } = kickedPlayers;
    public DateTime TimeKicked { get; } = timeKicked;
}
