using MarzelMatch.Data;

/// <summary>The milestone rewards of the streak game.</summary>
[ProtoDerivedFromData(755)]
public class ProtoTestYourLuckMilestoneRewardData : ProtoData
{
    [Field(2)] public ProtoTestYourLuckMilestoneRewardDataItem[]? rewards { get; set; }
}
