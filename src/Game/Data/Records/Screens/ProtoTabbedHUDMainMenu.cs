using MarzelMatch.Data;

/// <summary>One entry of the main menu of the tabbed HUD.</summary>
[ProtoDerivedFromData(430)]
public class ProtoTabbedHUDMainMenu : ProtoData
{
    [Field(2)] public string? menuItemLocKey { get; set; }
    [Field(3)] public string? spriteName { get; set; }
}
