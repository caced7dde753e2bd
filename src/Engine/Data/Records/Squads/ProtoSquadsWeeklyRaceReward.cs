using MarzelMatch.Data;

/// <summary>The rewards of the weekly squad race.</summary>
[ProtoDerivedFromData(747)]
public class ProtoSquadsWeeklyRaceReward : ProtoData
{
    [Field(2)] public ProtoSquadsWeeklyRaceRewardItem[]? rewards { get; set; }
}
