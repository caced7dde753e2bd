using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>The words of the guilds service, and how its answers become results.</summary>
public static class GuildsUtil
{
    /// <summary>The first text that stands in an error's headers decides, so the order counts.</summary>
    public static readonly IReadOnlyDictionary<string, GuildError> GuildErrors = new OrderedDictionary<string, GuildError>
    {
        ["EXCEPTION"] = GuildError.Exception,
        ["APPLICATION_NOT_FOUND"] = GuildError.ApplicationNotFound,
        ["PLAYER_NOT_FOUND"] = GuildError.PlayerNotFound,
        ["GUILD_IS_INACTIVE"] = GuildError.GuildIsInactive,
        ["GUILD_NOT_FOUND"] = GuildError.GuildNotFound,
        ["PLAYER_IN_ANOTHER_GUILD"] = GuildError.PlayerInAnotherGuild,
        ["PERMISSION_DENIED"] = GuildError.PermissionDenied,
        ["INVALID_AUTH_ROLES_MISMATCH"] = GuildError.InvalidAuthRolesMismatch,
        ["INVALID_PARAMETERS"] = GuildError.InvalidParameters,
        ["GUILD_NAME_IN_USE"] = GuildError.GuildNameInUse,
        ["PLAYER_WAS_NOT_REQUESTED"] = GuildError.PlayerWasNotRequested,
        ["PLAYER_WAS_NOT_INVITED"] = GuildError.PlayerWasNotInvited,
        ["PLAYER_NOT_IN_GUILD"] = GuildError.PlayerNotInGuild,
        ["GUILD_INVALID_ROLE"] = GuildError.GuildInvalidRole,
        ["PLAYER_ALREADY_IN_GUILD"] = GuildError.PlayerAlreadyInGuild,
        ["GUILD_MEMBER_NOT_FOUND"] = GuildError.GuildMemberNotFound,
        ["PLAYER_WAS_BANNED"] = GuildError.PlayerWasBanned,
        ["PLAYER_IS_NOT_BANNED"] = GuildError.PlayerIsNotBanned,
        ["INVALID_ARGUEMENT"] = GuildError.InvalidArgument,
        ["GUILD_IS_FULL"] = GuildError.GuildIsFull,
        ["VALUE_TEST_FAILURE"] = GuildError.ValueTestError,
        ["PLAYER_ALREADY_INVITED"] = GuildError.PlayerAlreadyInvited,
        ["PLAYER_ALREADY_REQUESTED"] = GuildError.PlayerAlreadyRequested,
        ["GUILD_DOES_NOT_ACCEPT_REQUEST_TO_JOIN"] = GuildError.GuildDoesNotAcceptRequestToJoin,
        ["GUILD_MEMBER_EXISTS"] = GuildError.GuildMemberExists,
        ["PERSONALIZE_ERR_MODEL_NOT_CONFIGURED"] = GuildError.RecommendationModelNotConfigured,
        ["PERSONALIZE_ERR_DATASERVICES_INCORRECT_FORMAT"] = GuildError.RecommendationIncorrectFormat,
        ["PERSONALIZE_ERR_DATASERVICES_EMPTY"] = GuildError.RecommendationEmpty,
    };

    public static readonly IReadOnlyDictionary<string, RequestJoinGuildResponseCode> GuildSuccessCodes = new Dictionary<string, RequestJoinGuildResponseCode>
    {
        ["REQUEST_JOIN_OPEN_GUILD_CREATED"] = RequestJoinGuildResponseCode.RequestJoinOpenGuildCreated,
        ["REQUEST_JOIN_CLOSED_GUILD_CREATED"] = RequestJoinGuildResponseCode.RequestJoinClosedGuildCreated,
        ["REQUEST_JOIN_INVITE_ACCEPT_SUCCEEDED"] = RequestJoinGuildResponseCode.RequestJoinInviteAcceptSucceeded,
    };

    public static readonly IReadOnlyDictionary<string, GuildInviteStatus> GuildInviteStatuses =
        Enum.GetValues<GuildInviteStatus>().ToDictionary(static status => status.ToString().ToUpperInvariant());

    public static readonly IReadOnlyDictionary<string, GuildPresenceStatus> GuildPresenceStatuses =
        Enum.GetValues<GuildPresenceStatus>().ToDictionary(static status => status.ToString().ToLowerInvariant());

