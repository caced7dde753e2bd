/*
 * Looks up players by account and accounts by player, and assigns a player to an account or
 * removes it. The lookups share Refused for failed checks and have readers that turn the answer's
 * lists into dictionaries. Assign and Remove let ChooseSession pick the session and have typed
 * errors with a table each. Requests go through the client, and their answers through
 * ServiceUtils.ExtractResponse. IdentitiesService borrows ReadPidInfo from here.
 */
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class PlayerIdService(ServiceClientBase client, ServicesSettings settings) : PlayerIdServiceBase
{
    private static readonly Dictionary<string, AssignPlayerIdError> _assignPlayerIdErrors = new()
    {
        ["assign.unrelated|player-id is not related to the network-id."] = AssignPlayerIdError.UnrelatedQid,
    };

    private static readonly Dictionary<string, RemovePlayerIdError> _removePlayerIdErrors = new()
    {
        ["unauthorized.user|The current user is not authorized to remove this player-id"] = RemovePlayerIdError.Unauthorized,
    };

    private static ErrorInfo Refused => new(null, "Precondition failed");

    /// <summary>
    /// The check guards client.Session, which then takes the place of the override session.
    /// </summary>
    public override Task<GetPidsForPrimaryQidsResult> GetPidsForPrimaryQids(Qid[] qids) => Preconditions.True(client.HasUserAuth, IdentitiesService.NoSession)
        ? GetPidsForPrimaryQids(client.Session!, qids)
        : Task.FromResult(new GetPidsForPrimaryQidsResult(Refused));

    public override async Task<GetPidsForPrimaryQidsResult> GetPidsForPrimaryQids(ServiceSession overrideSession, Qid[] qids)
    {
        // Null is tested before Length is read. The client needs no signed-in user here, since the
        // given session authenticates the request.
        if (!Preconditions.NotNull(qids, "Qids array is null.") || !Preconditions.True(qids.Length > 0, "Must have at least one qid to get player IDs for.")
            || !Preconditions.NotNull(overrideSession, "A session must be specified if this overload is to be used."))
            return new GetPidsForPrimaryQidsResult(Refused);
        // Only this app is asked for, and ReadPids relies on that by reading only this app's
        // group.
        var body = new JsonMap
        {
            ["appIds"] = new JsonList { settings.OrvaneAppId! },
            ["networkIds"] = new JsonList(qids.Select(static qid => qid.ToString()))
        };
        var call = await client.RequestJson("playerId/get", WebMethod.Post, body, overrideSession).InPlace();
        return ServiceUtils.ExtractResponse(call, ReadPids, static error => new GetPidsForPrimaryQidsResult(error));
    }

    /// <summary>
    /// Shares endpoint and reader with the method below but sends plain ID texts under "playerId".
    /// </summary>
    public override Task<GetPrimaryQidsForPidsResult> GetPrimaryQidsForPids(Pid[] playerIds) =>
        GetNetworkIds(playerIds, "playerId", static pid => pid.ToString());

    /// <summary>
    /// Sends one map per player under "playerIds", which names the app next to the ID.
    /// </summary>
    public override Task<GetPrimaryQidsForPidsResult> GetPrimaryQidsForPidsModified(Pid[] playerIds) =>
        GetNetworkIds(playerIds, "playerIds", pid => new JsonMap { ["appId"] = settings.OrvaneAppId!, ["playerId"] = pid.Value });

    public override async Task<Result<AssignPlayerIdError>> Assign(Pid pid, ServiceSession? contextSession = null)
    {
        // Without a usable session nothing is sent, and the caller gets InvalidSession.
        if (ChooseSession(contextSession) is not { } session) return Result<AssignPlayerIdError>.Error(AssignPlayerIdError.InvalidSession, "Assign failed.");
        var body = new JsonMap { ["appId"] = settings.OrvaneAppId!, ["playerId"] = pid.ToString()! };
        var call = await client.RequestJson("playerId/assign", WebMethod.Post, body, session).InPlace();
        // The lambda takes pid and the session's Qid along so that CheckAssigned can compare the
        // answer with the request.
        return ServiceUtils.ExtractResponse(
            call, _assignPlayerIdErrors, AssignPlayerIdError.Unknown, AssignPlayerIdError.InternalError, answer => CheckAssigned(answer, pid, session.Qid),
            static error => Result<AssignPlayerIdError>.Error(error));
    }

    public override async Task<Result<RemovePlayerIdError>> Remove(ServiceSession? contextSession = null)
    {
        if (ChooseSession(contextSession) is not { } session) return Result<RemovePlayerIdError>.Error(RemovePlayerIdError.InvalidSession, "Remove failed.");
        // The account to be freed is the one of the chosen session; no player ID is sent.
        var body = new JsonMap { ["appId"] = settings.OrvaneAppId!, ["networkId"] = session.Qid.ToString() };
        var call = await client.RequestJson("playerId/remove", WebMethod.Post, body, session).InPlace();
        return ServiceUtils.ExtractResponse(
            call, _removePlayerIdErrors, RemovePlayerIdError.Unknown, RemovePlayerIdError.InternalError, static _ => Result<RemovePlayerIdError>.Success(),
            static error => Result<RemovePlayerIdError>.Error(error));
    }

    /// <summary>
    /// Both fields are required, and a missing one throws. It is internal because the login answer
    /// in IdentitiesService has the same shape.
    /// </summary>
    internal static PidInfo ReadPidInfo(JsonMap info) =>
        new((Snid)CollectionsUtil.GetIntOrThrow(info, "snId"), new Pid(CollectionsUtil.GetStringOrThrow(info, "playerId")));

    private async Task<GetPrimaryQidsForPidsResult> GetNetworkIds(Pid[] playerIds, string key, Func<Pid, object?> write)
    {
        // The pattern turns away null as well as an empty array.
        if (!Preconditions.True(playerIds is { Length: > 0 }, "Must have at least 1 player ID to get qids for.")
            || !Preconditions.True(client.HasUserAuth, IdentitiesService.NoSession))
            return new GetPrimaryQidsForPidsResult(Refused);
        // The caller sets the key and the form of the elements; the order of the players is kept.
        var call = await client.RequestJson("playerId/getNetworkIds", WebMethod.Post, new JsonMap { [key] = new JsonList(playerIds.Select(write)!) }).InPlace();
        return ServiceUtils.ExtractResponse(call, ReadQids, static error => new GetPrimaryQidsForPidsResult(error));
    }

    /// <summary>
    /// A given session counts only if it has a token. Otherwise the client's session is used in its
    /// place, so a call can run for another account than the one passed in. Null means that neither
    /// was available.
    /// </summary>
    private ServiceSession? ChooseSession(ServiceSession? contextSession) =>
        contextSession is { HasToken: true } ? contextSession
            : Preconditions.True(client.HasUserAuth, "No eligible session set for service calls.") ? client.Session
            : null;

    private static Result<AssignPlayerIdError> CheckAssigned(JsonMap answer, Pid pid, Qid qid)
    {
        // Success needs the server to repeat both the player and the account of the request,
        // compared as text. An answer that names others throws and is not taken for an assignment.
        var list = CollectionsUtil.GetDictionaryOrThrow(answer, "list");
        return CollectionsUtil.GetStringOrThrow(list, "playerId") == pid.ToString()
            && CollectionsUtil.GetStringOrThrow(CollectionsUtil.GetDictionaryOrThrow(list, "networkId"), "qid") == qid.ToString()
            ? Result<AssignPlayerIdError>.Success()
            : throw new InvalidDataException("The response from playerId.assign did not have a valid playerId or qid.");
    }

    private GetPidsForPrimaryQidsResult ReadPids(JsonMap answer)
    {
        var mappings = new Dictionary<Qid, PidInfo>();
        // For this app's group, an entry "100": {"snId":1,"playerId":"7"} maps Qid 100 to Snid 1
        // and Pid 7. List items and entries that are no maps are skipped, and an account that
        // comes up twice keeps its last player.
        foreach (var item in CollectionsUtil.GetObjectOrThrow<JsonList>(answer, "list").OfType<JsonMap>())
            foreach (var (qid, info) in CollectionsUtil.GetDictionaryOrThrow(CollectionsUtil.GetDictionaryOrThrow(item, "playerIds"), settings.OrvaneAppId!))
                if (info is JsonMap player) mappings[new Qid(qid)] = ReadPidInfo(player);
        return new GetPidsForPrimaryQidsResult(mappings);
    }

    private static GetPrimaryQidsForPidsResult ReadQids(JsonMap answer)
    {
        var mappings = new Dictionary<Pid, List<QidInfo>>();
        // A player listed twice keeps only the accounts of the last item; the lists are not
        // joined. An empty "networkIds" gives an empty list, but a missing one throws.
        foreach (var item in CollectionsUtil.GetObjectOrThrow<JsonList>(answer, "list").OfType<JsonMap>())
            mappings[new Pid(CollectionsUtil.GetStringOrThrow(item, "playerId"))] =
                [.. CollectionsUtil.GetObjectOrThrow<JsonList>(item, "networkIds").OfType<JsonMap>().Select(ReadQid)];
        return new GetPrimaryQidsForPidsResult(mappings);

        static QidInfo ReadQid(JsonMap account) =>
            new((Snid)CollectionsUtil.GetIntOrThrow(account, "snId"), new Qid(CollectionsUtil.GetStringOrThrow(account, "qid")));
    }
}
