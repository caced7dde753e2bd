using Stage;

/// <summary>What happened on the way to a crash, and the errors that the game survived.</summary>
public static class JXCrashReportingManager
{
    private const int MaximumBreadcrumbs = 100;

    private static Queue<string> _breadcrumbs = new();

    public static IReadOnlyCollection<string> Breadcrumbs => _breadcrumbs;

    public static void LeaveBreadcrumb(string breadcrumb)
    {
        if (_breadcrumbs.Count == MaximumBreadcrumbs) _breadcrumbs.Dequeue();
        _breadcrumbs.Enqueue(breadcrumb);
    }

    public static void LogHandledException(Exception error) => StageLog.Error("The game survived an error", error);
}
