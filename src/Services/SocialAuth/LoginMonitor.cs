using Orvane.Core.QLogger;

namespace Orvane.SocialAuth.Common;

/// <summary>
/// Looks every few seconds who isn't signed in: first the channel on which everything stands, then those that the player has chosen himself. It
/// never chooses one for him.
/// </summary>
public sealed class LoginMonitor : LoginMonitorBase
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<LoginMonitor>();
    private readonly SocialAuthCommonSettings? _settings;
    private readonly ChannelBase? _primaryChannel;
    private readonly List<ChannelBase> _secondaryChannels = [];
    private CancellationTokenSource? _loopCancellationSource;
    private bool _wasLastLoggedIn;
    private bool _disposed;

    public LoginMonitor(IEnumerable<ChannelBase>? channels, Snid primarySnid, SocialAuthCommonSettings? settings)
    {
        if (!Preconditions.NotNull(channels, "channels") || !Preconditions.NotNull(settings, "settings")) return;
        _settings = settings;
        foreach (var channel in channels!)
            if (channel.Snid == primarySnid) _primaryChannel = channel;
            else _secondaryChannels.Add(channel);
        Preconditions.NotNull(_primaryChannel, "No primary channel detected.");
    }

    public override event EventHandler? AllLoggedIn;
    public override event EventHandler? AttemptedLogin;

    /// <summary>A channel couldn't sign the player in. It comes again with each look that ends so.</summary>
    public event Action<ConnectResult>? AuthenticationFailed;

    public override bool IsAllLoggedIn =>
        IsLive()
            && _primaryChannel is { IsAuthenticated: true }
            && _secondaryChannels.TrueForAll(static channel => channel.IsAuthenticated || !channel.IsEnabled);

    public override ChannelBase? GetPrimaryChannel() => IsLive() ? _primaryChannel : null;

    public override void StartMonitoring()
    {
        if (!IsLive() || _loopCancellationSource != null || _primaryChannel == null) return;
        _loopCancellationSource = new CancellationTokenSource();
        MonitoringLoop(_loopCancellationSource.Token).LogIfAnyErrors(_logger, nameof(MonitoringLoop));
    }

    public override void StopMonitoring()
    {
        if (IsLive()) EndLoop();
    }

    protected override void Dispose(bool disposing)
    {
        if (_disposed) return;
        _disposed = true;
        if (disposing) EndLoop();
    }

    private bool IsLive() => Preconditions.False(_disposed, "disposed");

    private void EndLoop()
    {
        _loopCancellationSource?.Cancel();
        _loopCancellationSource = null;
    }

    private async Task MonitoringLoop(CancellationToken token)
    {
        while (true)
        {
            await Check().Ended(); // whatever went wrong, the next look may find it mended
            AttemptedLogin.Tell(this, EventArgs.Empty);
            if ((await TaskUtil.Delay(_settings!.LoginMonitoringIntervalTimeSpan, token, _settings.ThreadDispatcher).Ended()).IsCanceled) return;
        }
    }

    private async Task Check()
    {
        if (!await ActivateChannel(_primaryChannel!).InPlace()) return;
        _ = _primaryChannel!.Settle(); // nobody has to wait for it
        await Task.WhenAll(_secondaryChannels.Where(static channel => channel.IsEnabled).Select(ActivateChannel).ToArray()).InPlace();
        var isAll = IsAllLoggedIn;
        if (isAll && !_wasLastLoggedIn) AllLoggedIn.Tell(this, EventArgs.Empty);
        _wasLastLoggedIn = isAll;
    }

    private async Task<bool> ActivateChannel(ChannelBase channel)
    {
        if (channel.IsAuthenticated) return true;
        if (!channel.IsEnabled && channel != _primaryChannel) return false;
        var signIn = await (channel.IsEnabled ? channel.Authenticate() : channel.Enable()).InPlace();
        if (!signIn.IsSuccessful) AuthenticationFailed.Tell(signIn);
        return signIn.IsSuccessful;
    }
}
