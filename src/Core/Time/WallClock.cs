namespace Orvane.Core.Util;

/// <summary>
/// Where the time of day comes from. Everything that reads it goes through here, so that a test or a simulated game can
/// put its own clock in.
/// </summary>
public static class WallClock
{
    private static TimeProvider? _provider;

    public static TimeProvider Provider
    {
        get => _provider ?? TimeProvider.System;
        set => _provider = value;
    }

    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;
    public static DateTime LocalNow => DateTime.SpecifyKind(Provider.GetLocalNow().DateTime, DateTimeKind.Local);
}
