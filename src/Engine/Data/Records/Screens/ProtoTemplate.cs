using MarzelMatch.Data;

/// <summary>The path of one template object, under the record's id.</summary>
[ProtoDerivedFromData(300)]
public class ProtoTemplate : ProtoData
{
    [Field(10), DialogPathValidator("VignetteTemplates/")] public string? templatePath { get; set; }
}
