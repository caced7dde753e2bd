using System.Collections;
using Stage;

namespace Orvane.Qkit.Net;

/// <summary>Runs what services do over several frames, a step a frame, on the game's thread.</summary>
public static class OstelTaskUtil
{
    private const int Most = 256;

    private static int _running;

    /// <summary>Ends with the routine, and fails with it. The first step is made at once.</summary>
    public static Task Run(IEnumerator routine, CancellationToken token = default)
    {
        if (Interlocked.Increment(ref _running) > Most)
        {
            Interlocked.Decrement(ref _running);
            return Task.FromException(new InvalidOperationException($"More than {Most} routines of services run at once."));
        }
        var end = new TaskCompletionSource();
        Step(routine, end, token);
        return end.Task;
    }

    private static void Step(IEnumerator routine, TaskCompletionSource end, CancellationToken token)
    {
        Exception? error = null;
        var goesOn = false;
        try
        {
            goesOn = !token.IsCancellationRequested && routine.MoveNext();
        }
        catch (Exception failure)
        {
            error = failure;
        }
        if (goesOn)
        {
            MainThread.Post(() => Step(routine, end, token));
            return;
        }
        Interlocked.Decrement(ref _running);
        if (error != null) end.SetException(error);
        else if (token.IsCancellationRequested) end.SetCanceled(token);
        else end.SetResult();
    }
}
