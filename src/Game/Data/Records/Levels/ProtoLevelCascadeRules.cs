using MarzelMatch.Data;

/// <summary>A script of rules for the board's cascades.</summary>
[ProtoDerivedFromData(600)]
public class ProtoLevelCascadeRules : ProtoData
{
    [Field(2)] public string? scriptFile { get; set; } // name of the rules script
    [Field(3)] public byte[]? scriptBytes { get; set; } // compressed
}
