namespace Orvane.SocialAuth.Common;

/// <summary>
/// Looks every few seconds who isn't signed in: first the channel on which everything stands, then those that the player has chosen himself. It
/// never chooses one for him.
/// </summary>
public sealed class LoginMonitor : LoginMonitorBase
{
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
        MonitoringLoop(loopCancellationSource.Token);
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

    private void MonitoringLoop(CancellationToken token) => Check().Callback(_ =>
    {
        AttemptedLogin?.Invoke(this, EventArgs.Empty);
        TaskUtil.Delay(settings!.LoginMonitoringIntervalTimeSpan, token, settings.ThreadDispatcher).Callback(wait =>
        {
            if (!wait.IsCanceled) MonitoringLoop(token);
        });
    });

    private Task<bool> Check() => ActivateChannel(primaryChannel!).CallbackOrForwardErrors(primary =>
    {
        if (!primary.Result) return Task.FromResult(false);
        primaryChannel!.Settle();
        return Task.WhenAll(secondaryChannels.Where(static channel => channel.IsEnabled).Select(ActivateChannel).ToArray()).CallbackOrForwardErrors(_ =>
        {
            var isAll = IsAllLoggedIn;
            if (isAll && !wasLastLoggedIn) AllLoggedIn?.Invoke(this, EventArgs.Empty);
            return wasLastLoggedIn = isAll;
        });
    });

    private Task<bool> ActivateChannel(ChannelBase channel)
    {
        if (channel.IsAuthenticated) return Task.FromResult(true);
        if (channel.IsEnabled)
            return channel.Authenticate().CallbackOrForwardErrors(ended =>
            {
                if (!ended.Result.IsSuccessful) AuthenticationFailed?.Invoke(ended.Result);
                return ended.Result.IsSuccessful;
            });
        return channel == primaryChannel ? channel.Enable().CallbackOrForwardErrors(static ended => ended.Result.IsSuccessful) : Task.FromResult(false);
    }
}
