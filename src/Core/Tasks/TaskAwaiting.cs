using System.Runtime.CompilerServices;

namespace Orvane.Core.Tasks;

/// <summary>
/// For the services, whose callers count on it: what follows the <c>await</c> runs on the very thread that completes the task, inside that call. A plain
/// <c>await</c> would come back to the thread on which it began, and later.
/// </summary>
public static class TaskAwaiting
{
    /// <summary>Gives the task's result; its error or its cancellation is thrown.</summary>
    public static InPlace<T> InPlace<T>(this Task<T> task) => new(task);

    /// <inheritdoc cref="InPlace{T}(Task{T})"/>
    public static InPlace InPlace(this Task task) => new(task);

    /// <summary>Gives the task itself, whatever became of it.</summary>
    public static WhenEnded<TTask> Ended<TTask>(this TTask task) where TTask : Task => new(task);

    internal static void GoOn(Task task, Action next) =>
        task.ContinueWith(
            static (_, next) => ((Action)next!)(), next, CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}

public readonly struct InPlace<T>(Task<T> task) : INotifyCompletion
{
    public bool IsCompleted => task.IsCompleted;
    public InPlace<T> GetAwaiter() => this;
    public T GetResult() => task.GetAwaiter().GetResult();
    public void OnCompleted(Action continuation) => TaskAwaiting.GoOn(task, continuation);
}

public readonly struct InPlace(Task task) : INotifyCompletion
{
    public bool IsCompleted => task.IsCompleted;
    public InPlace GetAwaiter() => this;
    public void GetResult() => task.GetAwaiter().GetResult();
    public void OnCompleted(Action continuation) => TaskAwaiting.GoOn(task, continuation);
}

public readonly struct WhenEnded<TTask>(TTask task) : INotifyCompletion where TTask : Task
{
    public bool IsCompleted => task.IsCompleted;
    public WhenEnded<TTask> GetAwaiter() => this;
    public TTask GetResult() => task;
    public void OnCompleted(Action continuation) => TaskAwaiting.GoOn(task, continuation);
}
