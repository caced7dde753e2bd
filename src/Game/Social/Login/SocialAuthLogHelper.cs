namespace MarzelMatch.SocialAuth;

/// <summary>The steps of an attempt to sign in, which any thread may tell. When it fails they are told together.</summary>
public static class SocialAuthLogHelper
{
    private static Queue<string> breadcrumbQueue = new();
    private static object _gate = new();

    public static int BreadCrumbLimit { get; set; } = 100;

    public static void EnqueueBreadcrumb(string message)
    {
        JXCrashReportingManager.LeaveBreadcrumb(message);
        lock (_gate)
        {
            if (breadcrumbQueue.Count > BreadCrumbLimit) breadcrumbQueue.Dequeue();
            breadcrumbQueue.Enqueue(message);
        }
    }

    public static void ClearBreadcrumbQueue()
    {
        lock (_gate) breadcrumbQueue.Clear();
    }

    public static void LogBreadcrumbQueue(string group, string errorType, string callingFunc)
    {
        string[] known;
        lock (_gate) known = [.. breadcrumbQueue];
        if (known.Length == 0) return;
        var steps = known.Index().ToDictionary(static step => FormattableString.Invariant($"step_{step.Index + 1}"), static step => step.Item);
        JXDebugLog.SplunkLog(group, errorType, callingFunc, JXDebugLog.LogLevel.INFO, steps); // a sign-in that fails is no fault of the game
    }

    public static void LogError(string errorType, string log) => JXDebugLog.SplunkLog(log, errorType);
}
