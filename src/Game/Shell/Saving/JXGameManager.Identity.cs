using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;

/// <summary>Whose game this is.</summary>
public partial class JXGameManager
{
    private const string LastPlayer = "LastPlayer";

    /// <summary>What the link that has opened the game says about where it stood; empty without one.</summary>
    public static IReadOnlyDictionary<string, string> InitParams { get; set; } = new Dictionary<string, string>();

    /// <summary>0 while nobody is signed in.</summary>
    public static long PlayerID => GetPlayerId()?.Value ?? 0;

    public static ChannelBase? GetPrimaryChannel() => Packages.SocialAuthCommon?.LoginMonitor?.GetPrimaryChannel();

    /// <summary>Null while nobody is signed in.</summary>
    public static ServiceSession? GetPrimarySession() => GetPrimaryChannel()?.Session;

    public static Pid? GetPlayerId() => GetPrimarySession() is { HasPlayerId: true } session ? session.PlayerId : null;

    /// <summary>
    /// For lists in which the player finds himself. With a server that takes its time nobody is signed in yet, and whoever played here last plays now.
    /// </summary>
    public static string? OwnId
    {
        get
        {
            if (GetPlayerId()?.ToString() is not { } own) return Preferences.GetString(LastPlayer) is { Length: > 0 } last ? last : null;
            if (Preferences.GetString(LastPlayer) != own) Preferences.Set(LastPlayer, own);
            return own;
        }
    }

    public static Pid GetPlayerIdOrDefault() => GetPlayerId() ?? default;

    /// <summary>Null for a network through which nobody can sign in.</summary>
    public static ChannelBase? GetChannel(Snid snid) => snid switch
    {
        Snid.Anonymous => Packages.SocialAuthAnonymous?.Channel,
        Snid.Facebook => Packages.SocialAuthFacebook?.Channel,
        Snid.SignInWithApple => Packages.SocialAuthSIWA?.Channel,
        _ => null,
    };

    public static ServiceSession? GetSession(Snid snid) => GetChannel(snid)?.Session;
}
