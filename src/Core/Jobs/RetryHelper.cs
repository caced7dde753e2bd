using Orvane.Core.QLogger;

namespace Orvane.Core.Tasks;

/// <summary>
/// Repeats an attempt that may fail, with growing pauses: after a task that faulted and after an unsuccessful
/// <see cref="Result"/>, but not after a cancelled task.
/// </summary>
public sealed class RetryHelper<T>
{
    private readonly object _gate = new();
    private readonly Func<Task<T>> _attempt;
    private readonly int _maxRetries;
    private readonly double _multiplier;
    private readonly TimeSpan _maxDelay;
    private readonly LoggerBase _logger;
    private readonly ThreadDispatcherBase? _dispatcher;
    private readonly Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task> _delayFunc;
    private readonly TaskCompletionSource<T> _outcome = new();
    private TimeSpan _delay;
    private CancellationTokenSource? _pause;
    private int _retries;
    private bool _isStopped;

    public RetryHelper(
        Func<Task<T>> attempt, int maxRetries, TimeSpan initialDelay, double multiplier, TimeSpan maxDelay,
        LoggerBase? logger = null, ThreadDispatcherBase? dispatcher = null,
        Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayFunc = null)
    {
        if (maxRetries < 0) throw new ArgumentException("For infinite retries, set maxRetries to int.MaxValue", nameof(maxRetries));
        ArgumentOutOfRangeException.ThrowIfLessThan(initialDelay, TimeSpan.Zero);
        ArgumentOutOfRangeException.ThrowIfLessThan(multiplier, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(maxDelay, TimeSpan.Zero);
        _attempt = attempt;
        _maxRetries = maxRetries;
        _delay = initialDelay;
        _multiplier = multiplier;
        _maxDelay = maxDelay;
        _logger = logger ?? LoggerFactory.Instance.ForType<RetryHelper<T>>();
        _dispatcher = dispatcher;
        _delayFunc = delayFunc ?? TaskUtil.Delay;
    }

    /// <summary>Makes the first attempt at once. The task ends as the last attempt's task does.</summary>
    public Task<T> RunTask()
    {
        Attempt();
        return _outcome.Task;
    }

    /// <summary>The attempt that is running, or the next one when none is, is the last.</summary>
    public void Stop()
    {
        lock (_gate) _isStopped = true;
    }

    /// <summary>Cuts the pause short; without one nothing happens.</summary>
    public void ForceRetryNow()
    {
        CancellationTokenSource? pause;
        lock (_gate) pause = _pause;
        pause?.Cancel();
    }

    private void Attempt()
    {
        Task<T> task;
        try
        {
            task = _attempt();
        }
        catch (Exception error)
        {
            task = Task.FromException<T>(error);
        }
        task.Callback(ended =>
        {
            if (MustRetry(ended)) Pause();
            else QTaskExtensions.Forward(ended, _outcome);
        });
    }

    private bool MustRetry(Task<T> ended)
    {
        var hasFailed = ended.IsFaulted || (ended.IsCompletedSuccessfully && ended.Result is Result { IsSuccessful: false });
        lock (_gate)
        {
            if (!hasFailed || _isStopped || _retries >= _maxRetries) return false;
            if (_maxRetries != int.MaxValue) _retries++;
        }
        _logger.Log(LogLevel.Debug, "An attempt failed and will be repeated", ended.Exception?.InnerException);
        return true;
    }

    private void Pause()
    {
        var pause = new CancellationTokenSource();
        TimeSpan delay;
        lock (_gate)
        {
            _pause = pause;
            delay = _delay < _maxDelay ? _delay : _maxDelay;
            _delay = delay * _multiplier;
        }
        _delayFunc(delay, pause.Token, _dispatcher).Callback(_ =>
        {
            lock (_gate) _pause = null;
            Attempt();
        });
    }
}
