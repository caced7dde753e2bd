/*
 * Handles the part of the service that deals with players: hiding, blocking, reporting and
 * inviting them, and their language and translation settings. A method builds a Body, gathers its
 * preconditions and hands both to Ask or Tell, which send nothing unless the checks hold. Ask
 * reads a value out of the answer; Tell reports success or an error. Calls reserved to game
 * servers test NeedsAppAuth first and then pass empty checks. Answers about a player's settings
 * are keyed by player, and Own picks the entry to read.
 */
using System.Globalization;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

/// <content>Who is invited, who is heard and in which language.</content>
public sealed partial class ConversationService
{
    /// <summary>
    /// Serves alone as a key and as the start of a longer one, where a bar separates the error code
    /// from words of the message. The longer form singles out one cause among those that share the
    /// code.
    /// </summary>
    private const string BadInput = "conversation.error.badInput";

    private static readonly Dictionary<string, InviteError> _inviteErrors = new()
    {
        [Denied] = InviteError.InviteAccessDenied,
        [Missing] = InviteError.ConversationDoesNotExist
    };
    /// <summary>
    /// Just the missing invitation gets an error of its own; for other failures there are the two
    /// general values that Tell passes along.
    /// </summary>
    private static readonly Dictionary<string, RespondToInviteError> _respondToInviteErrors = new()
    {
        [BadInput + "|no pending invite available"] = RespondToInviteError.NoInvite
    };
    private static readonly Dictionary<string, UserLanguageError> _userLanguageErrors = new() { [BadInput] = UserLanguageError.BadInput };

    /// <summary>
    /// Hiding, showing, blocking and unblocking differ in the name of the call; ChangeUsers does
    /// the checks and reads the conversation from the answer.
    /// </summary>
    public override Task<Result<Conversation, ConversationReadError>> HideUsers(
        string? conversationId, List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) =>
        ChangeUsers("hideUsers", conversationId, offensivePids, appAuthTarget, ignorePermissionChecks);

    public override Task<Result<Conversation, ConversationReadError>> ShowUsers(
        string? conversationId, List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) =>
        ChangeUsers("showUsers", conversationId, offensivePids, appAuthTarget, ignorePermissionChecks);

    public override Task<Result<Conversation, ConversationReadError>> BlockUsers(
        string? conversationId, List<Pid>? offensivePids, Pid appAuthTarget, bool ignorePermissionChecks) =>
        ChangeUsers("blockUsers", conversationId, offensivePids, appAuthTarget, ignorePermissionChecks);

    public override Task<Result<Conversation, ConversationReadError>> UnblockUsers(
        string? conversationId, List<Pid>? offensivePids, Pid appAuthTarget, bool ignorePermissionChecks) =>
        ChangeUsers("unblockUsers", conversationId, offensivePids, appAuthTarget, ignorePermissionChecks);

    /// <summary>
    /// Two similar keys meet here: qids lists the players to remove, while For may add qid for the
    /// player acted for. The result names those the service reports as removed, which needn't be
    /// the whole list asked for.
    /// </summary>
    public override Task<Result<ConversationRemoveUsersData, ConversationReadError>> RemoveUsers(
        string? conversationId, List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "removePlayers",
        new Body().Always("id", conversationId).Always("qids", Texts(offensivePids)).For(appAuthTarget, ignorePermissionChecks),
        NeedsUsers(NeedsAuth(), offensivePids),
        _conversationReadErrors, ConversationReadError.PreconditionFailure,
        static answer => new ConversationRemoveUsersData(CollectionsUtil.GetString(answer, "conversationID"), ConversationJson.Players(answer, "removedQIDs")));

    /// <summary>
    /// Names no conversation, and needs from the answer just whether it succeeded, hence Tell
    /// instead of Ask.
    /// </summary>
    public override Task<Result<ConversationReadError>> IgnoreUsers(List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) =>
        Tell("ignoreUsers",
            new Body().Always(Offensive, Texts(offensivePids)).For(appAuthTarget, ignorePermissionChecks),
            NeedsUsers(NeedsAuth(), offensivePids));

    /// <summary>
    /// Shares its call with GetIgnoredUsers, which sends the text "0" in place of a list.
    /// NeedsUsers refuses an empty list here.
    /// </summary>
    public override Task<Result<ConversationReadError>> AcknowledgeUsers(
        List<Pid>? offensivePids, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) =>
        Tell("acknowledgeUsers",
            new Body().Always(Offensive, Texts(offensivePids)).For(appAuthTarget, ignorePermissionChecks),
            NeedsUsers(NeedsAuth(), offensivePids));

