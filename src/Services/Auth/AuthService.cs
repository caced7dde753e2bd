/*
 * Registers devices and issues tokens by posting to two auth endpoints. Both methods check their
 * input first and return a failed result without a request when a check fails. Otherwise they send
 * a JSON body through the client and give the answer to ServiceUtils.ExtractResponse, with a table
 * of known errors, two fallback codes and a builder each for success and failure.
 */
using System.Globalization;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class AuthService(ServiceClientBase client, ServicesSettings settings) : AuthServiceBase
{
    private const string WrongPassword = "Password was invalid: it is empty.";

    /// <summary>
    /// The same server code, auth.invalidPassword, means a short password here and a wrong one in
    /// the token table; the message behind the "|" makes the difference.
    /// </summary>
    private static readonly Dictionary<string, RegisterDeviceError> _registerDeviceErrors = new()
    {
        ["auth.invalidPassword|The password must be at least 7 characters"] = RegisterDeviceError.PasswordTooShort,
    };

    private static readonly Dictionary<string, IssueTokenError> _issueTokenErrors = new()
    {
        ["auth.invalidPassword|Invalid userId or password"] = IssueTokenError.InvalidPassword,
        ["pbr.compliance.qid.deleted|compliance deleted player"] = IssueTokenError.QidDeleted,
    };

    public override async Task<RegisterDeviceResult> RegisterDevice(Snid snid, string? password, string? appId = null)
    {
        if (!Preconditions.NotNullOrEmpty(password, WrongPassword))
            return new RegisterDeviceResult(new ErrorInfo<RegisterDeviceError>(RegisterDeviceError.InvalidPassword, "RegisterDevice failed."));
        var body = new JsonMap { ["snid"] = (int)snid, ["password"] = password! };
        // Without an app ID the key is left out of the body and not sent as null.
        if (appId != null) body["appId"] = appId;
        var call = await client.SimpleRequestJson("auth/registerDevice", WebMethod.Post, body, null).InPlace();
        // The answer must hold "qid" and "userId", or reading it throws. The other fields are
        // optional: without "expires" the expiry is the default DateTime, and without "playerId"
        // the player is the default Pid.
        return ServiceUtils.ExtractResponse(
            call, _registerDeviceErrors, RegisterDeviceError.Unknown, RegisterDeviceError.InternalError,
            static answer => new RegisterDeviceResult(
                new Qid(CollectionsUtil.GetStringOrThrow(answer, "qid")),
                new Snuid(CollectionsUtil.GetStringOrThrow(answer, "userId")),
                CollectionsUtil.GetString(answer, "token"),
                answer.ContainsKey("expires") ? ReadExpiry(answer) : default,
                answer.ContainsKey("playerId") ? new Pid(CollectionsUtil.GetString(answer, "playerId")) : default),
            static error => new RegisterDeviceResult(error));
    }

    public override async Task<IssueTokenResult> IssueToken(Qid qid, Snuid snuid, string? password)
    {
        if (!Preconditions.NotNullOrEmpty(password, WrongPassword))
            return new IssueTokenResult(new ErrorInfo<IssueTokenError>(IssueTokenError.InvalidPassword, "IssueToken failed."));
        // A Qid of 0 is reported as deleted without asking the server, with the same code that the
        // server's own deletion error maps to.
        if (!Preconditions.True(qid.Value != 0, "Qid was deleted"))
            return new IssueTokenResult(new ErrorInfo<IssueTokenError>(IssueTokenError.QidDeleted, "Qid was deleted."));
        var body = new JsonMap { ["appId"] = settings.OrvaneAppId!, ["password"] = password!, ["userId"] = snuid.ToString(), ["qid"] = qid.ToString() };
        var call = await client.SimpleRequestJson("auth/issueToken", WebMethod.Post, body, null).InPlace();
        // Unlike in a registration, token and expiry are both required here. A numeric expiry of
        // 86400 becomes 2 January 1970, while the text "86400" throws.
        return ServiceUtils.ExtractResponse(
            call, _issueTokenErrors, IssueTokenError.Unknown, IssueTokenError.InternalError,
            static answer => new IssueTokenResult(CollectionsUtil.GetStringOrThrow(answer, "token"), ReadExpiry(answer)),
            static error => new IssueTokenResult(error));
    }

    /// <summary>Seconds since 1970, and only as a number.</summary>
    private static DateTime ReadExpiry(JsonMap answer) => answer["expires"] is { } seconds and not (string or bool)
        ? TimeUtil.TimestampToDateTime(Convert.ToDouble(seconds, CultureInfo.InvariantCulture))
        : throw new InvalidCastException("\"expires\" is no number.");
}
