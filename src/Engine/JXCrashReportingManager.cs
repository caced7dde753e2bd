using System.Globalization;
using System.Text;
using Orvane.Core.Platform;

/// <summary>
/// Remembers what happened last, so that an error in the log stands behind the steps that led to it. Any thread may call.
/// </summary>
public static class JXCrashReportingManager
{
    private const int CrashReporterMaximumBreadcrumbs = 100;
    private const string ReportName = "crash.txt";
    private const string KnownReport = "crash_known"; // when the last one was written

    private static string _username = "";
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

    /// <summary>Who plays: the number by which a host finds him.</summary>
    public static void SetUsername(string username) => _username = username;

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

    /// <summary>The error that ends the game, with the steps before it and the machine on which it happened, written down beside the saved game.</summary>
    /// <returns>Where it stands.</returns>
    public static string ReportCrash(Exception error)
    {
        var player = _username == "" ? "" : " player " + _username;
        var steps = string.Join('\n', Breadcrumbs);
        var report = string.Create(
            CultureInfo.InvariantCulture,
            $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {JXPlugin.GetBundleVersion()}{player}\n{error}\n\n"
            + $"Going on: {JXStateTracker.Describe()}\n{steps}\n\n{DeviceInfo.Describe()}\n");
        try
        {
            if (UserFolder.At(ReportName) is { } path && !UserFolder.IsTaken)
            {
                UserFolder.Replace(path, Encoding.UTF8.GetBytes(report));
                return path;
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // the system's folder for passing things may still have room
        }

        var elsewhere = Path.Combine(Path.GetTempPath(), "marzel-match-error.txt");
        File.WriteAllText(elsewhere, report);
        return elsewhere;
    }

    /// <summary>Whether the game had to stop since this was last asked. What happened then stands in today's log, too.</summary>
    public static bool TakeCrash()
    {
        try
        {
            if (UserFolder.At(ReportName) is not { } path || !File.Exists(path)) return false;
            var time = new DateTimeOffset(File.GetLastWriteTimeUtc(path)).ToUnixTimeSeconds();
            if (time == Preferences.GetLong(KnownReport)) return false;
            Preferences.Set(KnownReport, time);
            StageLog.Info("The game had to stop before:\n" + File.ReadAllText(path));
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
