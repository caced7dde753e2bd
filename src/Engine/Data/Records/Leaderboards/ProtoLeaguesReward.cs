using MarzelMatch.Data;

/// <summary>The rank rewards of the leagues.</summary>
[ProtoDerivedFromData(703)]
public class ProtoLeaguesReward : ProtoData
{
    [Field(2)] public ProtoLeaguesRewardItem[]? rewards { get; set; }
}
