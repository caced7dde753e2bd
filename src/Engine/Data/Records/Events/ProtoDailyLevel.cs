using MarzelMatch.Data;

/// <summary>A daily level.</summary>
[ProtoDerivedFromData(701)]
public class ProtoDailyLevel : ProtoData
{
    [Field(3)] public int replayLimit { get; set; }
    [Field(6), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionId { get; set; }
    [Field(7)] public string? levelId { get; set; }
    [Field(8)] public DailyLevelType levelType { get; set; }
}
