using MarzelMatch.Data;

/// <summary>The script that stands in for a level's own while level tests are on.</summary>
[ProtoDerivedFromData(347)]
public class ProtoLevelABTesting : ProtoData
{
    [Field(15)] public string? levelName { get; set; }
    [Field(16)] public string? overrideScriptName { get; set; }
}
