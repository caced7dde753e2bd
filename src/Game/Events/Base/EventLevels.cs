/// <summary>Which levels count for events that run beside the journey. Each event asks here, and says itself what a level is worth.</summary>
public static class EventLevels
{
    /// <param name="takesReveals">The small levels that open something in a room count too, the first time.</param>
    public static EventLevelType TypeOf(ProtoArcadeLevel? level, bool takesReveals = false)
    {
        if (level == null || GameProgressManager.Instance.OrNull() is not { } progress || progress.GetLastUnlockedLevel() is not { } newest) return EventLevelType.InvalidLevel;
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
