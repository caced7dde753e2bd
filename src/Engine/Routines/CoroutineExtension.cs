using System.Collections;

namespace MarzelMatch.DLC;

/// <summary>Runs a routine with all that it waits for, and says once how that ended.</summary>
public static class CoroutineExtension
{
    /// <param name="callback">Whether it came to its end, and the error if it didn't.</param>
    public static Routine StartCoroutine(Component host, IEnumerator routine, Action<bool, Exception?> callback) =>
        host.StartRoutine(RunCoroutine(routine, callback));

    public static IEnumerator RunCoroutine(IEnumerator routine, Action<bool, Exception?> callback)
    {
        var running = new Stack<IEnumerator>([routine]);
        while (running.TryPeek(out var current))
        {
            object? awaited;
            try
            {
                if (!current.MoveNext())
                {
                    running.Pop();
                    continue;
                }

                awaited = current.Current;
            }
            catch (Exception error)
            {
                foreach (var left in running) (left as IDisposable)?.Dispose();
                callback(false, error);
                yield break;
            }

            if (awaited is IEnumerator inner) running.Push(inner);
            else yield return awaited;
        }

        callback(true, null);
    }
}
