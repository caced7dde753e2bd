namespace Orvane.Core.Util;

/// <summary>
/// How long this machine has been running, its sleep included. Unlike the clock on the wall nobody can set it. Only some
/// systems tell.
/// </summary>
public static class Uptime
{
    private const string UptimeFile = "/proc/uptime";
    private const string BootFile = "/proc/sys/kernel/random/boot_id";

    /// <summary>A test may put its own in.</summary>
    public static Func<TimeSpan?>? Source { get; set; }

    /// <summary>Null where the system doesn't say, and while the clock on the wall is a made-up one.</summary>
    public static TimeSpan? Now => Source != null ? Source() : WallClock.Provider == TimeProvider.System ? Read() : null;

    /// <summary>The name of this run of the machine: after a restart it is another. Null where there is none.</summary>
    public static string? Boot => OperatingSystem.IsLinux() && File.Exists(BootFile) ? File.ReadAllText(BootFile).Trim() : null;

    private static TimeSpan? Read()
    {
        if (OperatingSystem.IsWindows()) return TimeSpan.FromMilliseconds(Environment.TickCount64);
        if (!OperatingSystem.IsLinux() || !File.Exists(UptimeFile)) return null;
        return double.TryParse(File.ReadAllText(UptimeFile).Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture, out var seconds)
            ? TimeSpan.FromSeconds(seconds)
            : null;
    }
}
