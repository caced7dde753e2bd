using MarzelMatch.Data;

/// <summary>The reward of one squad level.</summary>
public class ProtoSquadsLevelUpRewardItem
{
    [Field(1), NoEffect("a row needs no name")] public string? rewardId { get; set; }
    [Field(2)] public int level { get; set; }
    [Field(3)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts
    [Field(4), NoEffect("the sheet has one picture for all")] public string? boxIcon { get; set; }
}
