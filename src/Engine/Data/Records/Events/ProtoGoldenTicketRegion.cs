/*
 * Gives a region of the golden-ticket event its theme and level set; the stage is marked as having
 * no effect.
 */
using MarzelMatch.Data;

/// <summary>A region played in the golden-ticket event.</summary>
[ProtoDerivedFromData(606)]
public class ProtoGoldenTicketRegion : ProtoData
{
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionId { get; set; }
    [Field(3)] public GoldenTicketTheme theme { get; set; }
    [Field(4), NoEffect] public int stage { get; set; }
    [Field(5)] public int levelset { get; set; }
}
