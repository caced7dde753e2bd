/*
 * Links accounts of several networks, unlinks them, lists them and logs in with them. One session,
 * the primary, authenticates the request, while other sessions travel in the body as tokens built
 * by GetTokenForSession. Overloads without a primary session take the client's own and so need a
 * signed-in user. Calls that fail a check return an error result without a request; the rest go
 * through ServiceUtils.ExtractResponse, which gets a reader for the answer.
 */
using System.Globalization;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class IdentitiesService(ServiceClientBase client, ServicesSettings settings) : IdentitiesServiceBase
{
    /// <summary>
    /// PlayerIdService uses this text as well, for the same check.
    /// </summary>
    internal const string NoSession = "No user session set for service calls.";

    /// <summary>
    /// The code is the same in all keys, so only the message tells the cases apart. Two of the
    /// messages lead to InvalidToken.
    /// </summary>
    private static readonly Dictionary<string, AssociateError> _associateErrors = new()
    {
        ["invalid.token|Token is not valid"] = AssociateError.InvalidToken,
        ["invalid.token|session validate NetworkAppIdNotFound"] = AssociateError.InvalidToken,
        ["invalid.token|Token was not issued for the user"] = AssociateError.TokenNotIssuedForUser,
        ["invalid.token|Token was not issued for this app"] = AssociateError.TokenNotIssuedForApp,
        ["invalid.token|Failed To Validate Session; Error: Invalid session format"] = AssociateError.InvalidSessionFormat,
    };

    private static ErrorInfo Refused => new(null, "Precondition failed");

    /// <summary>
    /// IsGood must come first: it checks HasUserAuth, on which reading client.Session relies. The
    /// overload then checks the same session once more.
    /// </summary>
    public override Task<Result<AssociateError>> Associate(ServiceSession session) =>
        IsGood(session) ? Associate(client.Session!, session) : Task.FromResult(CannotAssociate());

    public override async Task<Result<AssociateError>> Associate(ServiceSession primarySession, ServiceSession secondarySession)
    {
        // The primary session is only checked for null. IsGood looks at the token of the secondary
        // one and also wants a signed-in user on the client, although the request runs under
        // primarySession.
        if (!Preconditions.NotNull(primarySession, "primarySession") || !IsGood(secondarySession)) return CannotAssociate();
        // The primary session authenticates the request, and the secondary one is the account to
        // be linked. Swapping them would reverse the roles.
        var call = await client.RequestJson(
            "identities/associate", WebMethod.Post, new JsonMap { ["token"] = GetTokenForSession(secondarySession)! }, primarySession).InPlace();
        return ServiceUtils.ExtractResponse(
            call, _associateErrors, AssociateError.Unknown, AssociateError.InternalError, static _ => Result<AssociateError>.Success(),
            static error => Result<AssociateError>.Error(error));
    }

    public override async Task<Result> Disassociate(Qid qid)
    {
        // No session is passed to the request below, so the client must have a signed-in user of
        // its own.
        if (!Preconditions.True(client.HasUserAuth, NoSession)) return Result.Error(Refused);
        var call = await client.RequestJson("identities/disassociate", WebMethod.Post, new JsonMap { ["qid"] = qid.ToString() }).InPlace();
        return ServiceUtils.ExtractResponse(call, static _ => Result.Success(), static error => Result.Error(error));
    }

    public override async Task<IdentitiesGet> Get()
    {
        if (!Preconditions.True(client.HasUserAuth, NoSession)) return new IdentitiesGet(Refused);
        var call = await client.RequestJson("identities/get", WebMethod.Post, []).InPlace();
        return ServiceUtils.ExtractResponse(call, ReadMappings, static error => new IdentitiesGet(error));
    }

    public override Task<IdentitiesLoginResult> Login(ServiceSession[] secondarySessions, LoginStyle loginStyle) =>
        Preconditions.True(client.HasUserAuth, NoSession)
            ? Login(client.Session!, secondarySessions, loginStyle)
            : Task.FromResult(new IdentitiesLoginResult(Refused));

    public override async Task<IdentitiesLoginResult> Login(ServiceSession primarySession, ServiceSession[] secondarySessions, LoginStyle loginStyle)
    {
        // The null checks must precede TrueForAll, which reads the array. It stops at the first
        // session without a token, so only that one is reported. An empty array passes and sends
        // an empty token list.
        if (!Preconditions.NotNull(primarySession, "primarySession") || !Preconditions.NotNull(secondarySessions, "secondarySessions")
            || !Array.TrueForAll(secondarySessions, static session =>
                Preconditions.True(session.HasToken, "The session from SNID:{0} has no token.", session.Snid)))
            return new IdentitiesLoginResult(Refused);
        var body = new JsonMap { ["style"] = loginStyle.GetStringValue(), ["secondaryTokens"] = new JsonList(secondarySessions.Select(GetTokenForSession)!) };
        var call = await client.RequestJson("identities/login", WebMethod.Post, body, primarySession).InPlace();
        return ServiceUtils.ExtractResponse(call, ReadLogin, static error => new IdentitiesLoginResult(error));
    }

    /// <summary>
    /// A local refusal has this one code whatever its cause, so InvalidSessionFormat can also mean
    /// a null session or a missing user.
    /// </summary>
    private static Result<AssociateError> CannotAssociate() => Result<AssociateError>.Error(AssociateError.InvalidSessionFormat, "Associate failed.");

    /// <summary>
    /// The order matters: HasToken may be read only after the null check.
    /// </summary>
    private bool IsGood(ServiceSession session) => Preconditions.NotNull(session, "session")
        && Preconditions.True(session.HasToken, "The given session does not have a token.") && Preconditions.True(client.HasUserAuth, NoSession);

    /// <summary>How the session of another network proves itself. Null for a network that can't be tied to an account.</summary>
    private JsonMap? GetTokenForSession(ServiceSession session)
    {
        // Facebook and Apple sessions prove themselves with the network's user ID and the token
        // together, the other listed networks with the token alone.
        object? proof = session.Snid switch
        {
            Snid.Facebook or Snid.SignInWithApple => new JsonMap { ["user_id"] = session.Snuid.ToString(), ["access_token"] = session.Token! },
            Snid.GooglePlus or Snid.Anonymous or Snid.AppleGameCenter or Snid.GoogleGames or Snid.EmailLogin => session.Token,
            _ => null,
        };
        if (!Preconditions.NotNull(proof, "The session provided was for a social network that cannot be associated: {0}", session.Snid)) return null;
        // "userId" is the Qid here, whereas "user_id" inside the proof is the Snuid. The two must
        // not be mixed up.
        return new JsonMap
        {
            ["appId"] = settings.OrvaneAppId!,
            ["snId"] = ((int)session.Snid).ToString(CultureInfo.InvariantCulture),
            ["userId"] = session.Qid.ToString(),
            ["session"] = proof!,
        };
    }

    private static IdentitiesGet ReadMappings(JsonMap answer)
    {
        var identities = new Dictionary<Qid, List<QidInfo>>();
        // The inner keys are accounts and their values network numbers:
        // {"mappings":{"100":{"200":1}}} gives Qid 100 a list with one QidInfo of Snid 1 and Qid
        // 200. Entries that are no map are skipped.
        foreach (var (account, linked) in CollectionsUtil.GetDictionaryOrThrow(answer, "mappings"))
            if (linked is JsonMap accounts)
                identities[new Qid(account)] = [.. accounts.Keys.Select(other => new QidInfo((Snid)CollectionsUtil.GetInt(accounts, other), new Qid(other)))];
        return new IdentitiesGet(identities);
    }

    private IdentitiesLoginResult ReadLogin(JsonMap answer)
    {
        var primary = CollectionsUtil.GetStringOrThrow(answer, "playerId");
        var identities = new Dictionary<Qid, PidInfo>();
        // Players are grouped by app, and only the group of this app is read; without it the read
        // throws. Add also throws if two keys give the same Qid, where ReadMappings would
        // overwrite.
        foreach (var (account, player) in CollectionsUtil.GetDictionaryOrThrow(
            CollectionsUtil.GetDictionaryOrThrow(answer, "playerIds"), settings.OrvaneAppId!))
            if (player is JsonMap info) identities.Add(new Qid(account), PlayerIdService.ReadPidInfo(info));
        // The player ID must be in the answer but may be empty, which becomes the default Pid.
        return new IdentitiesLoginResult(primary == "" ? default : new Pid(primary), identities);
    }
}
