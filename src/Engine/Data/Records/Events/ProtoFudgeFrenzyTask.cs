/*
 * Describes a task by id, amount and icon; the record as a whole is marked as having no effect.
 */
using MarzelMatch.Data;

/// <summary>A task of the event.</summary>
[ProtoDerivedFromData(722)]
[NoEffect]
public class ProtoFudgeFrenzyTask : ProtoData
{
    [Field(1)] public string? taskID { get; set; }
    [Field(2)] public int taskAmount { get; set; }
    [Field(3), IconReferenceValidator] public string? taskIcon { get; set; }
}
