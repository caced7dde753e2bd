/*
 * A snapshot of one conversation, as ConversationJson reads it from an answer. Its properties have
 * no setters, but the collections are kept as they were passed in, not copied, so whoever changes
 * them changes the conversation, too.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

public sealed class Conversation(
    string? conversationId, Snid snid, string? appId, Dictionary<Pid, DateTime> subscribers, Pid creator, DateTime creationTime,
    List<Message> messages, DateTime modifiedTime,
    long unreadMessages, long maxUnreadMessagesOtherSubscribers, JsonMap? meta = null)
{
    public string? ConversationId { get; } = conversationId;
    public Snid Snid { get; } = snid;
    public string? AppId { get; } = appId;

    /// <summary>With the time since when they are in it.</summary>
    public Dictionary<Pid, DateTime> Subscribers { get; } = subscribers;

    /// <summary>
    /// Null becomes an empty map, so readers needn't check for it.
    /// </summary>
    public JsonMap Meta { get; } = meta ?? [];
    public Pid Creator { get; } = creator;
    public DateTime CreationTime { get; } = creationTime;
    public DateTime ModifiedTime { get; } = modifiedTime;
    public long UnreadMessages { get; } = unreadMessages;
    public long MaxUnreadMessagesOtherSubscribers { get; } = maxUnreadMessagesOtherSubscribers;
    public List<Message> Messages { get; } = messages;

    /// <summary>
    /// The id alone is enough: equal conversations have equal ids, and changes to the collections
    /// leave the hash as it is.
    /// </summary>
    public override int GetHashCode() => ConversationId?.GetHashCode() ?? 0;

    /// <summary>
    /// Messages must match in order, too; the metadata is compared by its serialized values.
    /// </summary>
    public override bool Equals(object? other) =>
        other is Conversation talk && talk.ConversationId == ConversationId && talk.Snid == Snid && talk.AppId == AppId && talk.Creator == Creator
        && talk.CreationTime == CreationTime && talk.ModifiedTime == ModifiedTime && talk.UnreadMessages == UnreadMessages
        && talk.Messages.SequenceEqual(Messages)
        && DataObject.DictionaryEqual(talk.Subscribers, Subscribers)
        && ConversationJson.AreSame(talk.Meta, Meta);
}
