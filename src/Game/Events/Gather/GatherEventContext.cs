public class GatherEventContext : CountingEventContext
{
    public GatherEvent_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as GatherEvent_ScoreData;

    public override string TypeName => ScoreData?.gatherType.ToString() ?? "unknown";
}
