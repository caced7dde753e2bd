public class GatherEventContext : CountingEventContext
{
    public GatherEvent_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as GatherEvent_ScoreData;

    public int GetScoreMultiplier(ProtoArcadeLevel? level) => EventLevels.TypeOf(level) switch
    {
        EventLevelType.NewLevel => ScoreData?.newLevelScoreMultiplier ?? 1,
        EventLevelType.NewHardLevel => ScoreData?.hardLevelScoreMultiplier ?? 1,
        _ => 1,
    };

    public override string TypeName => ScoreData?.gatherType.ToString() ?? "unknown";
}
