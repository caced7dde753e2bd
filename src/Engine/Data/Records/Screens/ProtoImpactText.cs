using MarzelMatch.Data;

/// <summary>A text called out over the board at the end of a turn.</summary>
[ProtoDerivedFromData(350)]
public class ProtoImpactText : ProtoData
{
    [Field(10)] public int count { get; set; }
    [Field(20), ProtoIdReferenceValidator(typeof(ProtoSound))] public string? audio { get; set; }
    [Field(40)] public string? locKey { get; set; }
    [Field(50)] public int minLevel { get; set; } // lowest level number, inclusive
    [Field(60)] public int maxLevel { get; set; } // highest level number, inclusive

    [StringReferenceValidator("Dialogs")] public string TextKey => "Impact_EOT_" + locKey;
}
