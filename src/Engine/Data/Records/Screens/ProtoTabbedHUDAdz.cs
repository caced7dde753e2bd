using MarzelMatch.Data;

/// <summary>An advertisement in the tabbed menu.</summary>
[ProtoDerivedFromData(440)]
[NoEffect]
public class ProtoTabbedHUDAdz : ProtoData
{
    [Field(2)] public string? adzPath { get; set; }
    [Field(3)] public bool online { get; set; }
    [Field(4), StringReferenceValidator("Dialogs")] public string? messageLocKey { get; set; }
}
