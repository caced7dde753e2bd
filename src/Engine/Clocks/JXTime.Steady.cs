public partial class JXTime
{
    private const string kSteadyTime = "steady";
    private const string kWallTime = "wall";
    private const string kUptime = "uptime";
    private const string kBoot = "boot";

    // The steady time at a moment of this machine's run; null until somebody asks.
    private static (double Time, double Uptime)? _anchor;

    /// <summary>
    /// Unix seconds by which things come back to the player, such as lives. It begins with the clock on the wall and then
    /// runs on by itself, also while the game is closed: whoever sets his clock neither wins nor loses by it. Only when the
    /// machine was started anew in between, the clock on the wall is all there is to go by; even then it never runs back.
    /// </summary>
    public static long SteadyUnix => (long)Math.Floor(Steady) + OrvaneUtil.CurrentTimeOffset;

    private static double Wall => (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    private static double Steady
    {
        get
        {
            if (Uptime.Now is not { TotalSeconds: var uptime }) return Wall + _shift;
            _anchor ??= (Wall + _shift, uptime);
            return _anchor.Value.Time + uptime - _anchor.Value.Uptime;
        }
    }

    private static double _shift; // from the wall to the steady time

    private static void SaveSteadyTime(BlobSaveDictionary section)
    {
        section.Add(kSteadyTime, Steady);
        section.Add(kWallTime, Wall);
        if (Uptime.Now is { TotalSeconds: var uptime }) section.Add(kUptime, uptime);
        if (Uptime.Boot is { } boot) section.Add(kBoot, boot);
    }

    private static void RestoreSteadyTime(JsonMap data)
    {
        if (OrvaneUtil.GetOrDefault(data, kSteadyTime, 0.0) is not (> 0 and var time)) return;
        _anchor = null;
        _shift = time - OrvaneUtil.GetOrDefault(data, kWallTime, time);
        if (OrvaneUtil.GetOrDefault(data, kBoot, "") is { Length: > 0 } boot && boot == Uptime.Boot && data.ContainsKey(kUptime))
            _anchor = (time, OrvaneUtil.GetOrDefault(data, kUptime, 0.0));
        else if (Wall + _shift < time) _shift = time - Wall;
    }
}
