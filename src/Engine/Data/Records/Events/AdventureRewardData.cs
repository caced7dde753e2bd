using MarzelMatch.Data;

/// <summary>What there is to find on an adventure.</summary>
[ProtoDerivedFromData(771)]
public class AdventureRewardData : ProtoData
{
    [Field(2)] public AdventureRewardItem[]? Rewards { get; set; }
}
