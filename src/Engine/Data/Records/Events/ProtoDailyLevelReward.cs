using MarzelMatch.Data;

/// <summary>The rewards of the daily level by rank.</summary>
[ProtoDerivedFromData(702)]
public class ProtoDailyLevelReward : ProtoData
{
    [Field(2)] public ProtoDailyLevelRewardItem[]? rewards { get; set; }
}
