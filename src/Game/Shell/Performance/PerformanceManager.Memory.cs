using System.Globalization;
using Orvane.Core.Platform;

/// <summary>Writes down now and then how much memory the game takes, in a level and at home.</summary>
public partial class PerformanceManager
{
    private const int UsualInterval = 300;
    private const float Megabyte = 1 << 20;

    private float countdownToNextGameMemoryStat = UsualInterval;
    private float countdownToNextRoomMemoryStat = UsualInterval;
    private float _roomSince;

    /// <summary>How often a room was built in this run.</summary>
    public int TranstionCount { get; private set; }

    /// <summary>Since one was built last.</summary>
    public float SecondsInRoom => StageClock.UnscaledNow - _roomSince;

    public void RecordMemoryUsage(string message)
    {
        var memory = JXPlugin.GetMemoryUsage();
        var whole = GC.GetGCMemoryInfo();
        var report = new Dictionary<string, string>
        {
            ["rssMb"] = Number(memory.GetRssMb()),
            ["hwmMb"] = Number(memory.GetHwmMb()),
            ["availableMemoryMb"] = Number((whole.TotalAvailableMemoryBytes - whole.MemoryLoadBytes) / Megabyte),
            ["roomTransitionCount"] = Number(TranstionCount),
            ["reloadCount"] = Number(JXGameManager.ReloadCount),
            ["dpl"] = $"{CurrentDevicePerfLevel}",
        };
        if (RoomManager.Instance.OrNull() is { } rooms)
        {
            report["pipkinHollinCount"] = Number(RoomEntityManager.Instance.OrNull()?.CountActive(RoomEntityManager.RoomEntityType.PipkinHollin) ?? 0);
            report["critterCount"] = Number(RoomEntityManager.Instance.OrNull()?.CountActive(RoomEntityManager.RoomEntityType.Critter) ?? 0);
            report["secondsInRoom"] = Number(SecondsInRoom);
            report["zone"] = rooms.GetCurrentZoneId() ?? "";
        }

        report["rackLevel"] = GameSession.Instance.Exists() ? TransitionManager.Instance.OrNull()?.CurrentLevel?.name ?? "na" : "na";
        JXDebugLog.SplunkLog(message, "PerformanceManager", extraKVPs: report);
    }

    /// <summary>On what machine the game plays, once at its start: who mends a slow one wants to know it.</summary>
    private void LogPerfInfoToSplunk() => JXDebugLog.SplunkLog("DevicePerfInfo.v02", extraKVPs: new()
    {
        ["deviceUID"] = DeviceInfo.DeviceUniqueIdentifier,
        ["deviceNameSys"] = Machine.SystemName,
        ["sysMem"] = Number((float)DeviceInfo.DeviceMemoryMB),
        ["cpuCount"] = Number(Environment.ProcessorCount),
        ["gpuName"] = Machine.GraphicsCard,
        ["currentWidth"] = Number(Screen.Width),
        ["currentHeight"] = Number(Screen.Height),
        ["rtResolutionScale"] = _deviceOverrideResolutionScale.ToString(CultureInfo.InvariantCulture),
        ["qlocLocale"] = QLocManager.Instance.OrNull()?.Locale ?? "",
        ["cultureLocale"] = CultureInfo.CurrentCulture.Name,
        ["dbMatched"] = $"{lastMatchedProtoDeviceDBEntry != null}",
        ["dbId"] = lastMatchedProtoDeviceDBEntry?.id ?? "",
        ["dpl"] = $"{CurrentDevicePerfLevel}",
    });

    private static string Number(float value) => value.ToString("0", CultureInfo.InvariantCulture);

    private void OnRoomLoaded()
    {
        _roomSince = StageClock.UnscaledNow;
        TranstionCount++;
    }

    private void CountDownToMemoryReports()
    {
        if (JXGlobals.GetManager<JXGameStateManager>() is not { } states) return;
        if (IsDue(ref countdownToNextGameMemoryStat, "GameMemoryMonitorIntervalSeconds") && states.IsTypeInStack<GameState>()) RecordMemoryUsage("GameMemoryUsageReport");
        if (IsDue(ref countdownToNextRoomMemoryStat, "RoomMemoryMonitorIntervalSeconds") && states.IsTypeInStack<RoomState>()) RecordMemoryUsage("RoomMemoryUsageReport");
    }

    private static bool IsDue(ref float countdown, string interval)
    {
        if ((countdown -= StageClock.Delta) > 0) return false;
        countdown = JXQRuntime.GetOrDefault(interval, UsualInterval);
        return true;
    }
}
