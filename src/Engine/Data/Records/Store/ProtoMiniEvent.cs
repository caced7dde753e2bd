using MarzelMatch.Data;

/// <summary>A mini event's power-up and icon.</summary>
[ProtoDerivedFromData(490)]
[NoEffect]
public class ProtoMiniEvent : ProtoData
{
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoPowerup))] public string? powerup { get; set; }
    [Field(3), IconReferenceValidator] public string? icon { get; set; }
}
