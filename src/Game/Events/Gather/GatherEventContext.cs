public class GatherEventContext : CountingEventContext
{
    public GatherEvent_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as GatherEvent_ScoreData;

    public int GetScoreMultiplier(ProtoArcadeLevel? level) => EventLevels.TypeOf(level) switch
    {
        EventLevelType.NewLevel => ScoreData?.newLevelScoreMultiplier ?? 1,
        EventLevelType.NewHardLevel => ScoreData?.hardLevelScoreMultiplier ?? 1,
        _ => 1,
    };

    /// <summary>Of the running level.</summary>
    public FruitBadges? Badges { get; set; }

    protected override int OnBoard => (Badges?.OnBoard ?? 0) * GetScoreMultiplier(GameSession.Rack.OrNull()?.RackDef.Level);

    public override string TypeName => ScoreData?.gatherType.ToString() ?? "unknown";
}