    public static readonly IReadOnlyDictionary<string, GuildRole> GuildRoles =
        Enum.GetValues<GuildRole>().Where(static role => role != GuildRole.None).ToDictionary(static role => role.ToString().ToUpperInvariant());

    /// <summary>What stands around every answer.</summary>
    public readonly record struct GuildResponse(string? Status, string? Code, string? Message, JsonReader? Data)
    {
        internal bool IsSuccess => Status == "success";

        public static GuildResponse Parse(string? text)
        {
            if (text == null) return Failed("Unable to parse guild response json. Null string.");
            var reader = new JsonReader(text);
            if (!reader.ReadObjectStart()) return Failed("Unable to parse guild response json. Not object.");
            var response = new GuildResponse();
            while (reader.ReadKey() is { } key)
            {
                switch ((string)key)
                {
                    case "status": response = response with { Status = reader.ReadString()?.ToString() ?? response.Status }; break;
                    case "code": response = response with { Code = reader.ReadString()?.ToString() ?? response.Code }; break;
                    case "message": response = response with { Message = reader.ReadString()?.ToString() ?? response.Message }; break;
                    case "data":
                        response = response with { Data = new JsonReader(reader) };
                        reader.IgnoreObject();
                        break;
                    default: reader.IgnoreObject(); break;
                }
            }
            return response;
        }

        private static GuildResponse Failed(string message) => new("fail", "EXCEPTION", message, new JsonReader("null"));
    }

    public static Task<Result<GuildError>> ParseGuildResponse(Task<ServiceClientResult<string?>> task) =>
        ParseDataResponse(task, GuildErrors, GuildError.Unknown, GuildError.Internal);

    public static Task<Result<T, GuildError>> ParseGuildResponse<T>(Task<ServiceClientResult<string?>> task, Func<JsonReader, T> parseData) =>
        ParseDataResponse(task, GuildErrors, GuildError.Unknown, GuildError.Internal, parseData);

    /// <summary>Looks at the headers alone.</summary>
    public static Task<Result<TError>> ParseDataResponse<TError>(
        Task<ServiceClientResult<string?>> task, IReadOnlyDictionary<string, TError> errors, TError unknownError, TError internalError) =>
        ServiceUtils.CheckIfResponseSuccessful(task, errors, unknownError, internalError);

    public static Task<Result<T, TError>> ParseDataResponse<T, TError>(
        Task<ServiceClientResult<string?>> task, IReadOnlyDictionary<string, TError> errors, TError unknownError, TError internalError,
        Func<JsonReader, T> parseData) =>
        ServiceUtils.ExtractResponse(task, errors, unknownError, internalError, text =>
        {
            var response = Demand(text);
            return parseData(response.Data ?? throw new ParseException("A guild's answer has no data"));
        });

    /// <summary>The answer's code is the value.</summary>
    public static Task<Result<T, TError>> ParseDataResponse<T, TError>(
        Task<ServiceClientResult<string?>> task, IReadOnlyDictionary<string, TError> errors, TError unknownError, TError internalError,
        IReadOnlyDictionary<string, T> responseCodes) =>
        ServiceUtils.ExtractResponse(task, errors, unknownError, internalError, text =>
        {
            var response = Demand(text);
            return response.Code != null && responseCodes.TryGetValue(response.Code, out var value)
                ? value
                : throw new InvalidOperationException($"{response.Code}-{response.Message}");
        });

    public static List<GuildJoinInfo<Pid>>? ParseForPid(JsonReader reader) => ParseJoinInfos(reader, "playerId", static text => new Pid(text));
    public static List<GuildJoinInfo<GuildId>>? ParseForGuildId(JsonReader reader) => ParseJoinInfos(reader, "guildId", static text => new GuildId(text));

    public static IReadOnlyDictionary<string, object>? ParseReadOnlyDictionary(JsonReader reader) => reader.ReadDictionary()?.AsReadOnly();
    public static IReadOnlyDictionary<string, int>? ParseIntReadOnlyDictionary(JsonReader reader) =>
        ServiceUtils.ParseReadOnlyDictionary(reader, GuildJson.ReadNumber);
    public static IReadOnlyDictionary<string, string>? ParseStringReadOnlyDictionary(JsonReader reader) =>
        ServiceUtils.ParseReadOnlyDictionary(reader, GuildJson.ReadText);

