/*
 * Turns calls about conversations into POST requests under /conversation/ and their answers into
 * typed results. A public method fills a Body, collects preconditions and passes both to Ask when
 * a value is wanted, or to Tell when success is enough. These refuse without sending if a check
 * failed, and otherwise give ServiceUtils the method's table of errors. The service client is the
 * one piece of instance state and may be null; the auth checks catch that, so a new call must run
 * one of them before Send.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

public sealed partial class ConversationService(ServiceClientBase? serviceClient) : ConversationServiceBase
{
    /// <summary>
    /// Sent as size beside the caller's pageSize; nothing on this side cuts the list to it.
    /// </summary>
    private const int GET_SUBSCRIBER_MAX_COUNT = 50;
    private const string MustBeHigher = "Must be higher then zero.";

    /// <summary>
    /// Message sends a filter language only if it is in this list, compared exactly, so "en" goes
    /// out while "EN" is dropped.
    /// </summary>
    private static readonly string[] _profanityFilterLanguages =
        ["ar", "da", "de", "en", "es", "fr", "id", "it", "ja", "ko", "ms", "nl", "no", "pl", "pt", "ru", "sv", "th", "tr", "zh", "all"];

    private static readonly Dictionary<string, CreateConversationError> _createConversationErrors = new()
    {
        ["conversation.error.objectExists"] = CreateConversationError.ConversationAlreadyExists
    };

    /// <summary>
    /// The keys are constants, so it doesn't matter that they are declared further down. For codes
    /// without an entry there are the two general errors made by Error.
    /// </summary>
    private static readonly Dictionary<string, ConversationReadError> _conversationReadErrors = new()
    {
        [Missing] = ConversationReadError.ConversationDoesNotExist,
        [Denied] = ConversationReadError.ReadAccessDenied,
    };

    private static readonly Dictionary<string, ConversationRemoveError> _conversationRemoveErrors = new()
    {
        [Missing] = ConversationRemoveError.ConversationDoesNotExist,
        [Denied] = ConversationRemoveError.AccessDenied,
    };

    private static readonly Dictionary<string, JoinConversationError> _joinConversationErrors = new()
    {
        [Denied] = JoinConversationError.ReadAccessDenied,
        ["conversation.error.userIgnored"] = JoinConversationError.UserIgnored,
    };

    /// <summary>
    /// One code covers a missing conversation and a missing message, and another covers both denied
    /// rights, so these keys add words of the message after a bar. They depend on the service's
    /// wording, so don't tidy the texts.
    /// </summary>
    private static readonly Dictionary<string, ConversationMessageError> _conversationMessageErrors = new()
    {
        [Missing + "|The Conversation"] = ConversationMessageError.ConversationDoesNotExist,
        [Missing + "|The Message"] = ConversationMessageError.MessageDoesNotExist,
        [Denied + "|Access Denied. The actor qid does not have the 'read' permission."] = ConversationMessageError.ReadAccessDenied,
        [Denied + "|Access Denied. The actor qid does not have the 'write' permission."] = ConversationMessageError.WriteAccessDenied,
    };

    private const string Missing = "conversation.error.objectDoesNotExist";
    private const string Denied = "conversation.error.accessDenied";

    public override Task<Result<Conversation?, CreateConversationError>> Create(CreateParameters? parameters)
    {
        if (!Preconditions.NotNull(parameters)) return Refuse<Conversation?, CreateConversationError>(CreateConversationError.PreconditionFailure);
        // Becomes a map from player to flag names, each name set to true: a player with two flags
        // gets two names. Players without a flag are left out.
        var permissions = new JsonMap();
        foreach (var (player, flags) in parameters!.Permissions ?? [])
            if (flags.ListValue() is { Count: > 0 } names) permissions[player.ToString()!] = names.ToDictionary(static name => name, static object (_) => true);
        // The time to live goes out in seconds, 2592000 for the Builder's 30 days. An audience
        // other than the two named is left out. Permissions need their own test for emptiness, as
        // Set would send an empty map. The id may be missing, unlike in Join.
        var body = new Body().Set("id", parameters.ConversationId).Set("meta", parameters.MetaData).Always("accessType", parameters.AccessType.StringValue())
            .Always("ttl", parameters.TimeToLive.TotalSeconds)
            .Set("audience", parameters.Audience switch { Audience.OneToOne => "1:1", Audience.OneToMany => "1:Many", _ => null })
            .Set("subscribers", parameters.Subscribers).Set("permissions", permissions.Count > 0 ? permissions : null).For(parameters);
        return Ask("create", body, NeedsAuth(), _createConversationErrors, CreateConversationError.PreconditionFailure, Conversation? (answer) => Read(answer));
    }

    /// <summary>
    /// Passes a single text as ids and reads the answer as the conversation itself; the overload
    /// for several ids passes them all and reads a map keyed by id.
    /// </summary>
    public override Task<Result<Conversation, ConversationReadError>> Get(GetParameters parameters) => Get(
        parameters.ConversationId, parameters.FilterAttributes, parameters.FilterPids, parameters.FilterRange, parameters.AppAuthTarget,
        parameters.IgnorePermissionChecks, Read);

    public override Task<Result<Dictionary<string, Conversation?>, ConversationReadError>> Get(
        IEnumerable<string> conversationIds, ConversationFilter filterAttributes, List<Pid>? filterPids, Range? filterRange, Pid? appAuthTarget = null,
        bool ignorePermissionChecks = false) =>
        Get(conversationIds, filterAttributes, filterPids, filterRange, appAuthTarget, ignorePermissionChecks,
            answer => answer.ToDictionary(static entry => entry.Key, entry => entry.Value is JsonMap json ? Read(json) : null));

    public override Task<Result<Conversation?, JoinConversationError>> Join(JoinParameters? parameters)
    {
        if (!Preconditions.NotNull(parameters)) return Refuse<Conversation?, JoinConversationError>(JoinConversationError.PreconditionFailure);
        // Unset filters are left out of this inner map. If nothing remains, the whole map has to
        // be turned into null below, since Set would keep an empty one.
        var filters = new Body()
            .Set("attrs", parameters!.JoinAttributes.ListValue())
            .Set("qids", parameters.FilterPids)
            .Set("range", parameters.FilterRange?.ToDictionary());
        var body = new Body().Always("id", parameters.ConversationId).Set("meta", parameters.MetaData).Always("accessType", parameters.AccessType.StringValue())
            .Always("ttl", parameters.TimeToLive.TotalSeconds).Set("subscribers", parameters.Subscribers).Set("filters", filters.Count > 0 ? filters : null)
            .Set("qid", parameters.AppAuthTarget?.ToString())
            .Set("retentionPolicy", parameters.RetentionPolicy)
            .Flag("ignorePermissionChecks", parameters.IgnorePermissionChecks);
        return Ask(
            "join", body, Needs(parameters.ConversationId, "parameters.conversationId"), _joinConversationErrors, JoinConversationError.PreconditionFailure,
            Conversation? (answer) => Read(answer));
    }

    public override Task<Result<Conversation, ConversationReadError>> Subscribe(
        string? conversationId, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) =>
        AskOne("subscribe", conversationId, appAuthTarget, ignorePermissionChecks);

    public override Task<Result<Conversation, ConversationReadError>> Unsubscribe(
        string? conversationId, Pid? appAuthTarget = null, bool ignorePermissionChecks = false) =>
        AskOne("unsubscribe", conversationId, appAuthTarget, ignorePermissionChecks);

    public override Task<Result<ConversationRemoveError>> RemoveConversation(string? conversationId, Pid appAuthTarget, bool ignorePermissionChecks)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(conversationId, "conversationId");
        checks.Add(NeedsAppAuth());
        var body = new Body().Always("id", conversationId).Always("qid", Number(appAuthTarget)).Flag("ignorePermissionChecks", ignorePermissionChecks);
        return Tell("remove", body, checks, _conversationRemoveErrors, ConversationRemoveError.PreconditionFailure);
    }

    /// <summary>
    /// Puts meta in even when it is null, where Set would leave it out. The answer is read as the
    /// short EditConversationData, not as a conversation.
    /// </summary>
    public override Task<Result<EditConversationData, ConversationReadError>> EditMeta(EditMetaParameters? parameters)
    {
        if (!Preconditions.NotNull(parameters)) return Refuse<EditConversationData, ConversationReadError>(ConversationReadError.PreconditionFailure);
        var body = new Body().Always("id", parameters!.ConversationId).Always("meta", parameters.MetaData).For(parameters);
        return Ask(
            "editConversationMeta", body, Needs(parameters.ConversationId, "parameters.ConversationId"), _conversationReadErrors,
            ConversationReadError.PreconditionFailure,
            ConversationJson.ReadEdited);
    }

    public override Task<Result<Dictionary<string, SubscribedConversation>, SubscribedConversationsError>> GetSubscribedConversations(
        GetSubscribedConversationsParameters? parameters)
    {
        // The null test comes first, and || stops there, so parameters can be read afterwards.
        // Both reasons to refuse are settled here, which is why Ask gets empty checks.
        if (!Preconditions.NotNull(parameters) || !NeedsAuth().IsSuccessful)
            return Refuse<Dictionary<string, SubscribedConversation>, SubscribedConversationsError>(SubscribedConversationsError.PreconditionFailure);
        var filters = new Body()
            .Set("attrs", parameters!.FilterAttributes.ListValue())
            .Always("pageNumber", parameters.PageNumber)
            .Always("pageSize", parameters.PageSize)
            .Always("size", GET_SUBSCRIBER_MAX_COUNT);
        return Ask(
            "getSubscribedConversations", new Body().Always("filters", filters).For(parameters), default, [], SubscribedConversationsError.PreconditionFailure,
            static answer =>
            {
                var conversations = new Dictionary<string, SubscribedConversation>();
                // An answer without an info list gives an empty result. Entries must be maps. One
                // without an id is stored under the empty text, and a later entry with the same id
                // replaces the earlier one.
                foreach (var json in CollectionsUtil.GetList<object>(answer, "info") ?? [])
                {
                    var conversation = ConversationJson.ReadSubscribed((JsonMap)json);
                    conversations[conversation.ConversationId ?? ""] = conversation;
                }
                return conversations;
            });
    }

    public override Task<Result<Message?, ConversationMessageError>> Message(MessageParameters? parameters)
    {
        if (!Preconditions.NotNull(parameters)) return Refuse<Message?, ConversationMessageError>(ConversationMessageError.PreconditionFailure);
        // Both Chinese variants become "zh", the one Chinese entry in the list. Other values, null
        // included, pass unchanged and are tested against the list below.
        var language = parameters!.ProfanityFilterLanguage is "zh-chs" or "zh-cht" ? "zh" : parameters.ProfanityFilterLanguage;
        var body = new Body().Always("filters", new JsonMap { ["attrs"] = new JsonList { "messages" } }).Always("id", parameters.ConversationId);
        // Null and empty text differ here: null leaves the field out, while an empty text is sent.
        // Set would drop both.
        if (parameters.Text != null) body.Always("text", parameters.Text);
        // The value of the chain can be ignored because Set, For and Flag change body itself. A
        // language that isn't in the list, or none, leaves the field out.
        body.Set("profanityFilterLocales", _profanityFilterLanguages.Contains(language) ? language : null).Set("meta", parameters.MetaData).For(parameters)
            .Flag("ignoreSuspendedChecks", parameters.IgnoreSuspendedChecks);
        return AskMessage("message", body, Needs(parameters.ConversationId, "parameters"));
    }

    public override Task<Result<Message?, ConversationMessageError>> RemoveMessage(
        string? conversationId, long messageId, Pid appAuthTarget, IgnoreInternalChecks ignoreChecks)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(conversationId, "conversationId");
        checks.Add(NeedsAppAuth());
        checks.True(messageId > 0, MustBeHigher);
        return AskMessage(
            "removeMessage",
            new Body().Always("id", conversationId).Always("messageID", messageId).Always("qid", Number(appAuthTarget))
                .Flag("ignorePermissionChecks", ignoreChecks.HasFlag(IgnoreInternalChecks.PermissionChecks))
                .Flag("ignoreSuspendedChecks", ignoreChecks.HasFlag(IgnoreInternalChecks.SuspendedChecks)),
            checks);
    }

    public override Task<Result<Message?, ConversationMessageError>> EditMessage(
        string? conversationId, long messageId, JsonMap? metadata, Pid? appAuthTarget = null, bool ignorePermissionChecks = false)
    {
        var checks = new MultiPreconditions();
        // Null metadata is refused, but an empty map passes and is sent, as Set keeps empty maps.
        checks.NotNull(metadata, "metadata");
        checks.NotNullOrEmpty(conversationId, "conversationId");
        checks.Add(HasAuth());
        checks.True(messageId > 0, MustBeHigher);
        return AskMessage(
            "editMessage",
            new Body().Always("id", conversationId).Always("messageID", messageId).Set("meta", metadata).For(appAuthTarget, ignorePermissionChecks),
            checks);
    }

    public override Task<Result<ConversationReadError>> MarkRead(
        string? conversationId, long messageId, ConversationFilter filterAttributes, Pid? appAuthTarget = null, bool ignorePermissionChecks = false)
    {
        var checks = Needs(conversationId, "conversationId");
        checks.True(messageId > 0, MustBeHigher);
        var body = new Body()
            .Always("filters", new JsonMap { ["attrs"] = filterAttributes.ListValue() })
            .Always("id", conversationId)
            .Always("messageID", messageId)
            .For(appAuthTarget, ignorePermissionChecks);
        return Tell("markRead", body, checks, _conversationReadErrors, ConversationReadError.PreconditionFailure);
    }

    /// <summary>
    /// Gives the same id for the same text on each run and machine, which string.GetHashCode
    /// wouldn't. Two conversations can share an id, as there are fewer than two million of them. A
    /// null conversationId throws.
    /// </summary>
    public override Pid GenerateServerQid(string conversationId)
    {
        var hash = BinaryPrimitives.ReadInt64LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(conversationId)));
        // The hash is the first eight of sixteen MD5 bytes, read as a signed number. The remainder
        // keeps its sign and lies between -999,999 and 999,999, so adding a million gives 1 to
        // 1,999,999. A hash of -1,234,567, for instance, leaves -234,567 and ends as 765,433.
        return new Pid(hash % 1_000_000 + 1_000_000);
    }

    // What all calls have in common

    private Task<Result<T, ConversationReadError>> Get<T>(
        object? ids, ConversationFilter attributes, List<Pid>? players, Range? range, Pid? target, bool ignorePermissionChecks, Func<JsonMap, T> read)
    {
        var filters = new Body().Set("qids", players).Set("range", range?.ToDictionary()).Set("attrs", attributes.ListValue());
        var body = new Body()
            .Always("ids", ids)
            .Set("qid", target?.ToString())
            .Set("filters", filters.Count > 0 ? filters : null)
            .Flag("ignorePermissionChecks", ignorePermissionChecks);
        return Ask("get", body, NeedsAuth(), _conversationReadErrors, ConversationReadError.PreconditionFailure, read);
    }

    private Task<Result<Conversation, ConversationReadError>> AskOne(string call, string? conversation, Pid? target, bool ignorePermissionChecks) => Ask(
        call, new Body().Always("id", conversation).For(target, ignorePermissionChecks), Needs(conversation, "conversationId"), _conversationReadErrors,
        ConversationReadError.PreconditionFailure, Read);

    /// <summary>
    /// An answer without messages gives a null message and no error, so callers must look at the
    /// value as well.
    /// </summary>
    private Task<Result<Message?, ConversationMessageError>> AskMessage(string call, Body body, MultiPreconditions checks) => Ask(
        call, body, checks, _conversationMessageErrors, ConversationMessageError.PreconditionFailure, static answer =>
            ConversationJson.ReadMessages(answer).FirstOrDefault());

    /// <summary>
    /// The conditional evaluates just one side, so nothing is sent after a failed check, and the
    /// refusal carries the checks' message. The values -1 and -2 are the general errors, in the
    /// places where GetInvitations passes Unknown and InternalError.
    /// </summary>
    private Task<Result<T, TError>> Ask<T, TError>(
        string call, Body body, MultiPreconditions checks, Dictionary<string, TError> errors, TError refusal, Func<JsonMap, T> read)
            where TError : struct, Enum =>
        checks.IsSuccessful
            ? ServiceUtils.ExtractResponse(Send(call, body).CallbackDisposeRequestOnSuccess(), errors, Error<TError>(-1), Error<TError>(-2), read)
            : Refuse<T, TError>(refusal, checks.ErrorMessage);

    /// <summary>
    /// Works like Ask without a reader, so what a successful answer contains isn't handed on.
    /// </summary>
    private Task<Result<TError>> Tell<TError>(string call, Body body, MultiPreconditions checks, Dictionary<string, TError> errors, TError refusal)
        where TError : struct, Enum =>
        checks.IsSuccessful
            ? ServiceUtils.CheckIfResponseSuccessful(Send(call, body), errors, Error<TError>(-1), Error<TError>(-2))
            : Task.FromResult(Result<TError>.Error(refusal, checks.ErrorMessage));

    /// <summary>
    /// Relies on the caller having passed HasAuth or NeedsAppAuth, both of which fail for a null
    /// client.
    /// </summary>
    private Task<ServiceClientResult<JsonMap>> Send(string call, Body body) => serviceClient!.RequestJson("/conversation/" + call, WebMethod.Post, body);

    private static Task<Result<T, TError>> Refuse<T, TError>(TError refusal, string? message = null) =>
        Task.FromResult(Result<T, TError>.Error(refusal, message));

    /// <summary>The errors of all calls begin with the same two.</summary>
    private static TError Error<TError>(int value) where TError : struct, Enum => (TError)Enum.ToObject(typeof(TError), value);

    /// <summary>
    /// A property pattern doesn't match null, so a missing client fails as well. The default result
    /// stands for a passed check.
    /// </summary>
    private PreconditionsResult HasAuth() =>
        serviceClient is { HasUserAuth: true } or { HasInternalAuth: true } ? default : Preconditions.Fail("serviceClient has user or internal auth.");

    private PreconditionsResult NeedsAppAuth() => serviceClient is { HasInternalAuth: true } ? default : Preconditions.Fail("serviceClient has internal auth.");

    private MultiPreconditions NeedsAuth()
    {
        var checks = new MultiPreconditions();
        checks.Add(HasAuth());
        return checks;
    }

    private MultiPreconditions Needs(string? text, string name)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(text, name);
        checks.Add(HasAuth());
        return checks;
    }

    private Conversation Read(JsonMap answer) => ConversationJson.ReadConversation(answer, OwnPlayer);
    private Pid OwnPlayer => serviceClient?.Session?.PlayerId ?? default;
    /// <summary>
    /// The invariant culture keeps regional settings, such as another minus sign, out of the
    /// request.
    /// </summary>
    private static string Number(Pid player) => player.Value.ToString(CultureInfo.InvariantCulture);

    /// <summary>What is sent; what isn't set is left out.</summary>
    private sealed class Body : JsonMap
    {
        /// <summary>
        /// Overwrites an earlier value under the key and stores null as null, for fields that must
        /// be present. Returns this same Body, not a copy.
        /// </summary>
        public Body Always(string key, object? value)
        {
            this[key] = value!;
            return this;
        }

        /// <summary>Neither an empty text nor an empty list; an empty map is something.</summary>
        public Body Set(string key, object? value) => value is null or "" or System.Collections.IList { Count: 0 } ? this : Always(key, value);

        /// <summary>
        /// The compiler picks this overload for lists of Pid, so that players go out as texts. Null
        /// stays null, and the other Set then drops it or an empty list.
        /// </summary>
        public Body Set(string key, List<Pid>? players) => Set(key, players?.ConvertAll(static player => player.ToString()));
        /// <summary>
        /// False is left out, not sent. Where false has to arrive, use Always.
        /// </summary>
        public Body Flag(string key, bool isSet) => isSet ? Always(key, true) : this;
        public Body For(ConversationParameters parameters) => For(parameters.AppAuthTarget, parameters.IgnorePermissionChecks);
        public Body For(Pid? target, bool ignorePermissionChecks) => Set("qid", target?.ToString()).Flag("ignorePermissionChecks", ignorePermissionChecks);
    }
}
