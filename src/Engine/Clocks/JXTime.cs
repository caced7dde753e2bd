using System.Collections;
using System.Globalization;
using Orvane.Qkit.Net;

/// <summary>
/// What time it is: by the publisher's server, if it has ever said so, and by this device, with the game's debug shift.
/// All Unix times are whole seconds.
/// </summary>
public partial class JXTime : Component, IUserBlobCallbacks2
{
    public const long SECONDS_IN_A_WEEK = 604800;
    public const int SECONDS_IN_A_DAY = 86400;
    public const int SECONDS_IN_A_HOUR = 3600;
    public const int SECONDS_IN_A_MIN = 60;

    private const long FirstSecond = -62_135_596_800; // of the year 1
    private const long LastSecond = 253_402_300_799; // of the year 9999

    /// <summary>Pacific time, without summer time.</summary>
    public const int PST_DELTA_FROM_GMT = -7;

    public const string kInstallTimestamp = "kInstallTimestamp";

    /// <summary>When the machine has slept for longer than this, also during a level, the publisher is asked what time it is.</summary>
    private static readonly TimeSpan _mostMissed = TimeSpan.FromSeconds(30);

    private static long lastServerTime;
    private static double timeSinceLastRetrieval;

    /// <summary>What the clock showed before the last update: it waits there until the server's time has caught up.</summary>
    private static long earliestServerTime;

    private NetStatusWithServerTime? _netStatus;
    private DateTime _heardAt;

    public static JXTime? Instance { get; private set; }

    /// <summary>Becomes true, once, when the first server time arrives.</summary>
    public static Observable<bool> onServerTimeWasSet { get; private set; } = new();

    /// <summary>When the game was first started with this save; 0 until that is known.</summary>
    public long installTimestamp { get; private set; }

    public bool HasReceivedAnyServerTimeUpdate => lastServerTime > 0;

    /// <summary>0 until a server time has arrived. An update never turns it back.</summary>
    public static long CurrentServerTime
    {
        get => lastServerTime < 1 ? 0 : Math.Max(earliestServerTime, lastServerTime + (long)Math.Round(timeSinceLastRetrieval));
        set
        {
            if (value <= lastServerTime) return;
            earliestServerTime = CurrentServerTime;
            lastServerTime = value;
            timeSinceLastRetrieval = 0;
            onServerTimeWasSet.Value = true;
        }
    }

    public static long CurrentServerTimeWithOffset => CurrentServerTime + OrvaneUtil.CurrentTimeOffset;

    /// <summary>The device's time as long as there is no other.</summary>
    public static long CurrentServerTimeWithOffsetAndFallback => CurrentServerTime == 0 ? CurrentLocalTimeWithOffset : CurrentServerTimeWithOffset;

    public static long ServerTimePSTTimezone => Math.Max(CurrentServerTimeWithOffset + PST_DELTA_FROM_GMT * SECONDS_IN_A_HOUR, 0);

    public static long CurrentLocalTimeWithOffset => CurrentUnix();
    public static long CurrentLocalTimeWithoutOffset => CurrentUnix() - OrvaneUtil.CurrentTimeOffset;

    public static long CurrentUnix() => OrvaneUtil.CurrentUnix;

    public static long CurrentPST() => CurrentUnix() + PST_DELTA_FROM_GMT * SECONDS_IN_A_HOUR;

    /// <summary>Features may name themselves; the time is the same for all.</summary>
    public static long CurrentUnixWithFeatureOffset(string? feature = null) => CurrentUnix();

    public static float SecondsUntilServerTimeWithOffset(long to) => to - CurrentServerTimeWithOffset;

    public static float SecondsUntil(long to) => (float)(to - (OrvaneUtil.CurrentUTCTime - DateTime.UnixEpoch).TotalSeconds);

    public static float SecondsUntilWithFeatureOffset(string? feature, long to) => SecondsUntil(to);

    /// <summary>Until the calendar on this device turns its page.</summary>
    public static float SecondsUntilTomorrow(string? feature = null) => SecondsLeftOfDay(UnixTimeStampToDateTime(CurrentUnixWithFeatureOffset(feature)));

    public static float SecondsUntilTomorrowPST() => SecondsLeftOfDay(UnixTimeStampToDateTime(CurrentPST()));

    public static DateTime UnixTimeStampToDateTime(double seconds) => UnixTimeStampToUniversalDateTime(seconds).ToLocalTime();

    /// <summary>A saved number may lie outside of all calendars.</summary>
    public static DateTime UnixTimeStampToUniversalDateTime(double seconds) => DateTime.UnixEpoch.AddSeconds(Math.Clamp(seconds, FirstSecond, LastSecond));

    public static DateTime ToLocalDateTime(long seconds) => ToUniversalTime(seconds).ToLocalTime();

    public static DateTime ToUniversalTime(long seconds) => UnixTimeStampToUniversalDateTime(seconds);