    /// <summary>Behind the opening bracket. All texts go to the list, the roles that every guild knows into the result.</summary>
    public static GuildRole ParseCustomRoles(JsonReader reader, List<string> customRoles)
    {
        var roles = GuildRole.None;
        for (var isThere = reader.ReadArrayInitial(); isThere; isThere = reader.ReadArrayNext())
        {
            if (reader.ReadString()?.ToString() is not { } role) continue;
            customRoles.Add(role);
            roles |= GuildRoles.GetValueOrDefault(role);
        }
        return roles;
    }

    public static string ToGuildService(GuildRole role) => role.ToString().ToUpperInvariant();
    public static string ToGuildService(GuildInviteStatus status) => status.ToString().ToUpperInvariant();

    public static IEnumerable<string> ToGuildServiceFlags(GuildRole roles) =>
        Enum.GetValues<GuildRole>().Where(role => role != GuildRole.None && roles.HasFlag(role)).Select(ToGuildService);

    public static string? ToGuildService(GuildFieldSort sort) => sort switch
    {
        GuildFieldSort.Ascending => "ASC",
        GuildFieldSort.Descending => "DESC",
        _ => null,
    };

    public static string? ToFinderService(GuildFieldSort sort) => ToGuildService(sort)?.ToLowerInvariant();

    public static string? ToGuildService(GuildResultFormat format) => Enum.IsDefined(format) ? format.ToString().ToUpperInvariant() : null;

    public static JsonFragment? ToJson(IEnumerable<GuildCurrencyTransaction>? transactions)
    {
        if (transactions == null) return null;
        var fragment = new JsonFragment();
        fragment.ArrayBegin();
        foreach (var transaction in transactions) transaction.ToJson(fragment);
        fragment.ArrayEnd();
        return fragment;
    }

    internal static (GuildRole, IReadOnlyList<string>?)? ReadRoles(JsonReader reader)
    {
        if (!reader.ReadArrayStart()) return null;
        var texts = new List<string>();
        return (ParseCustomRoles(reader, texts), texts.AsReadOnly());
    }

    internal static List<KeyValuePair<string, string?>> ToAdditions(params ReadOnlySpan<(bool IsWanted, string Name)> additions)
    {
        var pairs = new List<KeyValuePair<string, string?>>();
        foreach (var (isWanted, name) in additions)
        {
            if (isWanted) pairs.Add(new("addition", name));
        }
        return pairs;
    }

    private static GuildResponse Demand(string? text)
    {
        var response = GuildResponse.Parse(text);
        return response.IsSuccess ? response : throw new InvalidOperationException($"{response.Code} - {response.Message}");
    }

    private static List<GuildJoinInfo<T>>? ParseJoinInfos<T>(JsonReader reader, string idKey, Func<string, T> toId)
    {
        List<GuildJoinInfo<T>>? infos = null;
        if (!reader.ReadObjectStart()) return null;
        while (reader.ReadKey() is { } key)
        {
            if (key == "requests" || key == "invites")
                infos = JsonReaderUtils.ParseList(reader, item => ReadJoinInfo(item, idKey, toId))?.OfType<GuildJoinInfo<T>>().ToList() ?? infos;
            else reader.IgnoreObject();
        }
        return infos;
    }

    private static GuildJoinInfo<T>? ReadJoinInfo<T>(JsonReader reader, string idKey, Func<string, T> toId)
    {
        string? id = null, inviter = null;
        long? created = null;
        if (!reader.ReadObjectStart()) return null;
        while (reader.ReadKey() is { } key)
        {
            if (key == idKey) id = reader.ReadString()?.ToString();
            else if (key == "createdTimestamp") created = reader.ReadLongNumber();
            else if (key == "inviterId") inviter = reader.ReadString()?.ToString();
            else reader.IgnoreObject();
        }
        return id != null && created != null
            ? new GuildJoinInfo<T>(toId(id), created.Value, inviter)
            : throw new ParseException("Not a valid response for PlayerInviteOrRequest Response");
    }
}
