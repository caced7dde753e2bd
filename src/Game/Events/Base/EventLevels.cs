/// <summary>Which levels count for events that run beside the journey. Each event asks here, and says itself what a level is worth.</summary>
public static class EventLevels
{
    /// <summary>The sooner a level is won, the more it brings.</summary>
    /// <param name="amounts">For a win at the first try, the second, and so on; all later ones bring what the last does.</param>
    /// <param name="attempt">From 1.</param>
    public static int AmountForTry(int[]? amounts, int attempt) =>
        attempt > 0 && amounts is { Length: > 0 } ? amounts[Math.Min(attempt, amounts.Length) - 1] : 0;

    /// <param name="takesReveals">The small levels that open something in a room count too, the first time.</param>
    public static EventLevelType TypeOf(ProtoArcadeLevel? level, bool takesReveals = false)
    {
        if (level == null || GameProgressManager.Instance.OrNull() is not { } progress || progress.GetLastUnlockedLevel() is not { } newest)
            return EventLevelType.InvalidLevel;
        switch (level.Kind.Events)
        {
            case EventPoints.Newest when level.levelNum > newest.levelNum: return EventLevelType.InvalidLevel;
            case EventPoints.Newest when level.name != newest.name || progress.IsLevelComplete(level.name): return EventLevelType.PreviousLevel;
            case EventPoints.Newest: return ProtoArcadeLevel.IsHardLevel(level.GetOrDecompressScript()) ? EventLevelType.NewHardLevel : EventLevelType.NewLevel;
            case EventPoints.FirstWin when takesReveals && !progress.IsLevelComplete(level.name): return EventLevelType.NewLevel;
            case EventPoints.Always when JXProtoDatabase.GetSetting(level.Kind.EventsSetting): return EventLevelType.NewLevel;
            default: return EventLevelType.InvalidLevel;
        }
    }
}
