using MarzelMatch.Data;

/// <summary>The tier rewards of one bucket.</summary>
[ProtoDerivedFromData(709)]
public class ProtoBattlePassReward : ProtoData
{
    [Field(2)] public ProtoBattlePassRewardItem[]? rewards { get; set; }
}
