using MarzelMatch.Data;

/// <summary>A table of overrides.</summary>
[ProtoDerivedFromData(319)]
[ProtoSkipOverrideCodeGen]
public class ProtoDataOverrideTable : ProtoData
{
    [Field(2)] public ProtoDataOverride[]? Entries { get; set; }
}
