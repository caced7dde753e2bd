/*
 * Signs a player in with Apple and trades the authorization code for an access token at the
 * publisher. SharedAuthenticate picks the path: with a cached token and user id it creates the
 * session at once, otherwise it runs LoginToSN. That stores the user id and the code, after which
 * PostAuthenticate checks the credential state and the parameterless CreateSession trades the code
 * before it opens the session. The steps hand these values on through the cache, not as results,
 * so each must be written before the next step runs.
 */
using System.Globalization;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;

namespace MarzelMatch.SocialAuth;

/// <summary>Signs in with whom the system knows. The publisher trades the system's code for a token.</summary>
public sealed class SocialAuthSIWAChannel(
    SiwaWrapper siwaWrapper, ServicesCommonPackageBase servicesCommon, AuthStrategyBase authStrategy, QidsServiceBase qidsService, PreferencesBase preferences)
    : SocialAuthChannelBase(servicesCommon, authStrategy, qidsService, preferences)
{
    public const string NotLoggedIn = "Apple Sign-in is either not logged into, or is unreachable.";

    private const string AuthCodeKey = "siwa_authCode";
    /// <summary>
    /// MarketingOptInManager reads the same key through a constant of its own, so the two strings
    /// must change together.
    /// </summary>
    private const string EmailKey = "siwa_email";
    private const string NameKey = "siwa_userName";

    private readonly PreferencesBase _preferences = preferences;

    /// <summary>With the system's number for the error, and what is known about it.</summary>
    public static event Action<int, string>? OnAppleSignInError;

    public override Snid Snid => Snid.SignInWithApple;
    protected override string ChannelPrefix => "siwa_";
    protected override string LogGroup => "SIWA";
    protected override string ChannelEnabledKey => ChannelPrefix + "isEnabled";
    protected override bool IsNativeChannelReady => siwaWrapper.IsOSSIWAReady;
    protected override int RetryCountOnServiceFailure => JXQRuntime.GetOrDefault("siwa_silent_login_retry_count", 3);
    protected override bool ShouldDisableChannelOnServiceFailure => true;

    private string? CachedAuthCode => StoredSecret.Read(_preferences, AuthCodeKey);

    /// <summary>
    /// Either value is enough here, but not for the whole path: with a code and no user id,
    /// GetSIWACredsState answers UNKNOWN and the sign-in ends as ServiceLoginFailed.
    /// </summary>
    private bool HasLoggedIntoNativeSIWA => !string.IsNullOrEmpty(CachedAuthCode) || !string.IsNullOrEmpty(CachedSnuid);

    public override void EraseCachedInfo()
    {
        base.EraseCachedInfo();
        StoredSecret.Delete(_preferences, AuthCodeKey);
        _preferences.DeleteKey(EmailKey);
        _preferences.DeleteKey(NameKey);
    }

    protected override async Task<ConnectResult> LoginToSN()
    {
        Step("LoginToSN::Calling siwaWrapper.authenticate");
        var login = await siwaWrapper.Authenticate().ConfigureAwait(true);
        // A login that succeeds but leaves no login info counts as failed too.
        if (!login.IsSuccessful || siwaWrapper.GetLoginInfo() is not { } info)
        {
            siwaWrapper.OnLoginFailure();
            return new ConnectResult(ConnectError.ServiceLoginFailed, Snid, login.ErrorInfo?.ToString());
        }

        // The id and the code must be stored before PostAuthenticate, which takes no arguments and
        // reads both back from the cache.
        CacheSnuid(info.UserId);
        SecretStore.Write(AuthCodeKey, info.AuthCode);
        // The placeholder is the text that MarketingOptInManager.GetEmail compares with, and it
        // treats it as no address at all.
        _preferences.SetString(EmailKey, string.IsNullOrEmpty(info.Email) ? "no-email-provided" : info.Email);
        _preferences.SetString(NameKey, info.Name ?? "");
        // This has to follow the SetString for the address: MarketingOptInManager ignores the
        // argument of the notification and looks the address up in the preferences.
        if (!string.IsNullOrEmpty(info.Email)) JXEngineNotifications.RaiseEmailObtained(info.Email);
        return await PostAuthenticate().ConfigureAwait(true);
    }

    protected override Task<ConnectResult> SharedAuthenticate() => TaskUtil.RunExclusively(() =>
    {
        Step("SharedAuthenticate");
        // The cached path calls the inherited CreateSession with an id, so it neither asks for the
        // credential state nor trades a code. LoginToSN ends in PostAuthenticate and not here,
        // which keeps this exclusive section from being entered again from within itself.
        return string.IsNullOrEmpty(CachedAccessToken) || string.IsNullOrEmpty(CachedSnuid) ? LoginToSN() : CreateSession(new Snuid(CachedSnuid));
    }, nameof(SocialAuthSIWAChannel));

    protected override void LogOutFromSN() => siwaWrapper.OnLogOut();

    protected override void OnLoginFailed(ConnectResult connectResult)
    {
        siwaWrapper.OnLoginFailure();
        var number = _preferences.GetInt("siwaError");
        var text = string.Create(CultureInfo.InvariantCulture, $"SIWA Init/Login failed. ErrorCode: {number} and ErrorInfo: {connectResult.ErrorInfo}");
        connectResult.ResetErrorCheck();
        OnAppleSignInError.Tell(number, text);
        // The failure is queued before the queue is logged, so it appears as the last step;
        // clearing afterwards lets the next attempt count from step_1 again. Unlike in the
        // Facebook channel, NotLoggedIn is reported as well.
        SocialAuthLogHelper.EnqueueBreadcrumb(text);
        SocialAuthLogHelper.LogBreadcrumbQueue(nameof(SocialAuthSIWAChannel), LogGroup, nameof(OnLoginFailed));
        SocialAuthLogHelper.ClearBreadcrumbQueue();
    }

    private static void Step(string text) => SocialAuthLogHelper.EnqueueBreadcrumb($"{nameof(SocialAuthSIWAChannel)}::{text}");

    private async Task<ConnectResult> PostAuthenticate()
    {
        if (!HasLoggedIntoNativeSIWA) return Fail(ConnectError.NoToken, "SIWA - Cannot login. Missing Cached creds", NotLoggedIn);
        var state = await GetSIWACredsState().ConfigureAwait(true);
        // Only IS_AUTHORIZED goes on. UNKNOWN and any state not listed fall to the last arm.
        // Refuse writes the actual state to the log, while the caller gets the NotLoggedIn text
        // and can tell the cases apart by the error code.
        return state switch
        {
            SiwaCredentialState.IS_AUTHORIZED => await CreateSession().ConfigureAwait(true),
            SiwaCredentialState.REVOKED_AUTHORIZATION => Refuse(ConnectError.ExpiredToken),
            SiwaCredentialState.USER_NOT_FOUND => Refuse(ConnectError.NoToken),
            _ => Refuse(ConnectError.ServiceLoginFailed),
        };

        ConnectResult Refuse(ConnectError error) => Fail(error, $"SIWA Credential State:{state}", NotLoggedIn);
    }

    /// <summary>Where the system can't say it, nobody is vouched for.</summary>
    private async Task<SiwaCredentialState> GetSIWACredsState()
    {
        Step("GetSIWACredsState");
        if (!string.IsNullOrEmpty(CachedSnuid)) return (await siwaWrapper.GetCredentialState(CachedSnuid).ConfigureAwait(true)).SuccessValue;
        SocialAuthLogHelper.LogError(LogGroup, "Cached SNUID not found to retrieve SIWA Creds");
        return SiwaCredentialState.UNKNOWN;
    }

    private async Task<ConnectResult> CreateSession()
    {
        Step("CreateSession");
        if (CachedSnuid is not { Length: > 0 } snuid) return Fail(ConnectError.NoToken, "Cached SNUID for Apple Sign-In not found");
        // The trade comes first because it caches the access token; when it yields none, no
        // session is tried.
        return await GetAccessTokenFromPBR(snuid).ConfigureAwait(true)
            ? await CreateSession(new Snuid(snuid)).ConfigureAwait(true)
            : Fail(ConnectError.ServiceLoginFailed, "PBR returned empty token for SIWA");
    }

    /// <summary>False when there is none. What the publisher won't take a second time is forgotten.</summary>
    private async Task<bool> GetAccessTokenFromPBR(string snuid)
    {
        Step("GetAccessTokenFromPBR::Retrieving SIWA accessToken");
        if (CachedAuthCode is not { Length: > 0 } code)
        {
            SocialAuthLogHelper.LogError(LogGroup, "Unable to Get SIWA Access Token. Can't find cached Auth code.");
            return false;
        }

        var answer = await SiwaWrapper.TradeCode(servicesCommon.Client!, code).ConfigureAwait(true);
        if (answer.IsSuccessful)
        {
            // An answer that succeeds without a token is treated like a used-up code: everything
            // cached is erased, and the method falls through to the final return of false.
            if (OrvaneUtil.GetOrDefault(answer.ResponseValue, "accessToken", null) is not { Length: > 0 } token) EraseCachedInfo();
            else
            {
                // A missing expiration is cached as -1, so a token is still accepted without one.
                Cache(token, OrvaneUtil.GetOrDefault(answer.ResponseValue, "expiration", -1), snuid);
                return true;
            }
        }
        else
        {
            var category = answer.Response?.GetHeader("Error-Category");
            // Status and category must both match before the cached sign-in is erased. A 403 with
            // another category, a 500 or no response at all is only logged and leaves the cached
            // values alone.
            if (answer.Response?.Status == 403 && category == "pbr.auth.AuthCodeInvalid") EraseCachedInfo();
            SocialAuthLogHelper.LogError(
                LogGroup, $"SocialAuthSIWAChannel::GetTokenFromPBR - ErrorInfo: {(answer.Response == null ? answer.ErrorInfo : category)}");
        }

        return false;
    }

    /// <summary>
    /// The log text and the player-facing result may differ: without a message the result repeats
    /// the log text.
    /// </summary>
    private ConnectResult Fail(ConnectError error, string log, string? message = null)
    {
        SocialAuthLogHelper.LogError(LogGroup, log);
        return new ConnectResult(error, Snid, message ?? log);
    }
}

public sealed class SocialAuthSIWAPackage(
    ServicesCommonPackageBase servicesCommon, AuthStrategyBase authStrategy, AuthPackageBase authPackage, PreferencesBase preferences)
{
    public ChannelBase Channel { get; } = new SocialAuthSIWAChannel(new SiwaWrapper(), servicesCommon, authStrategy, authPackage.Qids!, preferences);
}
