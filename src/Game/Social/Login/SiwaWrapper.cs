using System.Globalization;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace MarzelMatch.SocialAuth;

public enum SiwaFailureReason
{
    NotSupported = 1,
    Unknown = 1000,
    Canceled = 1001,
    InvalidResponse = 1002,
    NotHandled = 1003,
    Failed = 1004,
}

public enum SiwaCredentialState
{
    REVOKED_AUTHORIZATION = 0,
    IS_AUTHORIZED = 1,
    USER_NOT_FOUND = 2,
    UNKNOWN = 3,
}

/// <summary>What the system tells of somebody who has signed in.</summary>
public sealed record SiwaLoginInfo(string? Name, string? Email, string UserId, string AuthCode, string IdToken);

/// <summary>The system's own sign-in. Desktops have none, and say so; where there is one, it derives from this.</summary>
public class SiwaWrapper
{
    private Task<Result<SiwaLoginInfo, SiwaFailureReason>>? _authTask;

    public virtual bool IsOSSIWAReady => false;

    public Task<Result<SiwaLoginInfo, SiwaFailureReason>> Authenticate() => IsOSSIWAReady ? _authTask = Ask() : Task.FromResult(NotSupported<SiwaLoginInfo>());

    /// <summary>Whether the system still vouches for him.</summary>
    public virtual Task<Result<SiwaCredentialState, SiwaFailureReason>> GetCredentialState(string userId) =>
        Task.FromResult(NotSupported<SiwaCredentialState>());

    /// <summary>Of this run of the game; null when nobody has signed in.</summary>
    public SiwaLoginInfo? GetLoginInfo() => _authTask is { IsCompletedSuccessfully: true, Result.IsSuccessful: true } ? _authTask.Result.SuccessValue : null;

    public bool LoggedInThisSession() => GetLoginInfo() != null;

    public void OnLogOut() => _authTask = null;

    public void OnLoginFailure() => _authTask = null;

    /// <summary>The publisher gives a token for the code, once.</summary>
    internal static Task<ServiceClientResult<JsonMap>> TradeCode(ServiceClientBase client, string code) => client.SimpleRequestJson(
        "issuetoken", WebMethod.Get, null, new()
        {
            ["app-id"] = client.Settings!.OrvaneAppId!,
            ["auth-code"] = code,
            ["network-id"] = ((int)Snid.SignInWithApple).ToString(CultureInfo.InvariantCulture),
        });

    protected virtual Task<Result<SiwaLoginInfo, SiwaFailureReason>> Ask() => Task.FromResult(NotSupported<SiwaLoginInfo>());

    private static Result<T, SiwaFailureReason> NotSupported<T>()
    {
        SocialAuthLogHelper.LogError("SIWA", "Signing in with apple id for other than iOS platforms");
        return Result<T, SiwaFailureReason>.Error(SiwaFailureReason.NotSupported);
    }
}
