using MarzelMatch.Data;

/// <summary>So many points bring that.</summary>
public class MilestoneInfo
{
    [Field(1)] public string? milestoneID { get; set; }
    [Field(2)] public int targetPoints { get; set; }
    [Field(3)] public KeyValuePair<string, int>[]? rewardItems { get; set; } // reward ids and amounts
}