    /// <summary>Takes the date as it reads, without a look at its zone.</summary>
    public static long dateTimeToUnix(DateTime date) => (long)(date - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>0 for a text that is no date; one without a zone is local.</summary>
    public static long FromFacebookTime(string text) =>
        DateTime.TryParse(text, CultureInfo.CurrentCulture, out var date) ? dateTimeToUnix(date.ToUniversalTime()) : 0;

    /// <summary>A text without a zone reads as UTC.</summary>
    public static long getTimestamp(string text) => dateTimeToUnix(DateTime.Parse(text, CultureInfo.InvariantCulture));

    /// <summary>"PST" in a text is the standard time, eight hours behind; a text without a zone is local.</summary>
    public static long getUTCTimestamp(string text) =>
        OrvaneUtil.ToUnixTime(DateTime.Parse(text.Replace("PST", "-08:00", StringComparison.Ordinal), CultureInfo.CurrentCulture));

    /// <summary>What to add to <see cref="getTimestamp"/> of a local time to get its Unix time.</summary>
    public static long timeZoneOffset() => -(long)TimeZoneInfo.Local.GetUtcOffset(OrvaneUtil.CurrentTime).TotalSeconds;

    /// <summary>A duration for the player, cut to its largest units.</summary>
    public static string SecondsAsFormattedString(long timeInSeconds, int partLimit = int.MaxValue, bool useMinFormat = false)
    {
        if (partLimit != int.MaxValue) timeInSeconds = KeepLargest(timeInSeconds, partLimit);
        return useMinFormat ? LocaleFormatter.formatRelativeTimeRoundedToMinUnits(timeInSeconds)
            : partLimit == 3 ? LocaleFormatter.formatRelativeTimeRoundedToThreeUnits(timeInSeconds)
            : LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(timeInSeconds);
    }

    /// <summary>In minutes, hours or days, such as "5 minutes ago".</summary>
    public static string Ago(long seconds) =>
        LocaleFormatter.formatRelativeTime(Math.Max(60, seconds), seconds >= 172800 ? "-d" : seconds >= 7200 ? "-h" : "-m");

    public static string MillisecondsAsFormattedString(long milliseconds) =>
        SecondsAsFormattedString(milliseconds / 1000) + (milliseconds % 1000 >= 1 ? $"{milliseconds % 1000}ms" : "");

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        ProtoExpression.RegisterFunction("getTimestamp", "'datetime'", (_, args) =>
        {
            ProtoExpression.CheckArgCount("getTimestamp", args, "datetime");
            return getTimestamp((string)args[0]!);
        });
        ProtoExpression.RegisterFunction("timeZoneOffset", null, (_, args) =>
        {
            ProtoExpression.CheckArgCount("timeZoneOffset", args);
            return timeZoneOffset();
        });
        ProtoExpression.RegisterFunction("beyondTimestamp", "'timestamp'", (_, args) =>
        {
            ProtoExpression.CheckArgCount("beyondTimestamp", args, "timestamp");
            return Convert.ToInt64(args[0], CultureInfo.InvariantCulture) < CurrentUnix();
        });
        ProtoExpression.RegisterFunction("beforeTimestamp", "'timestamp'", (_, args) =>
        {
            ProtoExpression.CheckArgCount("beforeTimestamp", args, "timestamp");
            return CurrentUnix() < Convert.ToInt64(args[0], CultureInfo.InvariantCulture);
        });
    }

    public long GetSecondsSinceInstall() => CurrentUnix() - installTimestamp;

    public int GetDayIndex() => (int)(GetSecondsSinceInstall() / SECONDS_IN_A_DAY);

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary { { kInstallTimestamp, installTimestamp } };
        SaveSteadyTime(section);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        installTimestamp = OrvaneUtil.GetOrDefault(data, kInstallTimestamp, 0L);
        RestoreSteadyTime(data);
    }

    protected override void OnCreated()
    {
        SavedGame.Current.OrNull()?.RegisterComponentForUserBlob(this);
        JXStartupManager.AddInitializer(StartupInitializer, typeof(SavedGame));
        Instance = this;
        _netStatus = ServicePackages.Net?.NetStatus as NetStatusWithServerTime;
        if (_netStatus == null) return;
        _netStatus.onServerTimeUpdated += OnServerTimeUpdated;
        OnServerTimeUpdated();
    }

    protected override void OnDestroyed()
    {
        if (_netStatus != null) _netStatus.onServerTimeUpdated -= OnServerTimeUpdated;
    }

    protected override void OnFrame()
    {
        if (lastServerTime < 1) return;
        timeSinceLastRetrieval += StageClock.UnscaledDelta; // the calendar goes on while a large harvest hurries, and while a clip lets the game stand
        var counted = _heardAt.AddSeconds(timeSinceLastRetrieval);
        if (_netStatus == null || OrvaneUtil.CurrentUTCTime - counted < _mostMissed) return;
        _heardAt += OrvaneUtil.CurrentUTCTime - counted; // once
        _netStatus.ForceCheckIsOnline();
    }

    /// <summary>After the save is loaded: a new one begins now.</summary>
    private IEnumerator StartupInitializer()
    {
        if (installTimestamp >= 1) yield break;
        installTimestamp = CurrentUnix();
        SavedGame.Current.OrNull()?.SaveAtOnce();
    }

    private void OnServerTimeUpdated()
    {
        if (_netStatus!.ServerTime is not { } time) return;
        CurrentServerTime = time;
        _heardAt = OrvaneUtil.CurrentUTCTime.AddSeconds(-timeSinceLastRetrieval);
    }

    private static float SecondsLeftOfDay(DateTime now) => (float)(now.Date.AddDays(1) - now).TotalSeconds;

    /// <summary>Whole days always stay. Smaller units that are zero use up none of the limit.</summary>
    private static long KeepLargest(long seconds, int limit)
    {
        var kept = 0L;
        foreach (var unit in (int[])[SECONDS_IN_A_DAY, SECONDS_IN_A_HOUR, SECONDS_IN_A_MIN, 1])
        {
            var part = seconds / unit * unit;
            seconds -= part;
            if (part < 1 || limit < 1 && unit != SECONDS_IN_A_DAY) continue;
            kept += part;
            limit--;
        }

        return kept;
    }
}
