using MarzelMatch.SocialAuth;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Anonymous;
using Orvane.SocialAuth.Common;
using Orvane.SocialAuth.Facebook;

public abstract partial class Packages
{
    /// <summary>
    /// A switch for makers, beside the saved game: "progressive" ties a name to the player step by step and remembers whose game lies here; anything else
    /// lets the publisher join the accounts in one call.
    /// </summary>
    public const string AuthStrategyPreference = "auth_strategy";

    private const Snid primarySnid = Snid.Anonymous;

    private static List<ServiceSession> _signedIn = [];
    private static bool _isHeard;
    private static string _lastRefusal = "";

    /// <summary>There has been an attempt to sign in, with whatever result.</summary>
    public static bool HasAttemptedLogin { get; private set; }

    public static AuthPackage? AuthPackage { get; private set; }
    public static AuthStrategyBase? AuthStrategy { get; private set; }

    /// <summary>The account that everybody has without being asked.</summary>
    public static SocialAuthAnonymousPackage? SocialAuthAnonymous { get; private set; }

    /// <summary>The circle of players who know each other by name.</summary>
    public static SocialAuthFbPackage? SocialAuthFacebook { get; private set; }

    /// <summary>Whom the system knows. Nobody is signed in by it unasked.</summary>
    public static SocialAuthSIWAPackage? SocialAuthSIWA =>
        field ??= AuthStrategy == null ? null : new SocialAuthSIWAPackage(ServicesCommon!, AuthStrategy, AuthPackage!, Preferences!);

    public static SocialAuthCommonPackage? SocialAuthCommon { get; private set; }

    private static void SocialAuthInit()
    {
        AuthPackage = new AuthPackage(ServicesCommon);
        var settings = new SocialAuthCommonSettings.Builder
        {
            ThreadDispatcher = MainThreadDispatcher,
            TrackAdapter = Track?.BatchedService is { } counts ? new SocialAuthTrackAdapter(counts) : null,
        }.Build();
        var client = ServicesCommon!.Client!;
        AuthStrategy = Preferences!.GetString(AuthStrategyPreference) == "progressive"
            ? new ProgressiveAuthStrategy(
                settings,
                primarySnid,
                MainThreadDispatcher!.Script.Object.Add<SavedGameBroker>(static broker => broker.Place = NameOfServer()),
                AuthPackage.PlayerId!,
                AuthPackage.Identities!, client)
            : new LoginAuthStrategy(
                settings, primarySnid, LoginStyle.BlobTied, AuthPackage.PlayerId!, AuthPackage.Identities!,
                client)
            { Preferences = Preferences, Place = NameOfServer() };
        SocialAuthAnonymous = new SocialAuthAnonymousPackage(
            new SocialAuthAnonymousSettings(OrvaneConstants.AppId, nameof(SocialAuthAnonymous)) { Place = NameOfServer() },
            AuthPackage, Preferences, AuthStrategy);
        var anonymous = SocialAuthAnonymous.Channel!;
        client.RenewSession = async () => await anonymous.Authenticate().Ended() is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
        var circle = new SocialAuthFacebookSettings(OrvaneConstants.AppId) { Place = NameOfServer() };
        SocialAuthFacebook = new SocialAuthFbPackage(
            circle, new FacebookWrapper(client, circle.Place), ServicesCommon, AuthStrategy, AuthPackage, Preferences!);
        SocialAuthLogHelper.BreadCrumbLimit = 200;
        ChannelBase[] channels = [anonymous, SocialAuthFacebook.Channel];
        foreach (var channel in channels) channel.Authenticated += OnAuthenticated;
        SocialAuthCommon = new SocialAuthCommonPackage(settings, channels, primarySnid);
        SocialAuthCommon.LoginMonitor!.AttemptedLogin += OnAttemptedLogin;
        SocialAuthCommon.LoginMonitor.AuthenticationFailed += OnAuthenticationFailed;
        SocialAuthCommon.LoginMonitor.StartMonitoring(); // while the game is still being put together
    }

    /// <summary>Those who want to know who plays are there now: they hear of it, also when he has signed in before.</summary>
    public static void TellWhoPlays()
    {
        _isHeard = true;
        foreach (var session in _signedIn) JXEngineNotifications.RaiseAuthenticate(session);
        _signedIn.Clear();
    }

    /// <summary>Fits into the name of a file; empty for the game's own publisher.</summary>
    internal static string NameOfServer() =>
        OrvaneServicesUrls.Server is { } url && new Uri(url) is var address ? $"-{address.Host.Replace(':', '.')}-{address.Port}" : "";

    private static string NameOfPublisher => OrvaneServicesUrls.Server ?? "The game's own publisher";

    private static void OnAttemptedLogin(object? sender, EventArgs args)
    {
        SocialAuthCommon!.LoginMonitor!.AttemptedLogin -= OnAttemptedLogin;
        HasAttemptedLogin = true;
    }

    /// <summary>Whoever isn't signed in to the circle is no failure. Without an account of his own, nothing works that needs the publisher.</summary>
    private static void OnAuthenticationFailed(ConnectResult result)
    {
        if (result.Snid == primarySnid) TellRefusal(result);
        if (result.Snid != Snid.Facebook || result.ErrorInfo?.Message is not { } message || message == SocialAuthFacebookChannel.NotLoggedIn) return;
        var error = result.ErrorValue.ToString();
        JXDebugLog.SplunkLog(
            "FB ActivateChannel Fail", "", "", JXDebugLog.LogLevel.DEBUG, new Dictionary<string, string> { ["ConnectError"] = error, ["ErrorMsg"] = message });
        StatManager.TrackCount("FB", "Authenticate", "Fail", error, 1);
    }

    /// <summary>Once for each reason, though it is tried every few seconds. That nobody answers at all is told elsewhere.</summary>
    private static void TellRefusal(ConnectResult result)
    {
        var reasons = new List<string>();
        for (ErrorInfo? error = result.ErrorInfo; error != null; error = error.InnerError)
        {
            if (!string.IsNullOrEmpty(error.Message)) reasons.Add(error.Message); // not all of it: what was asked has the password
            if (error.Error is not WebErrorInfo<TransportError> { Response: { } response } call) continue;
            reasons.Add(
                call.ErrorType == TransportError.CouldNotDeserializeResponse
                    ? "Something else answers at that address."
                    : $"The answer was {response.Status}.");
        }

        var refusal = reasons.Count == 0 ? result.ErrorValue.ToString() : string.Join(" ", reasons.Distinct());
        if (!IsOnline || refusal == _lastRefusal) return;
        _lastRefusal = refusal;
        StageLog.Warning($"{NameOfPublisher} doesn't sign this computer in, and is asked again every few seconds: {refusal}");
    }

    private static void OnAuthenticated(object? sender, EventArgs args)
    {
        if (sender is not ChannelBase { Session: { } session }) return;
        JXCrashReportingManager.SetUsername($"{session.PlayerId}");
        if (_isHeard) JXEngineNotifications.RaiseAuthenticate(session);
        else _signedIn.Add(session);
    }
}
