namespace Orvane.Core.Util;

/// <summary>The services' clock, in UTC and without the game's debug shift, and conversions from and to timestamps.</summary>
public static class TimeUtil
{
    private static object _gate = new();
    private static DateTime? _override;
    private static DateTime? _start;

    /// <summary>The UTC time, or the time that a test has set.</summary>
    public static DateTime CurrentDateTime => _override ?? WallClock.UtcNow;

    /// <summary>Whole seconds since 1970, truncated.</summary>
    public static long CurrentTimestamp => (long)CurrentTimestampDouble;

    public static double CurrentTimestampDouble => (CurrentDateTime - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Seconds since the first call.</summary>
    public static float CurrentTime
    {
        get
        {
            lock (_gate)
            {
                var now = CurrentDateTime;
                _start ??= now;
                return (float)(now - _start.Value).TotalSeconds;
            }
        }
    }

    /// <summary>Holds the clock at a UTC time; null lets it run again.</summary>
    public static void OverrideCurrentDateTime(DateTime? time) => _override = time;

    public static DateTime TimestampToDateTime(long seconds) => MillisecondsToDateTime(seconds * 1000.0);
    public static DateTime TimestampToDateTime(double seconds) => MillisecondsToDateTime(Math.Round(seconds * 1000.0));
    public static DateTime MillisecondsTimestampToDateTime(long milliseconds) => MillisecondsToDateTime(milliseconds);

    /// <summary>Whole seconds since 1970 of a UTC date, truncated.</summary>
    public static long DateTimeToTimestamp(DateTime date) => (long)(date - DateTime.UnixEpoch).TotalSeconds;

    public static long DateTimeToMillisecondsTimestamp(DateTime date) => (long)(date.ToUniversalTime() - DateTime.UnixEpoch).TotalMilliseconds;

    private static DateTime MillisecondsToDateTime(double milliseconds)
    {
        if (!Preconditions.True(milliseconds >= (DateTime.MinValue - DateTime.UnixEpoch).TotalMilliseconds, "timestamp min ms"))
        {
            return DateTime.SpecifyKind(DateTime.MinValue, DateTimeKind.Utc);
        }
        if (!Preconditions.True(milliseconds < (DateTime.MaxValue - DateTime.UnixEpoch).TotalMilliseconds, "timestamp max ms"))
        {
            return DateTime.SpecifyKind(DateTime.MaxValue, DateTimeKind.Utc);
        }
        return DateTime.UnixEpoch.AddTicks((long)milliseconds * TimeSpan.TicksPerMillisecond);
    }
}
