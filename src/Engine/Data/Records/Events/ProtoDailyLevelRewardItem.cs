/*
 * Pairs a rank threshold with reward ids and amounts, as one row of the list in
 * ProtoDailyLevelReward.
 */
using MarzelMatch.Data;

/// <summary>A reward of the daily level.</summary>
public class ProtoDailyLevelRewardItem
{
    [Field(1), NoEffect("a row needs no name")] public string? rewardId { get; set; }
    [Field(3)] public int rankThreshold { get; set; }
    [Field(4)] public KeyValuePair<string, int>[]? rewardInfo { get; set; }
}
