using MarzelMatch.Data;

/// <summary>A boost that a level can start with.</summary>
[ProtoDerivedFromData(601)]
[NoEffect]
public class ProtoLevelLoadBoost : ProtoData
{
    [Field(2)] public string? boostId { get; set; }
    [Field(3), ProtoIdReferenceValidator(typeof(ProtoPowerup))] public string? powerupId { get; set; }
    [Field(4)] public string? templateName { get; set; }
}
