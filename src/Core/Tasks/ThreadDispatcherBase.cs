using Orvane.Core.Util;

namespace Orvane.Core.Tasks;

/// <summary>Runs what it is handed on a thread of its choice.</summary>
public abstract class ThreadDispatcherBase : Disposable
{
    public bool IsDisposed { get; protected set; }

    /// <summary>Whether <see cref="Invoke"/> would run an action at once, inside the call.</summary>
    public virtual bool IsOnThread => false;

    public abstract void Invoke(Action action);

    public virtual ITimer StartTimer(TimeSpan delay, Action action) => new DispatcherTimer(this, delay, action);

    public virtual IHeartBeat GenerateHeartBeat() => new ManualHeartBeat();

    protected override void Dispose(bool disposing) => IsDisposed = true;

    /// <summary>Waits on the wall clock, then hands its action to the dispatcher.</summary>
    private sealed class DispatcherTimer : ITimer
    {
        private readonly ThreadDispatcherBase _dispatcher;
        private readonly Action _action;
        private readonly System.Threading.ITimer _timer;
        private int _round;

        public DispatcherTimer(ThreadDispatcherBase dispatcher, TimeSpan delay, Action action)
        {
            _dispatcher = dispatcher;
            _action = action;
            _timer = WallClock.Provider.CreateTimer(_ => End(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
            RestartWithTime(delay);
        }

        public void Cancel()
        {
            Interlocked.Increment(ref _round);
            _timer.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        }

        public void RestartWithTime(TimeSpan delay)
        {
            Interlocked.Increment(ref _round);
            _timer.Change(delay > TimeSpan.Zero ? delay : TimeSpan.Zero, Timeout.InfiniteTimeSpan);
        }

        private void End()
        {
            // A cancel between the end of the wait and the dispatcher's turn still counts.
            var round = Volatile.Read(ref _round);
            _dispatcher.Invoke(() =>
            {
                if (round == Volatile.Read(ref _round)) _action();
            });
        }
    }
}

/// <summary>Runs everything at once, on the calling thread.</summary>
public sealed class ImmediateDispatcher : ThreadDispatcherBase
{
    public override bool IsOnThread => true;

    public override void Invoke(Action action) => action();
}