    /// <summary>The service has no call of its own for this: it tells the list to whoever acknowledges nobody ("0").</summary>
    public override Task<Result<IReadOnlyList<Pid>, ConversationReadError>> GetIgnoredUsers(
        Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "acknowledgeUsers",
        new Body().Always(Offensive, "0").For(appAuthTarget, ignorePermissionChecks),
        NeedsAuth(), _conversationReadErrors,
        ConversationReadError.PreconditionFailure,
        IReadOnlyList<Pid> (answer) =>
            [.. CollectionsUtil.GetDictionaryOrDefault(answer, (appAuthTarget ?? OwnPlayer).ToString() ?? "").Keys.Select(static player => new Pid(player))]);

    /// <summary>
    /// Internal auth is tested before anything is built, so Tell gets empty checks. A null duration
    /// is left out, but 0 is sent, because Set drops null, empty texts and empty lists, not
    /// numbers.
    /// </summary>
    public override Task<Result<ConversationReadError>> SuspendUsers(Pid offensivePids, Pid appAuthTarget, long? durationSeconds) => NeedsAppAuth()
        ? Tell("suspendUsers",
            new Body().Always(Offensive, offensivePids.ToString()).Always("qid", Number(appAuthTarget)).Set("durationSeconds", durationSeconds),
            default)
        : Task.FromResult(Result<ConversationReadError>.Error(ConversationReadError.PreconditionFailure));

    public override Task<Result<ConversationReadError>> ReinstateUsers(Pid offensivePids, Pid appAuthTarget) => NeedsAppAuth()
        ? Tell("reinstateUsers", new Body().Always(Offensive, offensivePids.ToString()).Always("qid", Number(appAuthTarget)), default)
        : Task.FromResult(Result<ConversationReadError>.Error(ConversationReadError.PreconditionFailure));

    /// <summary>
    /// The answer maps players to their preferences. Entries that aren't maps are filtered out
    /// first, so the cast in ToDictionary can't fail. The error table is empty, which leaves the
    /// two general errors for what the service refuses.
    /// </summary>
    public override Task<Result<Dictionary<string, UserPreferences>, GetUserPreferencesError>> GetUserPreferences(Pid appAuthTarget) => NeedsAppAuth()
        ? Ask("getUserPreferences", new Body().Always("qid", Number(appAuthTarget)), default, [], GetUserPreferencesError.PreconditionFailure,
            static answer =>
                answer.Where(static entry => entry.Value is JsonMap)
                    .ToDictionary(static entry => entry.Key, static entry => ConversationJson.ReadPreferences((JsonMap)entry.Value)))
        : Refuse<Dictionary<string, UserPreferences>, GetUserPreferencesError>(GetUserPreferencesError.PreconditionFailure);

