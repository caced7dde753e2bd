namespace Orvane.SocialAuth.Common;

public sealed class SocialAuthCommonPackage : IDisposable
{
    private readonly SocialAuthCommonSettings? _settings;
    private readonly LoginMonitor? _loginMonitor;
    private bool _disposed;

    public SocialAuthCommonPackage(SocialAuthCommonSettings? settings, IEnumerable<ChannelBase> channels, Snid primarySnid)
    {
        if (!Preconditions.NotNull(settings, "settings")) return;
        _settings = settings;
        _loginMonitor = new LoginMonitor(channels, primarySnid, settings);
    }

    public SocialAuthCommonSettings? Settings => Preconditions.False(_disposed, "disposed") ? _settings : null;
    public LoginMonitor? LoginMonitor => Preconditions.False(_disposed, "disposed") ? _loginMonitor : null;

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        _loginMonitor?.Dispose();
    }
}
