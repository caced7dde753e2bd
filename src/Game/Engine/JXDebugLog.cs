using Stage;

/// <summary>The game's one call for a diagnostic event: a short message, what it belongs to, and some details.</summary>
public class JXDebugLog : Component
{
    public enum LogLevel
    {
        DEBUG = 0,
        INFO = 1,
        WARNING = 2,
        ERROR = 3,
    }

    public enum ErrorType
    {
        DebugCommands,
        FacebookLoginError,
        NullReference,
        CloudSyncError,
        Qade,
        MemoryWarning,
        RequestException,
        UnknownException,
        Kestrel,
        DLCSystem,
        EndContentManager,
        ChocolateBox,
        MapRegionManager,
        Collections,
        PerformanceManager,
        GameEngine,
        GiftManager,
        ObjectPoolManager,
        IncentivizedLinks,
        RewardsManager,
        Marketing,
        GoldenTicket,
        MemoryCacheStatsAssetCache,
        MemoryCacheStatsFeatureCache,
        MemoryCacheStatsEvictMeCache,
        MemoryCacheStatsLoadedBundle,
        StateTracker,
        PrereleaseDlc,
        Leaderboard,
        Stickers,
        AdventureEvent,
        PushNotification,
        SIWA,
        LoginError,
        BattlePass,
        QadeInterstitials,
        Subscriptions,
        Streaming,
        AdTracking,
        QKIT,
        DailyLevelMainDialog,
        OrderBoardProgressManager,
        PlayerProgressLost,
        ZuzuvevedezUriziv,
        PowerUpDiscount,
        DailyBonusVBase,
        DailyBonusV2,
        Squads,
        RorevUver,
        StarSink,
        GoldenTicketRevamp,
        Offerwall,
        Dialog,
    }

    /// <param name="extraPayload">Details as key=value pairs joined by ampersands.</param>
    public static void SplunkLog(string message, string errorType = "", string extraPayload = "", LogLevel logLevel = LogLevel.DEBUG,
        Dictionary<string, string>? extraKVPs = null, bool debugLogError = true)
    {
        var details = extraKVPs?.Select(pair => $"{pair.Key}={pair.Value}") ?? [];
        var line = string.Join('&', details.Prepend(extraPayload).Prepend(errorType).Prepend(message).Where(part => part != ""));
        if (logLevel == LogLevel.ERROR) StageLog.Error(line);
        else StageLog.Info(line);
    }

    public static void SplunkLog(string message, ErrorType errorType, string extraPayload = "", LogLevel logLevel = LogLevel.DEBUG) =>
        SplunkLog(message, errorType.ToString(), extraPayload, logLevel);

    /// <summary>Whether this time the event is worth a line: so many of a hundred times, as the runtime configuration says.</summary>
    public static bool GetSplunkQRTSample(string key, int defaultRate) =>
        JXQRuntime.GetOrDefault("SplunkLog", false) && Random.Shared.Next(100) < JXQRuntime.GetOrDefault(key, defaultRate);

    /// <summary>From its creation on, JSON that can't be read or written is an event of its own.</summary>
    protected override void OnCreated() =>
        Json.FailureReport = (message, error) => SplunkLog(message, ErrorType.UnknownException, "error=" + error.Message);
}
