/// <summary>Moves the clock on, until the game ends.</summary>
public static class TimeEntries
{
    [DebugMenuCallable("An hour later")]
    public static void AddHour() => DebugMenu.Tell("later 1");

    [DebugMenuCallable("A day later")]
    public static void AddDay() => DebugMenu.Tell("later 24");

    [DebugMenuCallable("A week later")]
    public static void AddWeek() => DebugMenu.Tell("later 168");

    [DebugMenuCallable("Take part in all events")]
    public static void JoinEvents() => DebugMenu.Tell("join");

    [DebugMenuCallable("All events are over")]
    public static void EndEvents() => DebugMenu.Tell("events over");
}
