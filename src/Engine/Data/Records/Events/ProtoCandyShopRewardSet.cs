using MarzelMatch.Data;

/// <summary>A card of the candy shop, with as many amounts as reward ids.</summary>
[ProtoDerivedFromData(705)]
public class ProtoCandyShopRewardSet : ProtoData
{
    [Field(2)] public string? rewardId { get; set; } // comma-separated reward ids
    [Field(3)] public string? amount { get; set; } // comma-separated amounts or durations
    [Field(4)] public int inventory { get; set; } // stock of the card
    [Field(5)] public int candyRequired { get; set; } // price in candy
    [Field(6)] public long timedRewardDuration { get; set; }
}
