using Orvane.Qkit.Services.Auth;
using Orvane.SocialAuth.Common;

namespace Orvane.SocialAuth.Anonymous;

public sealed class SocialAuthAnonymousPackage : IDisposable
{
    private readonly SocialAuthAnonymousSettings? settings;
    private readonly AnonymousChannel? channel;
    private bool disposed;

    public SocialAuthAnonymousPackage(SocialAuthAnonymousSettings? settings, AuthPackageBase? auth, PreferencesBase? preferences, AuthStrategyBase? authStrategy)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(settings, "settings");
        checks.NotNull(auth, "auth");
        checks.NotNull(preferences, "preferences");
        checks.NotNull(authStrategy, "authStrategy");
        if (!checks.IsSuccessful) return;
        this.settings = settings;
        channel = new AnonymousChannel(settings!, auth!.Auth!, authStrategy!, preferences!);
    }

    public SocialAuthAnonymousSettings? Settings => Preconditions.False(disposed, "disposed") ? settings : null;
    public AnonymousChannel? Channel => Preconditions.False(disposed, "disposed") ? channel : null;

    public void Dispose() => disposed = true;
}
