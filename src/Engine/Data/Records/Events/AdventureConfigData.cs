using MarzelMatch.Data;

/// <summary>An adventure: its paths, and what lies beside them.</summary>
[ProtoDerivedFromData(770)]
public class AdventureConfigData : ProtoData
{
    [Field(2)] public AdventurePathData[]? PathsData { get; set; }
    [Field(3), ProtoIdReferenceValidator(typeof(AdventureRewardData))] public string? RewardDataId { get; set; }
}
