using MarzelMatch.Data;

/// <summary>A particle effect that is pooled in advance.</summary>
[ProtoDerivedFromData(610)]
public class ProtoParticles : ProtoData
{
    [Field(2), DialogPathValidator] public string? TemplateName { get; set; }
    [Field(3)] public int PoolSize { get; set; }
    [Field(4)] public bool RequireIOS { get; set; }
    [Field(5)] public string? RackFeature { get; set; }
}
