using MarzelMatch.Data;

/// <summary>The rewards for squad levels.</summary>
[ProtoDerivedFromData(745)]
public class ProtoSquadsLevelUpReward : ProtoData
{
    [Field(2)] public ProtoSquadsLevelUpRewardItem[]? rewards { get; set; }
}
