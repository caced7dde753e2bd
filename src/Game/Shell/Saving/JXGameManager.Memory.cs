using System.Globalization;

/// <summary>When memory runs short, that is counted, written down more and more rarely, and answered by giving back what can be loaded again.</summary>
public partial class JXGameManager
{
    private static long _lowMemoryTimer;
    private static int _lowMemoryWarnings;
    private static int _lowMemoryCleanups;
    private static int _lowMemorySplunkNext = 1;
    private static int _lowMemoryFullLogNext = 1;

    /// <summary>Asking moves on to the next warning at which it is due.</summary>
    private static bool LowMemorySplunkLogEnabled => IsDue("low_memory_splunk_frequency", ref _lowMemorySplunkNext, -1);

    private static bool LowMemoryFullMemoryLogEnabled => IsDue("low_memory_full_log_frequency", ref _lowMemoryFullLogNext, 0);

    public void HandleLowMemoryWarning(string kingdom, string phylum, string classValue)
    {
        _lowMemoryWarnings++;
        JXCrashReportingManager.LeaveBreadcrumb($"Received ({kingdom},{phylum},{classValue}) warning from OS");
        StatManager.TrackCount("performance", kingdom, phylum, classValue, 1);
        if (LowMemorySplunkLogEnabled)
            JXDebugLog.SplunkLog("Device Received Low Memory Warning from OS", extraKVPs: DescribeLowMemory(kingdom, phylum, classValue));
        if (LowMemoryFullMemoryLogEnabled) PerformanceManager.Instance.OrNull()?.RecordMemoryUsage("LowMemoryUsageReport");
        int rest = JXProtoDatabase.GetSetting("low_memory_cleanup_frequency_secs");
        if (!new Rest(_lowMemoryTimer + rest, rest).IsOver(JXTime.CurrentUnix())) return;
        _lowMemoryTimer = JXTime.CurrentUnix();
        _lowMemoryCleanups++;
        RemoveCachedAndUnusedAssets(true);
    }

    /// <summary>Pictures, sounds and templates that nobody shows now.</summary>
    public static void RemoveCachedAndUnusedAssets(bool lowMemoryWarning)
    {
        foreach (var policy in (JXAssetManager.CachePolicy[])[
            JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit, JXAssetManager.CachePolicy.EvictOnRegionChange])
            JXAssetManager.NukeAssetCache(policy, lowMemoryWarning);
        GameSounds.NukeCacheGameSounds();
        JXSoundManager.Instance.OrNull()?.UnloadUnusedSounds();
        if (GameSession.Rack.Exists()) JXPerformanceManager.Instance.OrNull()?.CreateGraveyardObject();
        JXAssetManager.ReleaseUnused();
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
        facts["rackLevel"] = GameSession.Rack.OrNull()?.RackDef.LevelName
            ?? GameProgressManager.Instance.OrNull()?.GetMaxLevelPassed().ToString(CultureInfo.InvariantCulture)
            ?? "na";
        if (PerformanceManager.Instance.OrNull() is not { } performance) facts["perfMgr"] = "null";
        else
        {
            facts["roomTransitionCount"] = $"{performance.TranstionCount}";
            if (GlobalHelper.IsInRoomState()) facts["secondsInRoom"] = $"{performance.SecondsInRoom:0}";
            if (GlobalHelper.IsInRoomState() && RoomManager.Instance.OrNull()?.GetCurrentZoneId() is { } zone) facts["curZone"] = zone;
        }

        return facts;
    }
}
