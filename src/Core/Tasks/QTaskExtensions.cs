using Orvane.Core.QLogger;
using Orvane.Core.Util;

namespace Orvane.Core.Tasks;

/// <summary>
/// Continuations that run on the very thread that completes the task, inside that call; at once when the task has ended
/// already. A function that returns a task is unwrapped. For a single step; several read better with <see cref="TaskAwaiting"/>.
/// </summary>
public static class QTaskExtensions
{
    private const TaskContinuationOptions Synchronously = TaskContinuationOptions.ExecuteSynchronously;

    /// <summary>Runs for every outcome; the action looks at the task itself. An error in it goes into the log.</summary>
    public static Task Callback(this Task task, Action<Task> action) =>
        task.ContinueWith(action, CancellationToken.None, Synchronously, TaskScheduler.Default).LogFault();

    /// <inheritdoc cref="Callback(Task, Action{Task})"/>
    public static Task Callback<T>(this Task<T> task, Action<Task<T>> action) =>
        task.ContinueWith(action, CancellationToken.None, Synchronously, TaskScheduler.Default).LogFault();

    public static async Task<TResult> Callback<TResult>(this Task task, Func<Task, TResult> function) => function(await task.Ended());

    public static async Task<TResult> Callback<T, TResult>(this Task<T> task, Func<Task<T>, TResult> function) => function(await task.Ended());

    public static Task<TResult> Callback<TResult>(this Task task, Func<Task, Task<TResult>> function) =>
        task.Callback<Task<TResult>>(function).SynchronousUnwrap();

    public static Task<TResult> Callback<T, TResult>(this Task<T> task, Func<Task<T>, Task<TResult>> function) =>
        task.Callback<T, Task<TResult>>(function).SynchronousUnwrap();

    /// <summary>Runs only when the task ran to completion; otherwise passes on its error or its cancellation.</summary>
    public static async Task<TResult> CallbackOrForwardErrors<T, TResult>(this Task<T> task, Func<Task<T>, TResult> function)
    {
        await task.InPlace();
        return function(task);
    }

    /// <inheritdoc cref="CallbackOrForwardErrors{T,TResult}(Task{T}, Func{Task{T}, TResult})"/>
    public static Task<TResult> CallbackOrForwardErrors<T, TResult>(this Task<T> task, Func<Task<T>, Task<TResult>> function) =>
        task.CallbackOrForwardErrors<T, Task<TResult>>(function).SynchronousUnwrap();

    /// <inheritdoc cref="CallbackOrForwardErrors{T,TResult}(Task{T}, Func{Task{T}, TResult})"/>
    public static async Task<TResult> CallbackOrForwardErrors<TResult>(this Task task, Func<Task, TResult> function)
    {
        await task.InPlace();
        return function(task);
    }

    /// <summary>
    /// Calls the action once: with false when the task ends first, with true when the time runs out before. The task runs
    /// on. A time of zero or less is no limit.
    /// </summary>
    public static void CallbackWithTimeout<T>(this Task<T> task, Action<Task<T>, bool> action, TimeSpan timeout, ThreadDispatcherBase? dispatcher = null) =>
        RunWithTimeout(task, timedOut => action(task, timedOut), timeout, dispatcher);

    /// <summary>A task that ends with the given one, or is cancelled when the time runs out first.</summary>
    public static Task<Task<T>> Timeout<T>(this Task<T> task, TimeSpan duration, ThreadDispatcherBase? dispatcher = null)
    {
        var outcome = new TaskCompletionSource<Task<T>>();
        RunWithTimeout(task, timedOut =>
        {
            if (timedOut) outcome.SetCanceled();
            else outcome.SetResult(task);
        }, duration, dispatcher);
        return outcome.Task;
    }

    /// <summary>Logs the label when the task fails or is cancelled, and passes the task through.</summary>
    public static TTask LogIfAnyErrors<TTask>(this TTask task, LoggerBase? logger, string label) where TTask : Task
    {
        task.Callback(ended =>
        {
            if (!ended.IsCompletedSuccessfully) logger?.Log(LogLevel.Error, label, ended.Exception?.InnerException);
        });
        return task;
    }

    /// <summary>A task that ends as the inner one does, on the thread that ends it; without an inner one it is cancelled.</summary>
    public static async Task<T> SynchronousUnwrap<T>(this Task<Task<T>> task) =>
        await (await task.InPlace() ?? Task.FromCanceled<T>(new CancellationToken(true))).InPlace();

    internal static void Forward<T>(Task ended, TaskCompletionSource<T> outcome)
    {
        if (ended.IsCanceled) outcome.TrySetCanceled();
        else if (ended.Exception != null) outcome.TrySetException(ended.Exception.InnerExceptions);
        else outcome.TrySetResult(ended is Task<T> withResult ? withResult.Result : default!);
    }

    private static void RunWithTimeout(Task task, Action<bool> action, TimeSpan timeout, ThreadDispatcherBase? dispatcher)
    {
        if (timeout <= TimeSpan.Zero)
        {
            task.Callback(_ => action(false));
            return;
        }
        var hasRun = 0;
        var delayEnd = new CancellationTokenSource();
        task.Callback(_ =>
        {
            if (Interlocked.Exchange(ref hasRun, 1) != 0) return;
            delayEnd.Cancel();
            action(false);
        });
        TaskUtil.Delay(timeout, delayEnd.Token, dispatcher).Callback(delay =>
        {
            if (!delay.IsCanceled && Interlocked.Exchange(ref hasRun, 1) == 0) action(true);
        });
    }

    /// <summary>Hardly anybody holds a continuation's task, so an error in it would vanish.</summary>
    private static Task LogFault(this Task task)
    {
        task.ContinueWith(
            static ended => Debug.LogException(ended.Exception!.InnerException!), CancellationToken.None,
            Synchronously | TaskContinuationOptions.OnlyOnFaulted, TaskScheduler.Default);
        return task;
    }
}
