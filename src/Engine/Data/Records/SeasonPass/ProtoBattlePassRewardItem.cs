using MarzelMatch.Data;

/// <summary>The free and premium reward of one tier.</summary>
public class ProtoBattlePassRewardItem
{
    [Field(1)] public string? tuningId { get; set; }
    [Field(2)] public int tier { get; set; }
    [Field(3)] public string? rewardId { get; set; } // free reward
    [Field(4)] public int rewardAmount { get; set; }
    [Field(5)] public string? premiumRewardId { get; set; } // premium reward
    [Field(6)] public int premiumRewardAmount { get; set; }
}
