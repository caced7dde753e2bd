using MarzelMatch.Data;

/// <summary>Another game promoted inside this one.</summary>
[ProtoDerivedFromData(470)]
[NoEffect]
public class ProtoPromoGame : ProtoData
{
    [Field(2)] public string? androidBundleId { get; set; }
    [Field(3)] public string? iOSUrlSchema { get; set; }
    [Field(4)] public string? logoName { get; set; }
    [Field(5), IconReferenceValidator] public string? hudIconName { get; set; }
}
