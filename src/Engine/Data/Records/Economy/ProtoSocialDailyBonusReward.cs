using MarzelMatch.Data;

/// <summary>A reward of the social daily bonus.</summary>
[ProtoDerivedFromData(221)]
public class ProtoSocialDailyBonusReward : ProtoData
{
    [Field(2)] public string? rewardType { get; set; }
    [Field(3)] public int amount { get; set; }
    [Field(4)] public float dropRate { get; set; }
}
