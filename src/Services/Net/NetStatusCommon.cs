namespace Orvane.Qkit.Net;

public abstract class NetStatusCommon : NetStatusBase
{
    private bool _online;
    private bool _firstCheckPerformed;
    private float _lagTime;
    private bool _checkingRequest;
    private bool _lagging;
    private CancellationTokenSource? _periodicCheck;

    protected NetStatusCommon(NetSettings settings, ThreadDispatcherBase? threadDispatcher)
    {
        Preconditions.NotNull(settings, "settings");
        Settings = settings;
        ThreadDispatcher = threadDispatcher;
    }

    public override event EventHandler? WentOnline;
    public override event EventHandler? WentOffline;
    public override event EventHandler? StatusChanged;
    public override event EventHandler? ConnectionUpdated;
    public override event EventHandler? FirstCheckPerformed;

    protected NetSettings Settings { get; }
    protected ThreadDispatcherBase? ThreadDispatcher { get; }
    protected bool IsDisposed { get; private set; }

    public override bool IsOnline
    {
        get => !IsDisposed && _online;
        set
        {
            if (IsDisposed) return;
            var (was, isFirst) = (_online, !_firstCheckPerformed);
            (_online, _firstCheckPerformed) = (value, true);
            ConnectionUpdated.Tell(this, EventArgs.Empty);
            if (isFirst) FirstCheckPerformed.Tell(this, EventArgs.Empty);
            if (was == value) return;
            (value ? WentOnline : WentOffline).Tell(this, EventArgs.Empty);
            StatusChanged.Tell(this, EventArgs.Empty);
        }
    }

    public override bool IsLagging => !IsDisposed && ((_checkingRequest && TimeUtil.CurrentTime >= _lagTime) || _lagging);

    public override Task<bool> WaitUntilOnline()
    {
        if (IsDisposed || _online) return Task.FromResult(!IsDisposed);
        var end = new TaskCompletionSource<bool>();
        WentOnline += OnWentOnline;
        return end.Task;

        void OnWentOnline(object? sender, EventArgs args)
        {
            WentOnline -= OnWentOnline;
            end.TrySetResult(true);
        }
    }

    public override Task RunWhenOnline(Action<bool> action, TimeSpan timeout)
    {
        if (IsDisposed) return Task.CompletedTask;
        var end = new TaskCompletionSource();
        WaitUntilOnline().CallbackWithTimeout((_, timedOut) =>
        {
            action(!timedOut);
            end.TrySetResult();
        }, timeout, ThreadDispatcher);
        return end.Task;
    }

    public override Task<bool> WaitForFirstCheck()
    {
        if (IsDisposed || _firstCheckPerformed) return Task.FromResult(!IsDisposed);
        var end = new TaskCompletionSource<bool>();
        FirstCheckPerformed += OnFirstCheck;
        return end.Task;

        void OnFirstCheck(object? sender, EventArgs args)
        {
            FirstCheckPerformed -= OnFirstCheck;
            end.TrySetResult(true);
        }
    }

    public override void AfterFirstCheckPerformed(Action<bool> action)
    {
        if (IsDisposed) return;
        if (_firstCheckPerformed) action(IsOnline);
        else WaitForFirstCheck().Callback(_ => action(IsOnline));
    }

    public override void StartPeriodicCheck()
    {
        if (IsDisposed || _periodicCheck != null) return;
        _periodicCheck = new CancellationTokenSource();
        _ = CheckAgainAndAgain(_periodicCheck.Token);
    }

    public override void StopPeriodicCheck()
    {
        _periodicCheck?.Cancel();
        _periodicCheck = null;
    }

    /// <summary>Asks whether the services are there.</summary>
    public abstract Task ActiveCheck();

    /// <summary>One request at a time is watched for being slow.</summary>
    public override void NotifyRequestStarted(TimeSpan timeout)
    {
        if (IsDisposed || _checkingRequest) return;
        _checkingRequest = true;
        _lagTime = TimeUtil.CurrentTime + Settings.LagSignalThresholdFraction * (float)timeout.TotalSeconds;
    }

    public override void NotifyRequestSuccess() => NotifyRequestSuccess(new WebRequestEventArgs(null, null), false);

    public override void NotifyRequestSuccess(WebRequestEventArgs args, bool fromError)
    {
        if (IsDisposed) return;
        var isLocal = !fromError && args.Request is { } request && (request.StaysHere || request.Url?.StartsWith("file://", StringComparison.Ordinal) == true);
        if (!isLocal) IsOnline = true;
        _checkingRequest = false;
        _lagging = TimeUtil.CurrentTime >= _lagTime;
    }

    public override void NotifyRequestError()
    {
        if (IsDisposed) return;
        IsOnline = false;
        _checkingRequest = false;
        _lagging = false;
    }

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed) return;
        IsDisposed = true;
        if (disposing) StopPeriodicCheck();
    }

    private async Task CheckAgainAndAgain(CancellationToken stopped)
    {
        while (!stopped.IsCancellationRequested)
        {
            await ActiveCheck().Ended();
            if (!stopped.IsCancellationRequested) await TaskUtil.Delay(Settings.PeriodicCheckDelayTimeSpan, stopped, ThreadDispatcher).Ended();
        }
    }
}
