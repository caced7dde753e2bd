namespace Orvane.SocialAuth.Anonymous;

public sealed class SocialAuthAnonymousSettings(string appId, string anonymousSessionIosKeychainLabel, bool shouldSaveSessionInIosKeychain = true)
{
    public string AppId { get; } = appId;

    /// <summary>Where a system has a store that outlives the game, the account stands there under this name.</summary>
    public string AnonymousSessionIosKeychainLabel { get; } = anonymousSessionIosKeychainLabel;

    public bool ShouldSaveSessionAcrossInstalls { get; } = shouldSaveSessionInIosKeychain;

    /// <summary>Stands behind the names under which the account is remembered: a player has another one at each server.</summary>
    public string Place { get; init; } = "";
}
