using MarzelMatch.Data;

/// <summary>A bucket of players, chosen by an expression.</summary>
[ProtoDerivedFromData(711)]
public class ProtoBattlePassBucket : ProtoData
{
    [Field(2)] public string? bucket { get; set; }
    [Field(3)] public ProtoExpression? expression { get; set; }
}
