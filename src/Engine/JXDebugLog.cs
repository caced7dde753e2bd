using Stage;

/// <summary>The game's one call for a diagnostic event: a short message, what it belongs to, and some details.</summary>
public partial class JXDebugLog : Component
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
        Dictionary<string, string>? extraKVPs = null, bool debugLogError = true) =>
        SplunkLogSampled(message, errorType, extraPayload, GetQRTKeyForSplunkSampling(errorType), AllOfThem, logLevel, extraKVPs, debugLogError);

    public static void SplunkLog(string message, ErrorType errorType, string extraPayload = "", LogLevel logLevel = LogLevel.DEBUG) =>
        SplunkLog(message, errorType.ToString(), extraPayload, logLevel);

    /// <summary>Each event stands in this machine's log. The publisher gets so many of a hundred, as the runtime configuration says under the key.</summary>
    public static void SplunkLogSampled(string message, string errorType = "", string extraPayload = "", string key = "SplunkLogSampleRate",
        int sampleRate = AllOfThem, LogLevel logLevel = LogLevel.DEBUG, Dictionary<string, string>? extraKVPs = null, bool debugLogError = true)
    {
        var details = extraKVPs?.Select(static pair => $"{pair.Key}={pair.Value}") ?? [];
        var line = string.Join('&', details.Prepend(extraPayload).Prepend(errorType).Prepend(message).Where(static part => part != ""));
        if (logLevel == LogLevel.ERROR) StageLog.Error(line);
        else StageLog.Info(line);
        if (GetSplunkQRTSample(key, sampleRate)) Send(message, errorType, extraPayload, logLevel, extraKVPs);
    }

    /// <summary>From its creation on, JSON that can't be read or written is an event of its own.</summary>
    protected override void OnCreated() =>
        Json.FailureReport = (message, error) => SplunkLog(message, ErrorType.UnknownException, "error=" + error.Message);
}
