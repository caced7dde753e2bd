namespace Orvane.Core.Tasks;

/// <summary>Lets tasks run one after another, in the order in which they were asked for, whatever becomes of each.</summary>
public sealed class TaskLock
{
    private readonly Queue<Action> _waiting = new();
    private bool _isBusy;

    /// <summary>Starts the creator's task when all earlier ones have ended; the answer ends as that task does.</summary>
    public Task<T> Lock<T>(Func<Task<T>> creator)
    {
        var outcome = new TaskCompletionSource<T>();
        lock (_waiting)
        {
            _waiting.Enqueue(() => Run(creator, outcome));
            if (_isBusy) return outcome.Task;
            _isBusy = true;
        }
        RunNext();
        return outcome.Task;
    }

    private void Run<T>(Func<Task<T>> creator, TaskCompletionSource<T> outcome)
    {
        Task<T> task;
        try
        {
            task = creator();
        }
        catch (Exception error)
        {
            task = Task.FromException<T>(error);
        }
        task.Callback(ended =>
        {
            // The next one is under way before anybody hears of this one's end.
            RunNext();
            QTaskExtensions.Forward(ended, outcome);
        });
    }

    private void RunNext()
    {
        Action next;
        lock (_waiting)
        {
            if (!_waiting.TryDequeue(out next!))
            {
                _isBusy = false;
                return;
            }
        }
        next();
    }
}
