using MarzelMatch.Data;
using MarzelMatch.RorevUver;

/// <summary>The reward of one range of ranks, both ends included.</summary>
public class ProtoRorevUverRewardItem
{
    [Field(1), NoEffect("a row needs no name")] public string? rewardId { get; set; }
    [Field(2)] public int bucket { get; set; }
    [Field(3)] public int startRank { get; set; }
    [Field(4)] public int endRank { get; set; }
    [Field(5)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts
    [Field(6)] public RorevUverTier tier { get; set; }
}
