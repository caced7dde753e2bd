/// <summary>Errors of background work that nobody waits for are written down.</summary>
public sealed class TasksInitializer : Component
{
    protected override void OnCreated() => TaskScheduler.UnobservedTaskException += OnUnobservedTaskException;

    protected override void OnDestroyed() => TaskScheduler.UnobservedTaskException -= OnUnobservedTaskException;

    private static void OnUnobservedTaskException(object? sender, UnobservedTaskExceptionEventArgs args)
    {
        var error = args.Exception.GetBaseException();
        Packages.MainThreadDispatcher?.Invoke(() => StageLog.Warning($"Background work failed: {error.Message}"));
    }
}
