using MarzelMatch.Data;

/// <summary>What somebody gets, and up to which number that holds.</summary>
public class CommunityEvent_RewardRowData
{
    [Field(1)] public float upTo { get; set; }
    [Field(2), ProtoIdArrayReferenceValidator(typeof(ProtoGameReward))] public KeyValuePair<string, int>[] rewards { get; set; } = [];
}
