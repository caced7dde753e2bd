namespace Orvane.SocialAuth.Common;

public sealed class SocialAuthCommonPackage : IDisposable
{
    private readonly SocialAuthCommonSettings? settings;
    private readonly LoginMonitor? loginMonitor;
    private bool disposed;

    public SocialAuthCommonPackage(SocialAuthCommonSettings? settings, IEnumerable<ChannelBase> channels, Snid primarySnid)
    {
        if (!Preconditions.NotNull(settings, "settings")) return;
        this.settings = settings;
        loginMonitor = new LoginMonitor(channels, primarySnid, settings);
    }

    public SocialAuthCommonSettings? Settings => Preconditions.False(disposed, "disposed") ? settings : null;
    public LoginMonitor? LoginMonitor => Preconditions.False(disposed, "disposed") ? loginMonitor : null;

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        loginMonitor?.Dispose();
    }
}
