/*
 * Turns an incoming JSON message into an event for listeners. ProcessConversationCommand unwraps
 * the message if need be, reads the common fields, then picks the event by the message's type; a
 * local function builds the chat message for the types that carry one. Nothing is kept between
 * calls apart from the subscribers.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>Turns a message into its event. What it doesn't know, it passes over.</summary>
public abstract class ConversationNotifierCommon : ConversationNotifierBase
{
    /// <summary>
    /// The events are overridden here as fields because C# lets only the declaring class raise an
    /// event. A subclass can't raise them itself and has to pass its messages to
    /// ProcessConversationCommand.
    /// </summary>
    public override event EventHandler<ConversationMessageEventArgs>? ChatMessageReceived;
    public override event EventHandler<ConversationEditedEventArgs>? ConversationEdited;
    public override event EventHandler<IncomingInvitationNotifEventArgs>? InvitationReceived;
    public override event EventHandler<IncomingInvitationNotifEventArgs>? InvitationCancelled;
    public override event EventHandler<OutgoingInvitationNotifEventArgs>? InvitationAccepted;
    public override event EventHandler<OutgoingInvitationNotifEventArgs>? InvitationDeclined;
    public override event EventHandler<PlayersKickedEventArgs>? PlayersKicked;
    public override event EventHandler<PlayersKickedEventArgs>? CurrentPlayerKicked;
    public override event EventHandler<ConversationJoinEventArgs>? PlayerSubscribed;
    public override event EventHandler<ConversationLeaveEventArgs>? PlayerUnsubscribed;
    public override event EventHandler<ConversationCreateEventArgs>? ConversationCreated;
    public override event EventHandler<ConversationDeleteEventArgs>? ConversationDeleted;
    public override event EventHandler<ConversationLikedEventArgs>? ConversationLiked;
    public override event EventHandler<ConversationUnlikedEventArgs>? ConversationUnliked;
    public override event EventHandler<ConversationMessageDeletedEventArgs>? MessageDeleted;
    public override event EventHandler<ConversationMessageEditedEventArgs>? MessageEdited;
    public override event EventHandler<UserBlockedEventArgs>? UsersBlocked;
    public override event EventHandler<UserUnblockedEventArgs>? UsersUnblocked;

    /// <param name="senderPid">Who did it, when the message needn't be asked.</param>
    public void ProcessConversationCommand(JsonMap json, Pid? senderPid)
    {
        var id = CollectionsUtil.GetString(json, "conversationID");
        var meta = CollectionsUtil.GetDictionary(json, "meta");
        // An envelope has no conversationID of its own and keeps the message under msg. The inner
        // map is handled as a message in its own right with the same senderPid, and the other
        // fields of the envelope are dropped. A message that has a conversationID isn't unwrapped,
        // even if it also has msg.
        if (id == null && CollectionsUtil.GetDictionary(json, "msg") is { } wrapped)
        {
            ProcessConversationCommand(wrapped, senderPid);
            return;
        }
        // A given senderPid wins. Otherwise the mere presence of the key actor decides which field
        // is read, so qid isn't tried when actor is there without a text. With no text the sender
        // is the default Pid.
        var sender = senderPid ?? (CollectionsUtil.GetString(json, json.ContainsKey("actor") ? "actor" : "qid") is { } text ? new Pid(text) : default);
        var time = ConversationJson.Time(json, "timestamp");

        switch (CollectionsUtil.GetString(json, "type"))
        {
            case "message": ChatMessageReceived.Tell(this, new(id, Message())); break;
            case "editMessage": MessageEdited.Tell(this, new(id, Message())); break;
            case "deleteMessage": MessageDeleted.Tell(this, new(id, Message())); break;
            case "editConversation": ConversationEdited.Tell(this, new(id, sender, meta, time)); break;
            case "create": ConversationCreated.Tell(this, new(id, sender, time)); break;
            case "delete": ConversationDeleted.Tell(this, new(id, sender, time)); break;
            case "like": ConversationLiked.Tell(this, new(id, sender, time)); break;
            case "unlike": ConversationUnliked.Tell(this, new(id, sender, time)); break;
            case "joinConversation": PlayerSubscribed.Tell(this, new(id, sender, time)); break;
            case "leaveConversation": PlayerUnsubscribed.Tell(this, new(id, sender, time)); break;
            case "blockUsers": UsersBlocked.Tell(this, new(id, sender, time)); break;
            case "unblockUsers": UsersUnblocked.Tell(this, new(id, sender, time)); break;
            case "invite": InvitationReceived.Tell(this, new(new IncomingInvitation(id, sender, time))); break;
            case "cancelInvite": InvitationCancelled.Tell(this, new(new IncomingInvitation(id, sender, time))); break;
            // The sender of an answer is the player who had been invited, so it becomes the
            // Receiver of the outgoing invitation.
            case "accept": InvitationAccepted.Tell(this, new(new OutgoingInvitation(id, sender, time))); break;
            case "decline": InvitationDeclined.Tell(this, new(new OutgoingInvitation(id, sender, time))); break;
            // Here qid holds the players removed, not the one who sent the message.
            case "removedPlayersFromChat": PlayersKicked.Tell(this, new(id, ConversationJson.Players(json, "qid"), time)); break;
            case "removePlayer": CurrentPlayerKicked.Tell(this, new(id, [], time)); break;
        }

        // Called by the three message cases alone, so other types skip this reading. A missing
        // messageID becomes -1, which ConversationService refuses as not above zero, and a text
        // that isn't a string becomes null. ReadTranslations is reached through the namespace
        // because this local function hides the short name Message.
        Message Message() => new(
            CollectionsUtil.GetLong(json, "messageID", -1), sender, time, CollectionsUtil.GetObject(json, "text") as string, meta, null,
            CollectionsUtil.GetString(json, "language"),
            Services.Conversation.Message.ReadTranslations(json));
    }
}
