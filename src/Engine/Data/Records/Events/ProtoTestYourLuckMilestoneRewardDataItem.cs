/*
 * Pairs a milestone's id with its rewards, as one row of the list in
 * ProtoTestYourLuckMilestoneRewardData; tuningId is marked as having no effect.
 */
using MarzelMatch.Data;

/// <summary>The reward of one milestone.</summary>
public class ProtoTestYourLuckMilestoneRewardDataItem
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2)] public string? milestoneId { get; set; }
    [Field(3)] public KeyValuePair<string, int>[]? rewardInfo { get; set; }
}
