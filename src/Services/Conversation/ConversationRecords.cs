/*
 * Carries what the service answers, and the invitations the notifier announces, to callers in
 * typed form. ConversationService, ConversationJson and the notifier fill these records. Their
 * sets and dictionaries are compared by reference, so two answers naming the same players in
 * separate sets aren't equal.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>One of the player's conversations, as in a list of them.</summary>
public sealed record SubscribedConversation(
    string? ConversationId, DateTime CreationTime, DateTime ModifiedTime, int UnreadMessageCount, Message LastMessage, IEnumerable<Pid> Subscribers,
    JsonMap? Meta);

/// <summary>No time is no limit.</summary>
public sealed record TimeRange(DateTime? BeginTime, DateTime? EndTime);

/// <summary>Whom a player doesn't want to hear, and who may not speak for a while.</summary>
public sealed record UserPreferences(
    Dictionary<string, TimeRange>? IgnoredUsers, Dictionary<string, TimeRange>? IgnoredBy, Dictionary<string, TimeRange>? Suspensions,
    Dictionary<string, TimeRange>? Bans,
    DateTime ModifiedTime);

/// <summary>
/// Sorts the invited players by outcome, each set read from its own field of the answer.
/// ConversationId is the one asked for when the answer names none.
/// </summary>
public sealed record InviteData(
    HashSet<Pid> InviteSentPids, HashSet<Pid> InviteFailedPids, HashSet<Pid> InviteBlockedPids, HashSet<Pid> ConversationBlockedPids,
    HashSet<Pid> AlreadyInvitedPids,
    HashSet<Pid> AlreadySubscribedPids, string? ConversationId, DateTime Timestamp);

public sealed record CancelInviteData(
    HashSet<Pid> CancelledInvitePids, HashSet<Pid> CancelledInviteFailedPids, HashSet<Pid> InviteUnavailablePids, string? ConversationId, DateTime Timestamp);

public sealed record EditConversationData(string? ConversationId, Audience Audience, DateTime CreationTime, DateTime ModifiedTime);

public sealed record ConversationRemoveUsersData(string? ConversationId, IEnumerable<Pid> RemovedPids);

/// <summary>
/// Holds what both directions share. The subtypes differ in who the other player is: the one
/// inviting in IncomingInvitation, the one invited in OutgoingInvitation.
/// </summary>
public abstract record InvitationCommon(string? ConversationId, DateTime Timestamp);

public sealed record IncomingInvitation(string? ConversationId, Pid Sender, DateTime Timestamp) : InvitationCommon(ConversationId, Timestamp);

public sealed record OutgoingInvitation(string? ConversationId, Pid Receiver, DateTime Timestamp) : InvitationCommon(ConversationId, Timestamp);
