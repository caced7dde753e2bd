/*
 * Declares the events through which listeners hear of chat messages, invitations and changes to
 * conversations, without saying where the news comes from. ConversationNotifierCommon overrides
 * them and raises them from parsed JSON; ConversationPackage hands an instance out under this type
 * and disposes it along with itself.
 */
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>Tells what is said as it is said.</summary>
public abstract class ConversationNotifierBase : Disposable
{
    public abstract event EventHandler<ConversationMessageEventArgs>? ChatMessageReceived;
    public abstract event EventHandler<ConversationEditedEventArgs>? ConversationEdited;
    public abstract event EventHandler<IncomingInvitationNotifEventArgs>? InvitationReceived;
    public abstract event EventHandler<IncomingInvitationNotifEventArgs>? InvitationCancelled;
    /// <summary>
    /// Answers an invitation the player sent: ConversationNotifierCommon puts whoever answered into
    /// the invitation as its Receiver.
    /// </summary>
    public abstract event EventHandler<OutgoingInvitationNotifEventArgs>? InvitationAccepted;
    public abstract event EventHandler<OutgoingInvitationNotifEventArgs>? InvitationDeclined;
    public abstract event EventHandler<PlayersKickedEventArgs>? PlayersKicked;
    /// <summary>
    /// Shares its arguments with PlayersKicked, but is raised with an empty list of players; that
    /// the event fires at all tells who was removed.
    /// </summary>
    public abstract event EventHandler<PlayersKickedEventArgs>? CurrentPlayerKicked;
    public abstract event EventHandler<ConversationJoinEventArgs>? PlayerSubscribed;
    public abstract event EventHandler<ConversationLeaveEventArgs>? PlayerUnsubscribed;
    public abstract event EventHandler<ConversationCreateEventArgs>? ConversationCreated;
    public abstract event EventHandler<ConversationDeleteEventArgs>? ConversationDeleted;
    public abstract event EventHandler<ConversationLikedEventArgs>? ConversationLiked;
    public abstract event EventHandler<ConversationUnlikedEventArgs>? ConversationUnliked;
    public abstract event EventHandler<ConversationMessageDeletedEventArgs>? MessageDeleted;
    public abstract event EventHandler<ConversationMessageEditedEventArgs>? MessageEdited;
    public abstract event EventHandler<UserBlockedEventArgs>? UsersBlocked;
    public abstract event EventHandler<UserUnblockedEventArgs>? UsersUnblocked;
}
