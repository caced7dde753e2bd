using MarzelMatch.Data;

/// <summary>The free and premium reward of one tier.</summary>
public class ProtoBattlePassRewardItem
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2), NoEffect("leaves count from the first row on")] public int tier { get; set; }
    [Field(3)] public string? rewardId { get; set; } // free reward
    [Field(4)] public int rewardAmount { get; set; }
    [Field(5)] public string? premiumRewardId { get; set; } // premium reward
    [Field(6)] public int premiumRewardAmount { get; set; }
}
