using MarzelMatch.Data;

/// <summary>Prizes of one sort, and how often the wheel stops at one.</summary>
public class RewardTierInfo
{
    [Field(1)] public KeyValuePair<string, int>[]? rewardInfos { get; set; } // reward ids and amounts

    /// <summary>So many of them hang on a full wheel.</summary>
    [Field(2)] public int selectionCount { get; set; } = 3;

    /// <summary>Its weight at the first turn of a full wheel, at the second, up to the ninth; the tenth has no choice.</summary>
    [Field(3)] public float[]? dropRates { get; set; }
}
