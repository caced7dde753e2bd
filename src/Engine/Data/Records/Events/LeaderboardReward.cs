using MarzelMatch.Data;

/// <summary>For all from the last row's rank on up to this one; the first is 1.</summary>
public class LeaderboardReward
{
    [Field(1)] public int rankUpto { get; set; }
    [Field(2)] public KeyValuePair<string, int>[]? rewardItems { get; set; } // reward ids and amounts
}
