using MarzelMatch.Data;

/// <summary>What the own strokes of a race bring on the way, the fewest first.</summary>
[ProtoDerivedFromData(772)]
public class ZuzuvevedezUrizivMilestoneRewardData : ProtoData
{
    [Field(2)] public MilestoneInfo[]? milestoneInfoList { get; set; }
}
