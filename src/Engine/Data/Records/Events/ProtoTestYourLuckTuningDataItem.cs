/*
 * Describes one step of the streak game: the chance of a bomb, the cost in coins, the rewards and
 * six reward chances. streakNum is marked as having no effect since counting starts from the first
 * row, so a row's place in the list matters.
 */
using MarzelMatch.Data;

/// <summary>The tuning of one streak step.</summary>
public class ProtoTestYourLuckTuningDataItem
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2), NoEffect("sweets count from the first row on")] public int streakNum { get; set; }
    [Field(3)] public float bombProb { get; set; }
    [Field(4)] public int coinCost { get; set; }
    [Field(5)] public KeyValuePair<string, int>[]? rewardInfo { get; set; }
    [Field(6)] public float reward1Prob { get; set; }
    [Field(7)] public float reward2Prob { get; set; }
    [Field(8)] public float reward3Prob { get; set; }
    [Field(9)] public float reward4Prob { get; set; }
    [Field(10)] public float reward5Prob { get; set; }
    [Field(11)] public float reward6Prob { get; set; }
}
