using System.Collections;

/// <summary>Runs steps whose error somebody wants to hear of, instead of ending with them.</summary>
public static class GuardedRoutine
{
    public static IEnumerator Run(IEnumerator steps, Action<Exception> onError) => Run(() => steps, onError);

    /// <summary>Steps within the steps are guarded, too.</summary>
    public static IEnumerator Run(JXInitializerRoutine start, Action<Exception> onError)
    {
        var stack = new Stack<IEnumerator>();
        while (true)
        {
            object? awaited;
            try
            {
                if (stack.Count == 0) stack.Push(start());
                if (!stack.Peek().MoveNext())
                {
                    stack.Pop();
                    if (stack.Count == 0) yield break;
                    continue;
                }

                awaited = stack.Peek().Current;
            }
            catch (Exception error)
            {
                onError(error);
                yield break;
            }

            if (awaited is IEnumerator inner) stack.Push(inner);
            else yield return awaited;
        }
    }
}
