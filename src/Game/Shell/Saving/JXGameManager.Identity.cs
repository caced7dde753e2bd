using Orvane.Qkit.Services.Common;

public partial class JXGameManager
{
    /// <summary>0 while nobody is signed in.</summary>
    public static long PlayerID => GetPlayerId()?.Value ?? 0;

    /// <summary>The player whose game this is; null while nobody is signed in.</summary>
    public static ServiceSession? GetPrimarySession() => Packages.ServicesCommon?.Client?.Session;

    public static Pid? GetPlayerId() => GetPrimarySession() is { HasPlayerId: true } session ? session.PlayerId : null;

    public static Pid GetPlayerIdOrDefault() => GetPlayerId() ?? default;
}
