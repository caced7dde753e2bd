using MarzelMatch.Data;

/// <summary>The lists of the dialog manager.</summary>
[ProtoDerivedFromData(120)]
[ProtoSkipOverrideCodeGen]
public class ProtoUIManagerData : ProtoData
{
    [Field(2)] public string[]? atlasTemplates { get; set; }
    [Field(3), DialogPathValidator] public string[]? dialogTemplates { get; set; }
    [Field(5)] public Dictionary<string, string>? templateNameFromComponentType { get; set; } // component type name to template name
    [Field(6)] public Dictionary<string, string>? featureNameFromTemplateName { get; set; } // template name to feature name
}
