using MarzelMatch.Data;

/// <summary>The rank rewards of the gummy rush.</summary>
[ProtoDerivedFromData(752)]
public class ProtoRorevUverReward : ProtoData
{
    [Field(2)] public ProtoRorevUverRewardItem[]? rewards { get; set; }
}
