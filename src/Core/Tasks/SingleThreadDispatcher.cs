/*
 * Invoke queues an action, and the one that finds the dispatcher idle starts Run on a pool thread,
 * which drains the queue and then ends. The flag _isBusy, guarded by the lock on _queue, keeps a
 * second Run from starting, so queued actions never overlap, though later runs may use other
 * threads.
 */
namespace Orvane.Core.Tasks;

/// <summary>Runs actions one after another on pool threads. What doesn't fit into its queue is dropped silently.</summary>
public sealed class SingleThreadDispatcher(int maxQueueSize) : ThreadDispatcherBase
{
    private readonly Queue<Action> _queue = new();
    /// <summary>
    /// Set only while an action runs. Pool threads go on to other work, so one left here would be
    /// mistaken for the dispatcher's.
    /// </summary>
    private Thread? _running;
    private bool _isBusy;

    public override bool IsOnThread => !IsDisposed && Thread.CurrentThread == Volatile.Read(ref _running);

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
            // The running action has left the queue and doesn't count: with a size of 1, one runs
            // and one waits.
            if (_queue.Count >= maxQueueSize) return;
            _queue.Enqueue(action);
            if (_isBusy) return;
            _isBusy = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(static dispatcher => dispatcher.Run(), this, preferLocal: false);
    }

    /// <summary>Blocks until the queue is empty and its last action has ended.</summary>
    public void WaitToFinish()
    {
        if (IsOnThread) return; // an action can't wait for itself
        lock (_queue)
        {
            while (_isBusy) Monitor.Wait(_queue);
        }
    }

    protected override void Dispose(bool disposing)
    {
        // The wait comes before IsDisposed is set, because IsOnThread is false afterwards and an
        // action disposing its own dispatcher would wait for itself.
        if (disposing && !IsDisposed) WaitToFinish();
        base.Dispose(disposing);
    }

    private void Run()
    {
        while (true)
        {
            Action action;
            lock (_queue)
            {
                if (!_queue.TryDequeue(out action!))
                {
                    // Cleared under the same lock that found the queue empty; otherwise an action
                    // queued in between would find the dispatcher busy and stay unrun.
                    _isBusy = false;
                    Monitor.PulseAll(_queue);
                    return;
                }
            }
            Volatile.Write(ref _running, Thread.CurrentThread);
            try
            {
                action();
            }
            catch (Exception error)
            {
                Debug.LogException(error);
            }
            finally
            {
                Volatile.Write(ref _running, null);
            }
        }
    }
}
