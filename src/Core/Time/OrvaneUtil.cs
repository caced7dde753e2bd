using Orvane.Core.Util;

/// <summary>The game's clock with its debug shift; beside it, in the other half, the readers of saved values.</summary>
public static partial class OrvaneUtil
{
    /// <summary>Seconds by which a developer, or a save made with a shifted clock, moves the game's time. 0 normally.</summary>
    public static int CurrentTimeOffset { get; set; }

    /// <summary>The device's local time, shifted.</summary>
    public static DateTime CurrentTime => WallClock.LocalNow.AddSeconds(CurrentTimeOffset);

    public static DateTime CurrentUTCTime => WallClock.UtcNow.AddSeconds(CurrentTimeOffset);

    /// <summary>The shifted time as whole seconds since 1970.</summary>
    public static long CurrentUnix => (long)Math.Floor((CurrentUTCTime - DateTime.UnixEpoch).TotalSeconds);

    public static void AdvanceCurrentTimeOffset(int days, int hours, int minutes, int seconds) =>
        CurrentTimeOffset += days * 86400 + hours * 3600 + minutes * 60 + seconds;

    /// <summary>Seconds since 1970, to the nearest; a date without a zone counts as local.</summary>
    public static long ToUnixTime(DateTime date) => (long)Math.Round((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);
}
