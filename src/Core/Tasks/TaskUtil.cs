namespace Orvane.Core.Tasks;

public static class TaskUtil
{
    private static ThreadDispatcherBase? _defaultDispatcher;
    private static Dictionary<string, TaskLock>? _locks;

    /// <summary>Who times what names no dispatcher: the main thread's, once the program has one.</summary>
    public static ThreadDispatcherBase DefaultDispatcher
    {
        get => _defaultDispatcher ??= new ImmediateDispatcher();
        set => _defaultDispatcher = value;
    }

    /// <summary>A task that ends after the time, on the dispatcher's thread.</summary>
    public static Task Delay(TimeSpan duration, CancellationToken token = default, ThreadDispatcherBase? dispatcher = null)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        var outcome = new TaskCompletionSource();
        var timer = (dispatcher ?? DefaultDispatcher).StartTimer(duration, () => outcome.TrySetResult());
        if (token.CanBeCanceled)
        {
            var registration = token.Register(() =>
            {
                timer?.Cancel();
                outcome.TrySetCanceled(token);
            });
            _ = outcome.Task.Callback(_ => registration.Unregister());
        }
        return outcome.Task;
    }

    /// <summary>
    /// Runs creators of the same id one after another. Give a lambda an id: the one made from its compiler-given name can
    /// change with every build.
    /// </summary>
    public static Task<T> RunExclusively<T>(Func<Task<T>> creator, string? id = null)
    {
        id ??= $"{creator.Method.DeclaringType?.Name}.{creator.Method.Name}";
        var locks = LazyInitializer.EnsureInitialized(ref _locks);
        TaskLock? queue;
        lock (locks)
        {
            if (!locks.TryGetValue(id, out queue)) locks[id] = queue = new TaskLock();
        }
        return queue.Lock(creator);
    }
}
