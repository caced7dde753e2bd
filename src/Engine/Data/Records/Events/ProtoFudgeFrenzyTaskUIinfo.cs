using MarzelMatch.Data;

/// <summary>How a task of that id is shown.</summary>
[ProtoDerivedFromData(723)]
[NoEffect]
public class ProtoFudgeFrenzyTaskUIinfo : ProtoData
{
    [Field(3), IconReferenceValidator] public string? taskIcon { get; set; }
    [Field(4)] public string? taskLocKey { get; set; }
}
