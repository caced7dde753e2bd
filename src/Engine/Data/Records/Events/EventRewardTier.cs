using MarzelMatch.Data;

/// <summary>What is paid when an event's counter reaches a number.</summary>
public class EventRewardTier
{
    [Field(1)] public int gatherAmountRequired { get; set; }
    [Field(2)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts

    /// <summary>How often each is drawn, compared with the others, where only one is given; all alike without them.</summary>
    [Field(3)] public int[]? weights { get; set; }
}
