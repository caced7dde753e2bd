/*
 * Signs the player in with Apple and ties that identity to a game account. Login picks the path:
 * Enable asks the player through siwaWrapper, Authenticate works silently from what is remembered.
 * Both come together in SharedAuthenticate, which checks the credential, gets a token when none is
 * stored, maps the user to a Qid and registers a candidate session; FinalizeAuthentication then
 * makes it the current one. Enable, Authenticate and Disconnect go through authLock, because they
 * share the sessions and the stored keys. The enabled flag outlives a run, while session and
 * isAuthenticated don't.
 */
using System.Globalization;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;

namespace MarzelMatch.SocialAuth;

/// <summary>
/// The same sign-in as <see cref="SocialAuthSIWAChannel"/> for who needs it by itself. The system's code counts for one run of the game only, and
/// whoever can't be signed in silently has to choose this way anew.
/// </summary>
public sealed class SIWAChannel(
    SiwaWrapper siwaWrapper, ServicesCommonPackageBase servicesCommon, AuthStrategyBase authStrategy, QidsServiceBase qidsService, PreferencesBase preferences)
    : ChannelBase
{
    private const string SIWAEnabledKey = "Orvane_SocialAuth_SIWA_Enabled";
    private const string CACHED_SIWA_ACCESS_TOKEN_KEY = "siwaToken";
    private const string CACHED_SIWA_ACCESS_TOKEN_EXPIRATION_KEY = "siwaTokenExpiration";
    private const string CACHED_SIWA_SESSION_SNUID = "siwaSnuid";

    private readonly TaskLock authLock = new();
    /// <summary>
    /// CreateSession fills it before registration and association are settled; only
    /// FinalizeAuthentication moves it to session, so a try that fails before that doesn't replace
    /// the session in use.
    /// </summary>
    private ServiceSession? candidateSession;
    private ServiceSession? session;
    private bool isAuthenticated;

    /// <inheritdoc cref="SocialAuthSIWAChannel.OnAppleSignInError"/>
    public static event Action<int, string>? OnAppleSignInError;

    public override event EventHandler? Enabled;
    public override event EventHandler? Authenticated;

    public override bool IsEnabled => preferences.GetInt(SIWAEnabledKey) == 1;
    public override bool IsAuthenticated => isAuthenticated;
    public override Snid Snid => Snid.SignInWithApple;
    public override ServiceSession? Session => session;

    private string? Token => StoredSecret.Read(preferences, CACHED_SIWA_ACCESS_TOKEN_KEY);
    private string User => preferences.GetString(CACHED_SIWA_SESSION_SNUID);

    public override Task<ConnectResult> Login() => IsEnabled ? Authenticate() : Enable();

    public override Task<ConnectResult> Enable() => authLock.Lock(() =>
    {
        // Off until AskAndEnable has reached its end: a player who was enabled and now breaks off
        // is left with 0, and his next Login goes to Enable again.
        SetEnabled(false);
        Step("Enable");
        return siwaWrapper.IsOSSIWAReady
            ? TaskUtil.RunExclusively(AskAndEnable, nameof(AskAndEnable))
            : Task.FromResult(Fail(ConnectError.ServiceLoginFailed, "Login sequence not ready"));
    });

    public override Task<ConnectResult> Authenticate() => authLock.Lock(() =>
        IsEnabled ? TaskUtil.RunExclusively(AuthenticateSilently, nameof(AuthenticateSilently)) : Task.FromResult(Fail(ConnectError.NotEnabled)));

    public override Task<Result> Disconnect() => authLock.Lock(async () =>
    {
        // The server comes first: when disassociation fails, nothing local has been erased yet,
        // the channel stays enabled and Disconnect can be called again. Without a session there is
        // nothing to disassociate, and only the local traces go.
        if (session != null && await authStrategy.Disassociate(session.Qid).ConfigureAwait(true) is { IsSuccessful: false } failure)
            return Result.Error(null, "Disconnect failed because disassociation failed.", failure.ErrorInfo);
        SetEnabled(false);
        isAuthenticated = false;
        DisconnectFromSIWA();
        return Result.Success();
    });

    public override void ResetStoredSession()
    {
    }

    /// <summary>
    /// Forgets the token, its expiration, the user and this run's sign-in, but leaves the enabled
    /// flag to the caller.
    /// </summary>
    public void DisconnectFromSIWA(Action<bool>? callback = null)
    {
        StoredSecret.Delete(preferences, CACHED_SIWA_ACCESS_TOKEN_KEY);
        preferences.DeleteKey(CACHED_SIWA_ACCESS_TOKEN_EXPIRATION_KEY);
        preferences.DeleteKey(CACHED_SIWA_SESSION_SNUID);
        siwaWrapper.OnLogOut();
        callback?.Invoke(true);
    }

    /// <summary>
    /// One trace is enough: a sign-in of this run, a stored token or a remembered user.
    /// SharedAuthenticate still needs the user, since without one the state is UNKNOWN.
    /// </summary>
    public bool HasLoggedIntoNativeSIWA() => siwaWrapper.LoggedInThisSession() || !string.IsNullOrEmpty(Token) || User != "";

    /// <summary>Tells the steps that led to it, too.</summary>
    public static void RaiseLoginError(int errorCode, string errorMessage)
    {
        SocialAuthLogHelper.EnqueueBreadcrumb(errorMessage);
        SocialAuthLogHelper.LogBreadcrumbQueue(
            nameof(SIWAChannel), "SIWA", string.Create(CultureInfo.InvariantCulture, $"RaiseLoginError - errorCode: {errorCode} and message: {errorMessage}"));
        OnAppleSignInError.Tell(errorCode, errorMessage);
    }

    private static void Step(string text) => SocialAuthLogHelper.EnqueueBreadcrumb($"{nameof(SIWAChannel)}::{text}");

    private ConnectResult Fail(ConnectError error, string? message = null, ErrorInfo? inner = null) => new(error, Snid, message, inner);

    private async Task<ConnectResult> AskAndEnable()
    {
        var login = await siwaWrapper.Authenticate().ConfigureAwait(true);
        if (!login.IsSuccessful || siwaWrapper.GetLoginInfo() is not { } info)
            return Tell("SIWA Init/Login failed.", login, Fail(ConnectError.ServiceLoginFailed, "Login sequence not ready"));
        // Compared before the next line overwrites User. CreateSession fetches a token only when
        // none is stored, so after A a sign-in by B would otherwise register B's session with A's
        // token.
        if (info.UserId != User) StoredSecret.Delete(preferences, CACHED_SIWA_ACCESS_TOKEN_KEY); // that is somebody else's
        preferences.SetString(CACHED_SIWA_SESSION_SNUID, info.UserId);
        Step("Enable::Calling SharedAuthenticate");
        var shared = await SharedAuthenticate().ConfigureAwait(true);
        if (!shared.IsSuccessful) return Tell("Shared Authenticate failed.", shared, Fail(ConnectError.NoToken));
        Step("Enable::Calling AuthStratgy Associate");
        var association = await authStrategy.Associate(candidateSession!.Qid).ConfigureAwait(true);
        if (!association.IsSuccessful)
            return Tell(
                "Auth Strategy Associate failed.", association,
                Fail(ConnectError.InternalError, "Association failed. Could not enable SIWA channel.", association.ErrorInfo));
        await FinalizeAuthentication().ConfigureAwait(true);
        // Comes last, so that an exception on the way leaves the channel off; listeners hear
        // Authenticated before Enabled.
        SetEnabled(true);
        return new ConnectResult(Snid);
    }

    /// <summary>
    /// Reports the inner cause to the log and the listeners, while the caller gets the coarser
    /// failure. OnLoginFailure drops the sign-in of this run, so the next try can't pick up its
    /// code again.
    /// </summary>
    private ConnectResult Tell(string what, Result cause, ConnectResult failure)
    {
        RaiseLoginError(preferences.GetInt("siwaError"), $"{what} ErrorInfo:{cause.ErrorInfo}");
        siwaWrapper.OnLoginFailure();
        return failure;
    }

    private async Task<ConnectResult> AuthenticateSilently()
    {
        if (await SharedAuthenticate().ConfigureAwait(true) is { IsSuccessful: false })
        {
            // Any failure counts, even a Qid lookup that went wrong: the next Login then asks the
            // player instead of trying silently.
            SetEnabled(false);
            return Fail(ConnectError.ServiceLoginFailed, SocialAuthSIWAChannel.NotLoggedIn);
        }

        await FinalizeAuthentication().ConfigureAwait(true);
        return new ConnectResult(Snid);
    }

    private async Task<ConnectResult> SharedAuthenticate()
    {
        if (!HasLoggedIntoNativeSIWA()) return Fail(ConnectError.ServiceLoginFailed, SocialAuthSIWAChannel.NotLoggedIn);
        // Without a remembered user the system isn't asked. Whatever is not IS_AUTHORIZED, UNKNOWN
        // included, erases the local traces below.
        var state = User == "" ? SiwaCredentialState.UNKNOWN : (await siwaWrapper.GetCredentialState(User).ConfigureAwait(true)).SuccessValue;
        if (state == SiwaCredentialState.IS_AUTHORIZED) return await CreateSession(User).ConfigureAwait(true);
        SocialAuthLogHelper.LogError("SIWA", $"On Apple's Side - SIWA Access is no longer valid. Disconnecting from SIWA.\nSIWA Credential State:{state}");
        DisconnectFromSIWA();
        return Fail(ConnectError.ServiceLoginFailed, SocialAuthSIWAChannel.NotLoggedIn);
    }

    private async Task<ConnectResult> CreateSession(string user)
    {
        Step("CreateSession");
        if (user == "") return Fail(ConnectError.InternalError, "Cached SNUID for Apple Sign-In not found");
        // A stored token spares the trade, which couldn't be made silently after a restart: the
        // code lives only in this run's sign-in.
        if (string.IsNullOrEmpty(Token) && !await GetAccessTokenFromPBR().ConfigureAwait(true))
            return Fail(ConnectError.InternalError, "PBR returned empty token for SIWA");
        var snuid = new Snuid(user);
        var found = await qidsService.MapSnuidsToQids(Snid, [snuid]).ConfigureAwait(true);
        if (!found.IsSuccessful) return Fail(ConnectError.InternalError, "Map SIWA Qids failed.", found.ErrorInfo);
        if (!found.Mappings!.TryGetValue(snuid, out var mapping)) return Fail(ConnectError.Unknown, "No Qid mapping found for " + user);
        candidateSession = new ServiceSession(null, mapping.Qid, Snid, snuid);
        // The expiration is read as UTC ticks. DateTime throws outside its range, so the value is
        // clamped: the -1 that GetAccessTokenFromPBR stores when the answer names none becomes 0,
        // the earliest date.
        candidateSession.SetToken(Token,
            new DateTime(Math.Clamp(preferences.GetLong(CACHED_SIWA_ACCESS_TOKEN_EXPIRATION_KEY), 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc));
        Step("CreateSession::registering session");
        var registration = await authStrategy.RegisterSession(candidateSession, mapping.IsCreated).ConfigureAwait(true);
        return registration.IsSuccessful ? new ConnectResult(Snid) : Fail(ConnectError.InternalError, "Session registration failed.", registration.ErrorInfo);
    }

    private async Task<bool> GetAccessTokenFromPBR()
    {
        if (siwaWrapper.GetLoginInfo() is not { } info)
        {
            SocialAuthLogHelper.LogError("SIWA", "Unable to Get SIWA Access Token. Can't find Auth code.");
            return false;
        }

        Step("GetAccessTokenFromPBR::Retrieving SIWA accessToken");
        var answer = await SiwaWrapper.TradeCode(servicesCommon.Client!, info.AuthCode).ConfigureAwait(true);
        if (!answer.IsSuccessful)
        {
            Step($"GetTokenFromPBR - Task result Not successful: {answer.Response?.GetHeader("Error-Category") ?? answer.ErrorValue?.ErrorType.ToString()}");
            return false;
        }

        if (OrvaneUtil.GetOrDefault(answer.ResponseValue, "accessToken", null) is not { Length: > 0 } token)
        {
            Step("GetTokenFromPBR - no token in the answer");
            return false;
        }

        // The caller gets only true or false: CreateSession reads the token again through Token,
        // which uses the same key.
        SecretStore.Write(CACHED_SIWA_ACCESS_TOKEN_KEY, token);
        preferences.SetLong(CACHED_SIWA_ACCESS_TOKEN_EXPIRATION_KEY, OrvaneUtil.GetOrDefault(answer.ResponseValue, "expiration", -1));
        return true;
    }

    private Task FinalizeAuthentication()
    {
        // Both are set before the event, so that a listener already finds Session and
        // IsAuthenticated in place. Callers come here only after SharedAuthenticate has succeeded,
        // so the candidate exists.
        session = candidateSession!;
        isAuthenticated = true;
        Authenticated.Tell(this, EventArgs.Empty);
        return authStrategy.FinalizeAuthentication(session.Qid);
    }

    private void SetEnabled(bool isEnabled)
    {
        // Written before the event, so that IsEnabled is true for those who hear it; switching off
        // raises nothing.
        preferences.SetInt(SIWAEnabledKey, isEnabled ? 1 : 0);
        if (isEnabled) Enabled.Tell(this, EventArgs.Empty);
    }
}
