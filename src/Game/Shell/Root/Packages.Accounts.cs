using Orvane.Core.Util;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Anonymous;
using Orvane.SocialAuth.Common;

public static partial class Packages
{
    private const Snid primarySnid = Snid.Anonymous;

    public static AuthPackage? AuthPackage { get; private set; }
    public static LoginAuthStrategy? AuthStrategy { get; private set; }

    /// <summary>The account that everybody has without being asked.</summary>
    public static SocialAuthAnonymousPackage? SocialAuthAnonymous { get; private set; }

    public static SocialAuthCommonPackage? SocialAuthCommon { get; private set; }

    private static void SocialAuthInit()
    {
        AuthPackage = new AuthPackage(ServicesCommon);
        var settings = new SocialAuthCommonSettings.Builder { ThreadDispatcher = MainThreadDispatcher }.Build();
        var client = ServicesCommon!.Client!;
        AuthStrategy = new LoginAuthStrategy(settings, primarySnid, LoginStyle.BlobTied, AuthPackage.PlayerId!, AuthPackage.Identities!, client);
        SocialAuthAnonymous = new SocialAuthAnonymousPackage(
            new SocialAuthAnonymousSettings(OrvaneConstants.AppId, nameof(SocialAuthAnonymous)) { Place = NameOfServer() }, AuthPackage, Preferences, AuthStrategy);
        var anonymous = SocialAuthAnonymous.Channel!;
        client.RenewSession = () => anonymous.Authenticate().Callback(static ended => ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true });
        ChannelBase[] channels = [anonymous];
        foreach (var channel in channels) channel.Authenticated += OnAuthenticated;
        SocialAuthCommon = new SocialAuthCommonPackage(settings, channels, primarySnid);
    }

    /// <summary>Fits into the name of a file; empty for the game's own publisher.</summary>
    private static string NameOfServer() => OrvaneServicesUrls.Server is { } url && new Uri(url) is var address ? $"-{address.Host.Replace(':', '.')}-{address.Port}" : "";

    private static void OnAuthenticated(object? sender, EventArgs args)
    {
        if (sender is ChannelBase { Session: { } session }) JXEngineNotifications.RaiseAuthenticate(session);
    }
}
