using MarzelMatch.Data;

/// <summary>The scene of a story picture.</summary>
[ProtoDerivedFromData(270)]
public class ProtoVignetteScene : ProtoData
{
    [Field(10), NoEffect("content holds the scene")] public string? sceneFileName { get; set; }
    [Field(20)] public byte[]? content { get; set; }
}