    /// <summary>
    /// The body is built even for input that will be refused: Texts turns a null list into an empty
    /// one, and Ask looks at the checks before sending. An empty reason is left out.
    /// </summary>
    public override Task<Result<Conversation, ConversationReadError>> ReportUsers(ReportUsersParameters parameters)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(parameters.ConversationId, "conversationId");
        checks.Add(HasAuth());
        var body = new Body()
            .Always("id", parameters.ConversationId)
            .Always(Offensive, Texts(parameters.OffensivePids))
            .Set("categoryCodes", parameters.CategoryCodes.ListValue())
            .Set("reason", parameters.Reason).For(parameters);
        return Ask("reportUsers", body, NeedsUsers(checks, parameters.OffensivePids), _conversationReadErrors, ConversationReadError.PreconditionFailure, Read);
    }

    public override Task<Result<Message?, ConversationMessageError>> ReportMessage(ReportMessageParameters parameters)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(parameters.ConversationId, "conversationId");
        checks.Add(HasAuth());
        // An id of -1, which the notifier gives to a message without one, is refused here just
        // like 0.
        checks.True(parameters.MessageId > 0, MustBeHigher);
        // Zero means that no category flag is set; ReportUsers has no such test.
        checks.True(parameters.CategoryCodes != 0, "CategoryCodes must be set.");
        return AskMessage(
            "reportMessage",
            new Body()
                .Always("id", parameters.ConversationId)
                .Always("messageID", parameters.MessageId)
                .Set("categoryCodes", parameters.CategoryCodes.ListValue())
                .Set("reason", parameters.Reason).For(parameters),
            checks);
    }

    /// <summary>
    /// The list of players is sent even when empty. The permission flag is fixed at false, so it
    /// never appears in this request. The service sorts the players into outcomes, and an answer
    /// without conversationID gets the id that was asked for.
    /// </summary>
    public override Task<Result<InviteData, InviteError>> Invite(string? conversationId, IEnumerable<Pid> pids, Pid? appAuthTarget = null) => Ask(
        "invite",
        new Body().Always("id", conversationId).Always("qids", Texts(pids)).For(appAuthTarget, false),
        NeedsAuth(), _inviteErrors, InviteError.PreconditionFailure,
        answer => new InviteData(
            Set(answer, "invitedQIDs"), Set(answer, "failedInvites"), Set(answer, "blockedByUsers"), Set(answer, "blockedUsers"),
            Set(answer, "existingInvites"),
            Set(answer, "subscribedUsers"), CollectionsUtil.GetString(answer, "conversationID", conversationId), ConversationJson.Time(answer, "timestamp")));

    public override Task<Result<CancelInviteData, CancelInviteError>> CancelInvite(
        string? conversationId, IEnumerable<Pid> pids, Pid? appAuthTarget = null) => Ask(
        "cancelInvite",
        new Body().Always("id", conversationId).Always("qids", Texts(pids)).For(appAuthTarget, false),
        NeedsAuth(), [],
        CancelInviteError.PreconditionFailure,
        answer => new CancelInviteData(
            Set(answer, "cancelledInvites"), Set(answer, "failedInvites"), Set(answer, "unavailableInvites"),
            CollectionsUtil.GetString(answer, "conversationID", conversationId),
            ConversationJson.Time(answer, "timestamp")));

    public override Task<Result<RespondToInviteError>> AcceptInvite(string? conversationId, Pid? appAuthTarget = null) =>
        Tell(
            "accept", new Body().Always("id", conversationId).For(appAuthTarget, false), NeedsAuth(), _respondToInviteErrors,
            RespondToInviteError.PreconditionFailure);

    public override Task<Result<RespondToInviteError>> DeclineInvite(string? conversationId, Pid? appAuthTarget = null) =>
        Tell(
            "decline", new Body().Always("id", conversationId).For(appAuthTarget, false), NeedsAuth(), _respondToInviteErrors,
            RespondToInviteError.PreconditionFailure);

    /// <summary>
    /// The lambda decides on which side the other player stands; the rest is shared with the
    /// outgoing list.
    /// </summary>
    public override Task<Result<List<IncomingInvitation>, PendingInvitesError>> GetIncomingPendingInvites(Pid? appAuthTarget = null) =>
        GetInvitations("getIncomingPendingInvites", appAuthTarget, static (conversation, player, time) => new IncomingInvitation(conversation, player, time));

    public override Task<Result<List<OutgoingInvitation>, PendingInvitesError>> GetOutgoingPendingInvites(Pid? appAuthTarget = null) =>
        GetInvitations("getOutgoingPendingInvites", appAuthTarget, static (conversation, player, time) => new OutgoingInvitation(conversation, player, time));

    /// <summary>
    /// The languages are the keys of the answer; its values aren't read.
    /// </summary>
    public override Task<Result<HashSet<string>, SupportedLanguagesError>> GetSupportedLanguages(
        Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "listSupportedLanguages", new Body().For(appAuthTarget, ignorePermissionChecks), NeedsAuth(), [],
        SupportedLanguagesError.PreconditionFailure, static answer => answer.Keys.ToHashSet());

    public override Task<Result<string?, UserLanguageError>> GetUserLanguage(Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "getUserLanguage", new Body().For(appAuthTarget, ignorePermissionChecks), NeedsAuth(), _userLanguageErrors,
        UserLanguageError.PreconditionFailure, ReadLanguage);

    /// <summary>
    /// Sends the language even when it is null. The result is the language found in the answer, not
    /// the argument, so callers see what the service made of it.
    /// </summary>
    public override Task<Result<string?, UserLanguageError>> SetUserLanguage(
        string? language, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "setUserLanguage", new Body().Always("language", language).For(appAuthTarget, ignorePermissionChecks), NeedsAuth(), _userLanguageErrors,
        UserLanguageError.PreconditionFailure,
        ReadLanguage);

    public override Task<Result<bool, TranslationStatusError>> GetUserTranslationStatus(Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "getUserTranslationStatus", new Body().For(appAuthTarget, ignorePermissionChecks), NeedsAuth(), [],
        TranslationStatusError.PreconditionFailure, ReadTranslation);

    /// <summary>
    /// Uses Always instead of Flag, because Flag drops false and a request to switch translation
    /// off would then go out without its value.
    /// </summary>
    public override Task<Result<bool, TranslationStatusError>> SetUserTranslationStatus(
        bool realtime, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) => Ask(
        "setUserTranslationStatus", new Body().Always("translationEnabled", realtime).For(appAuthTarget, ignorePermissionChecks), NeedsAuth(), [],
        TranslationStatusError.PreconditionFailure, ReadTranslation);

    private const string Offensive = "offensiveQIDs";

    /// <summary>
    /// Checks the id, the auth and then the players. The answer has to describe a conversation, as
    /// Read builds one from it.
    /// </summary>
    private Task<Result<Conversation, ConversationReadError>> ChangeUsers(
        string call, string? conversation, List<Pid>? players, Pid? target, bool ignorePermissionChecks) => Ask(
        call,
        new Body().Always("id", conversation).Always(Offensive, Texts(players)).For(target, ignorePermissionChecks),
        NeedsUsers(Needs(conversation, "conversationId"), players),
        _conversationReadErrors, ConversationReadError.PreconditionFailure, Read);

    /// <summary>
    /// Fills in the error table and the refusal for calls that report a ConversationReadError.
    /// </summary>
    private Task<Result<ConversationReadError>> Tell(string call, Body body, MultiPreconditions checks) =>
        Tell(call, body, checks, _conversationReadErrors, ConversationReadError.PreconditionFailure);

    /// <summary>
    /// Goes past Ask to a form of ExtractResponse that takes no error table, just the two general
    /// errors by name. The checks still come first, since Send needs a client.
    /// </summary>
    private Task<Result<List<T>, PendingInvitesError>> GetInvitations<T>(string call, Pid? target, Func<string, Pid, DateTime, T> create)
    {
        var checks = NeedsAuth();
        return checks.IsSuccessful
            ? ServiceUtils.ExtractResponse(
                Send(call, new Body().For(target, false)).CallbackDisposeRequestOnSuccess(), PendingInvitesError.Unknown, PendingInvitesError.InternalError,
                answer => ConversationJson.ReadInvitations(answer, create))
            : Refuse<List<T>, PendingInvitesError>(PendingInvitesError.PreconditionFailure, checks.ErrorMessage);
    }

    /// <summary>
    /// Counts the players only when the list isn't null, as counting would otherwise throw before
    /// the refusal could be returned. Go on with the returned checks, not with the ones passed in.
    /// </summary>
    private static MultiPreconditions NeedsUsers(MultiPreconditions checks, List<Pid>? players)
    {
        if (checks.NotNull(players, "offensivePids")) checks.True(players!.Count > 0, "Must provide at least one user.");
        return checks;
    }

    /// <summary>
    /// A null list becomes an empty one because bodies are built before anyone looks at the checks
    /// that refuse null.
    /// </summary>
    private static List<string?> Texts(IEnumerable<Pid>? players) => [.. (players ?? []).Select(static player => player.ToString())];
    /// <summary>
    /// A player named twice in a field ends up in the set once.
    /// </summary>
    private static HashSet<Pid> Set(JsonMap answer, string key) => [.. ConversationJson.Players(answer, key)];

    /// <summary>The own entry of an answer about several players.</summary>
    private JsonMap Own(JsonMap answer) => serviceClient?.Session is { } session
        ? CollectionsUtil.GetDictionaryOrDefault(answer, session.PlayerId.ToString() ?? "")
        : answer.Values.FirstOrDefault() as JsonMap ?? [];

    /// <summary>
    /// With a session, Own takes the entry of the session's player; without one it takes the first
    /// entry. An answer of {"42": {"language": "de"}} thus gives "de" to a client without a
    /// session, whoever 42 is.
    /// </summary>
    private string? ReadLanguage(JsonMap answer) => CollectionsUtil.GetString(Own(answer), "language");
    private bool ReadTranslation(JsonMap answer) => CollectionsUtil.GetBool(Own(answer), "translationEnabled");
}
