namespace Stage;

/// <summary>Tells all who listen, also when one of them fails.</summary>
internal static class Listeners
{
    public static void Tell(Action? listeners, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception error) { StageLog.Error($"A listener failed {what}", error); }
        }
    }

    public static void Tell<T>(Action<T>? listeners, T argument, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(argument); }
            catch (Exception error) { StageLog.Error($"A listener failed {what}", error); }
        }
    }
}
