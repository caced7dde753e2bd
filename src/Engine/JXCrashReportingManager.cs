/// <summary>
/// Remembers what happened last, so that an error in the log stands behind the steps that led to it. Any thread may call.
/// </summary>
public static class JXCrashReportingManager
{
    private const int CrashReporterMaximumBreadcrumbs = 100;

    private static Queue<string> _breadcrumbs = new();
    private static object _gate = new();

    /// <summary>Those since the last error, the oldest first.</summary>
    public static string[] Breadcrumbs
    {
        get
        {
            lock (_gate) return [.. _breadcrumbs];
        }
    }

    public static void LeaveBreadcrumb(string breadcrumb)
    {
        lock (_gate)
        {
            if (_breadcrumbs.Count == CrashReporterMaximumBreadcrumbs) _breadcrumbs.Dequeue();
            _breadcrumbs.Enqueue(breadcrumb);
        }
    }

    public static void LogHandledException(Exception error)
    {
        string[] steps;
        lock (_gate)
        {
            steps = [.. _breadcrumbs];
            _breadcrumbs.Clear();
        }

        foreach (var step in steps) StageLog.Info("Before the error: " + step);
        StageLog.Error("The game survived an error", error);
    }
}
