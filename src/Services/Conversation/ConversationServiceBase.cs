/*
 * Sets the contract for conversations: making and finding them, their members and messages,
 * invitations, and a player's language and translation. There is no state or logic here;
 * QkitDependencyServicesConversation registers ConversationService as the implementation. A Result
 * with two types carries a value or an error, while a Result with one type tells of nothing but
 * success or failure. Where the target is a Pid? that defaults to null, a player may call in his
 * own name; where it is a plain Pid, the call can't be made without a target.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>
/// Talks between players. Every call ends with a result, never with an exception. A target is whom the game's own servers speak for; a player
/// speaks for himself and names none.
/// </summary>
public abstract class ConversationServiceBase
{
    /// <summary>
    /// A success can still hold null, so callers check the value apart from the error.
    /// </summary>
    public abstract Task<Result<Conversation?, CreateConversationError>> Create(CreateParameters? parameters);
    public abstract Task<Result<Conversation, ConversationReadError>> Get(GetParameters parameters);

    /// <summary>
    /// A value in the dictionary can be null, so finding an id among the keys doesn't yet mean
    /// there is a conversation to read.
    /// </summary>
    public abstract Task<Result<Dictionary<string, Conversation?>, ConversationReadError>> Get(
        IEnumerable<string> conversationIds, ConversationFilter filterAttributes, List<Pid>? filterPids, Range? filterRange, Pid? appAuthTarget = null,
        bool ignorePermissionChecks = false);

    public abstract Task<Result<Conversation?, JoinConversationError>> Join(JoinParameters? parameters);
    /// <summary>
    /// The id may be null by its type, and as no call may throw, an implementation must answer a
    /// null id with a result.
    /// </summary>
    public abstract Task<Result<Conversation, ConversationReadError>> Subscribe(
        string? conversationId, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    public abstract Task<Result<Conversation, ConversationReadError>> Unsubscribe(
        string? conversationId, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    public abstract Task<Result<ConversationRemoveError>> RemoveConversation(string? conversationId, Pid appAuthTarget, bool ignorePermissionChecks);

    public abstract Task<Result<Conversation, ConversationReadError>> HideUsers(
        string? conversationId, List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    public abstract Task<Result<Conversation, ConversationReadError>> ShowUsers(
        string? conversationId, List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    /// <summary>
    /// The target is required here, unlike in HideUsers: a player may hide others in his own name,
    /// but can't block them.
    /// </summary>
    public abstract Task<Result<Conversation, ConversationReadError>> BlockUsers(
        string? conversationId, List<Pid>? offensivePids, Pid appAuthTarget, bool ignorePermissionChecks);
    public abstract Task<Result<Conversation, ConversationReadError>> UnblockUsers(
        string? conversationId, List<Pid>? offensivePids, Pid appAuthTarget, bool ignorePermissionChecks);
    /// <summary>
    /// No conversation id is taken, so the ignoring isn't bound to one conversation.
    /// AcknowledgeUsers undoes it and GetIgnoredUsers reads the list.
    /// </summary>
    public abstract Task<Result<ConversationReadError>> IgnoreUsers(List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    public abstract Task<Result<ConversationRemoveUsersData, ConversationReadError>> RemoveUsers(
        string? conversationId, List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    /// <summary>Takes players off the list of those whom one ignores.</summary>
    public abstract Task<Result<ConversationReadError>> AcknowledgeUsers(
        List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    /// <summary>
    /// Takes a single Pid despite the plural name, so several players need several calls. The
    /// duration is in seconds and may be null; ReinstateUsers undoes the suspension.
    /// </summary>
    public abstract Task<Result<ConversationReadError>> SuspendUsers(Pid offensivePids, Pid appAuthTarget, long? durationSeconds);
    public abstract Task<Result<ConversationReadError>> ReinstateUsers(Pid offensivePids, Pid appAuthTarget);
    public abstract Task<Result<Conversation, ConversationReadError>> ReportUsers(ReportUsersParameters parameters);

    /// <summary>
    /// The method shares its name with the type Message. In the bodies of subclasses
    /// Message.Read(...) would find the method, so static members of the type need a qualified name
    /// there.
    /// </summary>
    public abstract Task<Result<Message?, ConversationMessageError>> Message(MessageParameters? parameters);
    public abstract Task<Result<Message?, ConversationMessageError>> RemoveMessage(
        string? conversationId, long messageId, Pid appAuthTarget, IgnoreInternalChecks ignoreChecks);

    /// <summary>
    /// Metadata is what can be changed this way; there is no parameter for the text.
    /// </summary>
    public abstract Task<Result<Message?, ConversationMessageError>> EditMessage(
        string? conversationId, long messageId, JsonMap? metadata, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    public abstract Task<Result<ConversationReadError>> MarkRead(
        string? conversationId, long messageId, ConversationFilter filterAttributes, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    public abstract Task<Result<Message?, ConversationMessageError>> ReportMessage(ReportMessageParameters parameters);
    public abstract Task<Result<Dictionary<string, SubscribedConversation>, SubscribedConversationsError>> GetSubscribedConversations(
        GetSubscribedConversationsParameters? parameters);
    public abstract Task<Result<Dictionary<string, UserPreferences>, GetUserPreferencesError>> GetUserPreferences(Pid appAuthTarget);
    public abstract Task<Result<EditConversationData, ConversationReadError>> EditMeta(EditMetaParameters? parameters);

    /// <summary>
    /// CancelInvite withdraws an invitation with the same arguments. AcceptInvite and DeclineInvite
    /// take no list of players, because the one who answers is the target or the caller himself.
    /// </summary>
    public abstract Task<Result<InviteData, InviteError>> Invite(string? conversationId, IEnumerable<Pid> pids, Pid? appAuthTarget = null);
    public abstract Task<Result<CancelInviteData, CancelInviteError>> CancelInvite(string? conversationId, IEnumerable<Pid> pids, Pid? appAuthTarget = null);
    public abstract Task<Result<RespondToInviteError>> AcceptInvite(string? conversationId, Pid? appAuthTarget = null);
    public abstract Task<Result<RespondToInviteError>> DeclineInvite(string? conversationId, Pid? appAuthTarget = null);
    public abstract Task<Result<List<IncomingInvitation>, PendingInvitesError>> GetIncomingPendingInvites(Pid? appAuthTarget = null);
    public abstract Task<Result<List<OutgoingInvitation>, PendingInvitesError>> GetOutgoingPendingInvites(Pid? appAuthTarget = null);

    public abstract Task<Result<IReadOnlyList<Pid>, ConversationReadError>> GetIgnoredUsers(Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    public abstract Task<Result<HashSet<string>, SupportedLanguagesError>> GetSupportedLanguages(
        Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    public abstract Task<Result<string?, UserLanguageError>> GetUserLanguage(Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    public abstract Task<Result<string?, UserLanguageError>> SetUserLanguage(string? language, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    /// <summary>
    /// The bool in the result is the status itself: false without an error means that translation
    /// is off, not that the call failed.
    /// </summary>
    public abstract Task<Result<bool, TranslationStatusError>> SetUserTranslationStatus(
        bool realtime, Pid? appAuthTarget = null, bool ignorePermissionChecks = false);
    public abstract Task<Result<bool, TranslationStatusError>> GetUserTranslationStatus(Pid? appAuthTarget = null, bool ignorePermissionChecks = false);

    /// <summary>A player made up for a conversation, the same on every computer.</summary>
    public abstract Pid GenerateServerQid(string conversationId);
}
