using System.Globalization;
using System.Text;

/// <summary>How each stack was made and used: whoever sizes them wants to know.</summary>
public abstract partial class GameObjectPoolSystem
{
    private int _initializedOnLevel = -1;
    private int _initializedOnSeed = -1;

    public Stats? GetStats(string name) => _poolStats.GetValueOrDefault(name);

    public long GetCurrentMemoryUsed() => GC.GetTotalMemory(GarbageCollectWhenMeasuringMem);

    public void LogStatsToSplunk()
    {
        if (RackPlay.IsSimulating || !JXDebugLog.GetSplunkQRTSample("SplunkGOPSSampleRate", 0)) return;
        var entries = new StringBuilder();
        foreach (var s in _poolStats.Values.OrderBy(stats => stats.poolName, StringComparer.Ordinal))
            entries.Append(CultureInfo.InvariantCulture,
                $"pool:{s.poolName} pre:{(s.poolPreAllocated ? 1 : 0)} capacity:{s.poolCapacity} prefabBytes:{s.prefabSizeInBytes} itemsBytes:{s.itemsSizeInBytes} prefabMS:{s.prefabCreationTimeInMS} itemsMS:{s.itemsCreationTimeInMS} ondemandCnt:{s.numCreatedOnDemand} ondemandMS:{s.createdOnDemandTimeInMS} maxConcurrents:{s.maxConcurrents} |");
        JXDebugLog.SplunkLog("GameObjectPoolStats.v01", "", "", JXDebugLog.LogLevel.DEBUG, new()
        {
            ["racklevel"] = _initializedOnLevel.ToString(CultureInfo.InvariantCulture),
            ["rackseed"] = _initializedOnSeed.ToString(CultureInfo.InvariantCulture),
            ["doGC"] = GarbageCollectWhenMeasuringMem ? "1" : "0",
            ["profiling"] = "0",
            ["deviceMB"] = _deviceMemoryInMB.ToString(CultureInfo.InvariantCulture),
            ["poolMultiplier"] = _poolMultiplier.ToString(CultureInfo.InvariantCulture),
            ["entries"] = entries.ToString(),
        });
    }

    private long Growth(long before) => Math.Max(0, GetCurrentMemoryUsed() - before);

    public sealed class Stats
    {
        public string poolName = "";
        public bool poolPreAllocated;
        public int poolCapacity;
        public int poolCreationTimeInMS;
        public int prefabCreationTimeInMS;
        public long prefabSizeInBytes;
        public int itemsCreationTimeInMS;
        public long itemsSizeInBytes;
        public int numCreatedOnDemand;
        public int createdOnDemandTimeInMS;
        public int numConcurrents;
        public int maxConcurrents;
    }
}
