using MarzelMatch.Data;

/// <summary>The reward of one rank.</summary>
public class ProtoSquadsWeeklyRaceRewardItem
{
    [Field(1)] public string? rewardId { get; set; }
    [Field(2)] public int rank { get; set; }
    [Field(3)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts
    [Field(4)] public string? boxIcon { get; set; }
}
