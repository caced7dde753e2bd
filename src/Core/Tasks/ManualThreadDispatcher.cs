namespace Orvane.Core.Tasks;

/// <summary>
/// Keeps what other threads hand it until its owner calls <see cref="ProcessQueue"/>. On request, actions from the thread
/// that made it run at once.
/// </summary>
public sealed class ManualThreadDispatcher(bool invokeOnThisThread) : ThreadDispatcherBase
{
    private readonly Thread? _thread = invokeOnThisThread ? Thread.CurrentThread : null;
    private readonly Queue<Action> _queue = new();
    private volatile int _queued;

    public override bool IsOnThread => !IsDisposed && Thread.CurrentThread == _thread;

    public bool HasQueuedActions => _queued > 0;

    public override void Invoke(Action action)
    {
        if (IsDisposed) return;
        if (IsOnThread)
        {
            action();
            return;
        }
        lock (_queue)
        {
            _queue.Enqueue(action);
            _queued = _queue.Count;
        }
    }

    /// <summary>Runs the queued actions in their order, also those that arrive meanwhile.</summary>
    public void ProcessQueue()
    {
        while (_queued > 0 && !IsDisposed)
        {
            Action action;
            lock (_queue)
            {
                if (!_queue.TryDequeue(out action!)) return;
                _queued = _queue.Count;
            }
            action();
        }
    }
}
