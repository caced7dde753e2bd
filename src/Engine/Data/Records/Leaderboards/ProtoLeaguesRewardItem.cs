using MarzelMatch.Data;

/// <summary>The reward of one band of ranks; the items of a tier stand in ascending order of their threshold.</summary>
public class ProtoLeaguesRewardItem
{
    [Field(1), NoEffect("a row needs no name")] public string? rewardId { get; set; }
    [Field(2)] public int tier { get; set; }
    [Field(3)] public int rankThreshold { get; set; } // exclusive upper bound of the rank band
    [Field(4)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts
    [Field(5)] public string? crateIcon { get; set; }
}
