using System.Globalization;

/// <summary>Writes down now and then how much memory the game takes, in a level and at home.</summary>
public partial class PerformanceManager
{
    private const int UsualInterval = 300;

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
        var report = new Dictionary<string, string>
        {
            ["rssMb"] = Number(memory.GetRssMb()),
            ["hwmMb"] = Number(memory.GetHwmMb()),
            ["roomTransitionCount"] = Number(TranstionCount),
            ["reloadCount"] = Number(JXGameManager.ReloadCount),
            ["dpl"] = $"{CurrentDevicePerfLevel}",
        };
        if (RoomManager.Instance.OrNull() is { } rooms)
        {
            report["secondsInRoom"] = Number(SecondsInRoom);
            report["zone"] = rooms.GetCurrentZoneId() ?? "";
        }

        report["rackLevel"] = GameSession.Instance.Exists() ? TransitionManager.Instance.OrNull()?.CurrentLevel?.name ?? "na" : "na";
        JXDebugLog.SplunkLog(message, "PerformanceManager", extraKVPs: report);
    }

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
