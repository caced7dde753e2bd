using Orvane.Qkit.Net;

namespace Orvane.SocialAuth.Facebook;

/// <summary>A network of people through which a player can be known, whoever runs it.</summary>
public abstract class FacebookWrapperBase
{
    public abstract bool IsInitialized { get; }
    public abstract bool IsLoggedIn { get; }
    public abstract FacebookAccessToken? CurrentAccessToken { get; }
    public abstract Task Init(string appId);

    /// <summary>Asks the player.</summary>
    public abstract Task<FacebookLoginResult> Login(IEnumerable<string> permissions);

    public abstract void Logout();

    /// <summary>Asks it something about its people, or tells it something for them; null when there is no answer.</summary>
    public abstract Task<JsonMap?> Call(string path, WebMethod method, JsonMap? request = null);
}

public sealed record FacebookAccessToken(string? TokenString, DateTime ExpirationTime, IEnumerable<string> Permissions, string UserId, DateTime? LastRefresh);

public sealed record FacebookLoginResult(
    FacebookAccessToken? AccessToken, string? Error, IReadOnlyDictionary<string, object>? ResultDictionary, string? RawResult, bool Cancelled);

public sealed class SocialAuthFacebookSettings(string fbAppId, IEnumerable<string>? permissions = null)
{
    public string FacebookAppId { get; } = fbAppId;
    public IReadOnlyList<string> FacebookPermissions { get; } = [.. permissions ?? []];

    /// <summary>Stands behind the names under which something is remembered: each server has its own people.</summary>
    public string Place { get; init; } = "";
}
