/*
 * Signs a player in through Facebook on top of the shared channel base. LoginToSN runs the login
 * and, unless that failed or was cancelled, goes on to SharedAuthenticate, which takes the token
 * the wrapper holds, caches it and creates the session. Both await InitFacebook first, so neither
 * depends on the other having run. Expected failures travel back as a ConnectResult, and
 * OnLoginFailed logs them with the collected steps. SocialAuthFbPackage builds the channel on the
 * same settings and wrapper that it exposes.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;
using Orvane.SocialAuth.Facebook;

namespace MarzelMatch.SocialAuth;

public sealed class SocialAuthFacebookChannel(
    SocialAuthFacebookSettings settings, FacebookWrapperBase fb, ServicesCommonPackageBase servicesCommon, AuthStrategyBase authStrategy,
    QidsServiceBase qidsService, PreferencesBase preferences)
    : SocialAuthChannelBase(servicesCommon, authStrategy, qidsService, preferences)
{
    /// <summary>The ordinary answer for a player who isn't signed in there.</summary>
    public const string NotLoggedIn = "Facebook is either not logged into, or is unreachable.";

    public const string FacebookEnabledKey = "Orvane_SocialAuth_Facebook_FbEnabled";

    public override Snid Snid => Snid.Facebook;
    protected override string ChannelPrefix => $"fb_{settings.Place}";
    protected override string LogGroup => "FacebookLoginError";
    protected override string ChannelEnabledKey => FacebookEnabledKey + settings.Place;
    protected override int RetryCountOnServiceFailure => JXQRuntime.GetOrDefault("fb_silent_login_retry_count", 0);

    protected override async Task<ConnectResult> LoginToSN()
    {
        SocialAuthLogHelper.EnqueueBreadcrumb("fb_::LoginToSN");
        await InitFacebook().InPlace();
        var login = await fb.Login(settings.FacebookPermissions).InPlace();
        // An error wins over a cancellation when both are set; null means neither, and only then
        // is the token looked at.
        var failure = login.Error != null ? new ConnectResult(ConnectError.ServiceLoginFailed, Snid, login.Error)
            : login.Cancelled ? new ConnectResult(ConnectError.Cancelled, Snid, "Login sequence canceled")
            : null;
        if (failure == null) return await SharedAuthenticate().InPlace();
        SocialAuthLogHelper.LogError(LogGroup, failure.ErrorInfo!.ToString());
        return failure;
    }

    protected override Task<ConnectResult> SharedAuthenticate() => TaskUtil.RunExclusively(async () =>
    {
        await InitFacebook().InPlace();
        SocialAuthLogHelper.EnqueueBreadcrumb("fb_::SharedAuthenticate");
        if (!fb.IsLoggedIn) return new ConnectResult(ConnectError.ServiceLoginFailed, Snid, NotLoggedIn);
        // One pattern covers a missing access token, a null string and an empty one, so all three
        // end as NoToken.
        if (fb.CurrentAccessToken is not { TokenString: { Length: > 0 } token } access)
            return new ConnectResult(ConnectError.NoToken, Snid, "Token provided by Facebook is empty.");
        Cache(token, access.ExpirationTime.Ticks, access.UserId);
        return await CreateSession(new Snuid(access.UserId)).InPlace();
    }, nameof(SocialAuthFacebookChannel));

    protected override ServiceSession CreateCandidateSession(Qid qid, Snuid snuid)
    {
        var session = new ServiceSession(null, qid, Snid, snuid);
        // The token is read from the wrapper, not from the cache, so one must be there by now.
        // SharedAuthenticate checks that before it calls CreateSession.
        session.SetToken(fb.CurrentAccessToken!.TokenString, fb.CurrentAccessToken.ExpirationTime);
        return session;
    }

    protected override void LogOutFromSN() => fb.Logout();

    protected override void OnLoginFailed(ConnectResult connectResult)
    {
        // Being signed out is recognised by its exact text, so SharedAuthenticate and this check
        // must use the same constant. The early return also leaves the queue uncleared: the steps
        // collected so far stay ahead of those of the next attempt.
        if (connectResult.ErrorInfo?.Message == NotLoggedIn) return;
        SocialAuthLogHelper.EnqueueBreadcrumb($"Facebook Init/Login failed. ErrorCode: -1 and ErrorInfo: {connectResult.ErrorInfo}");
        connectResult.ResetErrorCheck();
        SocialAuthLogHelper.LogBreadcrumbQueue(nameof(SocialAuthFacebookChannel), LogGroup, nameof(OnLoginFailed));
        SocialAuthLogHelper.ClearBreadcrumbQueue();
    }

    private Task InitFacebook() => fb.IsInitialized ? Task.CompletedTask : fb.Init(settings.FacebookAppId);
}

public sealed class SocialAuthFbPackage(
    SocialAuthFacebookSettings settings, FacebookWrapperBase fb, ServicesCommonPackageBase servicesCommon, AuthStrategyBase authStrategy,
    AuthPackageBase authPackage, PreferencesBase preferences)
{
    public SocialAuthFacebookSettings Settings { get; } = settings;
    public FacebookWrapperBase Network { get; } = fb;
    /// <summary>
    /// Qids is read once, while the package is constructed, so authPackage must have filled it by
    /// then.
    /// </summary>
    public SocialAuthFacebookChannel Channel { get; } = new(settings, fb, servicesCommon, authStrategy, authPackage.Qids!, preferences);
}
