using MarzelMatch.Data;

/// <summary>What somebody gets whose team has filled no kettle.</summary>
public class ConsolationRewardItemData
{
    /// <summary>By how many percent of it he has brought: "lt5", "5to10", "10to20" or "gt20".</summary>
    [Field(1)] public string SlabId { get; set; } = "";

    [Field(2), ProtoIdArrayReferenceValidator(typeof(ProtoGameReward))] public KeyValuePair<string, int>[] Rewards { get; set; } = [];
}
