namespace Orvane.SocialAuth.Anonymous;

public sealed class SocialAuthAnonymousSettings(string appId, string anonymousSessionIosKeychainLabel, bool shouldSaveSessionInIosKeychain = true)
{
    public string AppId { get; } = appId;

    /// <summary>Where a system has a store that outlives the game, the account stands there under this name.</summary>
    public string AnonymousSessionIosKeychainLabel { get; } = anonymousSessionIosKeychainLabel;

    public bool ShouldSaveSessionAcrossInstalls { get; } = shouldSaveSessionInIosKeychain;
}
