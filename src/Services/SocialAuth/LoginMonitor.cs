using Orvane.Core.QLogger;

namespace Orvane.SocialAuth.Common;

/// <summary>
/// Looks every few seconds who isn't signed in: first the channel on which everything stands, then those that the player has chosen himself. It
/// never chooses one for him.
/// </summary>
public sealed class LoginMonitor : LoginMonitorBase
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<LoginMonitor>();
    private readonly SocialAuthCommonSettings? settings;
    private readonly ChannelBase? primaryChannel;
    private readonly List<ChannelBase> secondaryChannels = [];
    private CancellationTokenSource? loopCancellationSource;
    private bool wasLastLoggedIn;
    private bool disposed;

    public LoginMonitor(IEnumerable<ChannelBase>? channels, Snid primarySnid, SocialAuthCommonSettings? settings)
    {
        if (!Preconditions.NotNull(channels, "channels") || !Preconditions.NotNull(settings, "settings")) return;
        this.settings = settings;
        foreach (var channel in channels!)
            if (channel.Snid == primarySnid) primaryChannel = channel;
            else secondaryChannels.Add(channel);
        Preconditions.NotNull(primaryChannel, "No primary channel detected.");
    }

    public override event EventHandler? AllLoggedIn;
    public override event EventHandler? AttemptedLogin;

    /// <summary>A channel that the player has chosen couldn't sign him in.</summary>
    public event Action<ConnectResult>? AuthenticationFailed;

    public override bool IsAllLoggedIn =>
        IsLive() && primaryChannel is { IsAuthenticated: true } && secondaryChannels.TrueForAll(static channel => channel.IsAuthenticated || !channel.IsEnabled);

    public override ChannelBase? GetPrimaryChannel() => IsLive() ? primaryChannel : null;

    public override void StartMonitoring()
    {
        if (!IsLive() || loopCancellationSource != null || primaryChannel == null) return;
        loopCancellationSource = new CancellationTokenSource();
        MonitoringLoop(loopCancellationSource.Token).LogIfAnyErrors(_logger, nameof(MonitoringLoop));
    }

    public override void StopMonitoring()
    {
        if (IsLive()) EndLoop();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposed) return;
        disposed = true;
        if (disposing) EndLoop();
    }

    private bool IsLive() => Preconditions.False(disposed, "disposed");

    private void EndLoop()
    {
        loopCancellationSource?.Cancel();
        loopCancellationSource = null;
    }

    private async Task MonitoringLoop(CancellationToken token)
    {
        while (true)
        {
            await Check().Ended(); // whatever went wrong, the next look may find it mended
            AttemptedLogin?.Invoke(this, EventArgs.Empty);
            if ((await TaskUtil.Delay(settings!.LoginMonitoringIntervalTimeSpan, token, settings.ThreadDispatcher).Ended()).IsCanceled) return;
        }
    }

    private async Task Check()
    {
        if (!await ActivateChannel(primaryChannel!).InPlace()) return;
        _ = primaryChannel!.Settle(); // nobody has to wait for it
        await Task.WhenAll(secondaryChannels.Where(static channel => channel.IsEnabled).Select(ActivateChannel).ToArray()).InPlace();
        var isAll = IsAllLoggedIn;
        if (isAll && !wasLastLoggedIn) AllLoggedIn?.Invoke(this, EventArgs.Empty);
        wasLastLoggedIn = isAll;
    }

    private async Task<bool> ActivateChannel(ChannelBase channel)
    {
        if (channel.IsAuthenticated) return true;
        if (!channel.IsEnabled) return channel == primaryChannel && (await channel.Enable().InPlace()).IsSuccessful;
        var signIn = await channel.Authenticate().InPlace();
        if (!signIn.IsSuccessful) AuthenticationFailed?.Invoke(signIn);
        return signIn.IsSuccessful;
    }
}
