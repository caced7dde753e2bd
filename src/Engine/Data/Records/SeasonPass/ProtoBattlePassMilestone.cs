using MarzelMatch.Data;

/// <summary>The milestone tiers of one bucket.</summary>
[ProtoDerivedFromData(708)]
public class ProtoBattlePassMilestone : ProtoData
{
    [Field(2)] public ProtoBattlePassMilestoneItem[]? milestones { get; set; }
}
