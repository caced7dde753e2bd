using MarzelMatch.Data;

/// <summary>The rewards of a seven-day calendar: for each day a list of reward ids and one of amounts, separated by commas.</summary>
[ProtoDerivedFromData(700)]
public class ProtoDailyBonusV2RewardSet : ProtoData
{
    [Field(2)] public string? Day1_Reward { get; set; }
    [Field(3)] public string? Day1_Reward_Amount { get; set; }
    [Field(4)] public string? Day2_Reward { get; set; }
    [Field(5)] public string? Day2_Reward_Amount { get; set; }
    [Field(6)] public string? Day3_Reward { get; set; }
    [Field(7)] public string? Day3_Reward_Amount { get; set; }
    [Field(8)] public string? Day4_Reward { get; set; }
    [Field(9)] public string? Day4_Reward_Amount { get; set; }
    [Field(10)] public string? Day5_Reward { get; set; }
    [Field(11)] public string? Day5_Reward_Amount { get; set; }
    [Field(12)] public string? Day6_Reward { get; set; }
    [Field(13)] public string? Day6_Reward_Amount { get; set; }
    [Field(14)] public string? Day7_Reward { get; set; }
    [Field(15)] public string? Day7_Reward_Amount { get; set; }
}
