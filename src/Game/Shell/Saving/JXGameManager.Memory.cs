using System.Globalization;

/// <summary>What the system says when memory runs short: it is counted, written down more and more rarely, and answered by giving back what can be loaded again.</summary>
public partial class JXGameManager
{
    private const int TRIM_MEMORY_RUNNING_CRITICAL = 15;
    private const int TRIM_MEMORY_MODERATE = 60;
    private const int TRIM_MEMORY_COMPLETE = 80;

    private static long _lowMemoryTimer;
    private static int _lowMemoryWarnings;
    private static int _lowMemoryCleanups;
    private static int _lowMemorySplunkNext = 1;
    private static int _lowMemoryFullLogNext = 1;

    /// <summary>Asking moves on to the next warning at which it is due.</summary>
    private static bool LowMemorySplunkLogEnabled => IsDue("low_memory_splunk_frequency", ref _lowMemorySplunkNext, -1);

    private static bool LowMemoryFullMemoryLogEnabled => IsDue("low_memory_full_log_frequency", ref _lowMemoryFullLogNext, 0);

    /// <param name="level">A number; most of them say nothing that matters here.</param>
    public void appOnTrimMemory(string level)
    {
        if (!int.TryParse(level, CultureInfo.InvariantCulture, out var number)) JXDebugLog.SplunkLog("Unknown OnTrimMemory level=" + level);
        else if (number == TRIM_MEMORY_RUNNING_CRITICAL) HandleLowMemoryWarning("trim_memory", "running", nameof(TRIM_MEMORY_RUNNING_CRITICAL));
        else if (number == TRIM_MEMORY_MODERATE) HandleLowMemoryWarning("trim_memory", "background", nameof(TRIM_MEMORY_MODERATE));
        else if (number == TRIM_MEMORY_COMPLETE) HandleLowMemoryWarning("trim_memory", "background", nameof(TRIM_MEMORY_COMPLETE));
    }

    public void appOnLowMemory(string message) => HandleLowMemoryWarning("low_memory", "android", "");

    public void HandleLowMemoryWarning(string kingdom, string phylum, string classValue)
    {
        _lowMemoryWarnings++;
        JXCrashReportingManager.LeaveBreadcrumb($"Received ({kingdom},{phylum},{classValue}) warning from OS");
        StatManager.TrackCount("performance", kingdom, phylum, classValue, 1);
        if (LowMemorySplunkLogEnabled) JXDebugLog.SplunkLog("Device Received Low Memory Warning from OS", extraKVPs: DescribeLowMemory(kingdom, phylum, classValue));
        if (LowMemoryFullMemoryLogEnabled) JXGlobals.GetManager<PerformanceManager>()?.RecordMemoryUsage("LowMemoryUsageReport");
        if (JXTime.CurrentUnix() - _lowMemoryTimer < JXProtoDatabase.GetSetting("low_memory_cleanup_frequency_secs")) return;
        _lowMemoryTimer = JXTime.CurrentUnix();
        _lowMemoryCleanups++;
        RemoveCachedAndUnusedAssets(null, true);
    }

    public void RemoveCachedAndUnusedAssets(string? message, bool lowMemoryWarning)
    {
        foreach (var policy in (JXAssetManager.CachePolicy[])[JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit, JXAssetManager.CachePolicy.EvictOnRegionChange])
            JXAssetManager.NukeAssetCache(policy, lowMemoryWarning);
        JXGlobals.GetManager<JXSoundManager>()?.UnloadUnusedSounds(false);
        if (GameSession.Rack.Exists()) JXGlobals.GetManager<PerformanceManager>()?.CreateGraveyardObject();
        GC.Collect();
    }

    /// <summary>Never with a negative setting, always with 0; otherwise the next time is further away each time.</summary>
    private static bool IsDue(string setting, ref int next, int less)
    {
        int frequency = JXProtoDatabase.GetSetting(setting);
        if (frequency < 0 || _lowMemoryWarnings < next) return false;
        next = frequency == 1 ? next + _lowMemoryWarnings + less : frequency * next;
        return true;
    }

    private Dictionary<string, string> DescribeLowMemory(string kingdom, string phylum, string classValue)
    {
        var facts = new Dictionary<string, string> { ["error"] = kingdom };
        if (phylum != "") facts[nameof(phylum)] = phylum;
        if (classValue != "") facts[nameof(classValue)] = classValue;
        facts["reloads"] = $"{ReloadCount}";
        facts["paused"] = $"{IsPaused}";
        facts["numMemoryCleanup"] = $"{_lowMemoryCleanups}";
        facts["numSavesInFrames"] = $"{NumBlobSavesPerFrame}";
        if (TransitionManager.Instance.Exists()) facts["state"] = TransitionManager.Instance.CurrentState.OrNull()?.GetType().Name ?? "null";
        facts["rackLevel"] = GameSession.Rack.OrNull()?.RackDef.LevelName ?? GameProgressManager.Instance.OrNull()?.GetMaxLevelPassed().ToString(CultureInfo.InvariantCulture) ?? "na";
        if (JXGlobals.GetManager<PerformanceManager>() is not { } performance) facts["perfMgr"] = "null";
        else
        {
            facts["roomTransitionCount"] = $"{performance.TranstionCount}";
            if (GlobalHelper.IsInRoomState()) facts["secondsInRoom"] = $"{performance.SecondsInRoom:0}";
            if (GlobalHelper.IsInRoomState() && RoomManager.Instance.OrNull()?.GetCurrentZoneId() is { } zone) facts["curZone"] = zone;
        }

        return facts;
    }
}
