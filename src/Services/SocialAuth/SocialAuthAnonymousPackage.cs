using Orvane.Qkit.Services.Auth;
using Orvane.SocialAuth.Common;

namespace Orvane.SocialAuth.Anonymous;

public sealed class SocialAuthAnonymousPackage : IDisposable
{
    private readonly SocialAuthAnonymousSettings? _settings;
    private readonly AnonymousChannel? _channel;
    private bool _disposed;

    public SocialAuthAnonymousPackage(
        SocialAuthAnonymousSettings? settings, AuthPackageBase? auth, PreferencesBase? preferences, AuthStrategyBase? authStrategy)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(settings, "settings");
        checks.NotNull(auth, "auth");
        checks.NotNull(preferences, "preferences");
        checks.NotNull(authStrategy, "authStrategy");
        if (!checks.IsSuccessful) return;
        _settings = settings;
        _channel = new AnonymousChannel(settings!, auth!.Auth!, authStrategy!, preferences!);
    }

    public SocialAuthAnonymousSettings? Settings => Preconditions.False(_disposed, "disposed") ? _settings : null;
    public AnonymousChannel? Channel => Preconditions.False(_disposed, "disposed") ? _channel : null;

    public void Dispose() => _disposed = true;
}
