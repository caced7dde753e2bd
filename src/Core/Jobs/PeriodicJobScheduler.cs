using Orvane.Core.Util;

namespace Orvane.Core.Tasks;

public enum PeriodicJobSchedulerState
{
    Stopped = 0,
    Running = 1,
}

public sealed class PeriodicJobSchedulerSettings
{
    private PeriodicJobSchedulerSettings(TimeSpan interval) => Interval = interval;

    public TimeSpan Interval { get; }

    public sealed class Builder
    {
        public TimeSpan Interval { get; set; }

        public PeriodicJobSchedulerSettings Build() => new(Interval);
    }
}

public sealed class PeriodicJobSchedulerUpdateEventArgs : EventArgs;

/// <summary>Raises <see cref="OnUpdate"/> at the first heartbeat after each interval.</summary>
public sealed class PeriodicJobScheduler(IHeartBeat heartBeat, PeriodicJobSchedulerSettings settings) : IDisposable
{
    private DateTime _lastRun;
    private bool _isDisposed;
    private bool _isUpdating;

    public event EventHandler<PeriodicJobSchedulerUpdateEventArgs>? OnUpdate;

    public PeriodicJobSchedulerState State { get; private set; }

    /// <summary>Without a delay the next heartbeat brings the first update. False when it runs already.</summary>
    public bool Start(TimeSpan? initialDelay = null)
    {
        if (!Preconditions.False(_isDisposed, "disposed") || State != PeriodicJobSchedulerState.Stopped) return false;
        _lastRun = TimeUtil.CurrentDateTime - settings.Interval + (initialDelay ?? TimeSpan.Zero);
        heartBeat.HeartBeat += Update;
        State = PeriodicJobSchedulerState.Running;
        return true;
    }

    public bool Stop()
    {
        if (State != PeriodicJobSchedulerState.Running) return false;
        heartBeat.HeartBeat -= Update;
        State = PeriodicJobSchedulerState.Stopped;
        return true;
    }

    public void Dispose()
    {
        Stop();
        _isDisposed = true;
    }

    private void Update()
    {
        var now = TimeUtil.CurrentDateTime;
        if (_isUpdating || (now - _lastRun).Duration() < settings.Interval) return;
        _lastRun = now;
        _isUpdating = true;
        try
        {
            OnUpdate.Tell(this, new PeriodicJobSchedulerUpdateEventArgs());
        }
        finally
        {
            _isUpdating = false;
        }
    }
}
