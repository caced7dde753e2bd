using MarzelMatch.Data;

/// <summary>A box: one of its rewards is drawn when it opens.</summary>
public class TrackingBox
{
    [Field(1)] public int gatherAmountRequired { get; set; }
    [Field(2)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts

    /// <summary>How often each is drawn, compared with the others; all alike without them.</summary>
    [Field(3)] public int[]? weights { get; set; }
}
