using MarzelMatch.Data;

/// <summary>One entry of the main menu of the tabbed HUD.</summary>
[ProtoDerivedFromData(430)]
public class ProtoTabbedHUDMainMenu : ProtoData
{
    [Field(2), StringReferenceValidator("Dialogs")] public string? menuItemLocKey { get; set; }
    [Field(3), IconReferenceValidator] public string? spriteName { get; set; }
}
