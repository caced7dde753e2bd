/*
 * Ties a daily level to its region and level by their ids; the replay limit and the level type are
 * marked as having no effect.
 */
using MarzelMatch.Data;

/// <summary>A daily level.</summary>
[ProtoDerivedFromData(701)]
public class ProtoDailyLevel : ProtoData
{
    [Field(3), NoEffect("everybody tries it as often as he likes")] public int replayLimit { get; set; }
    [Field(6), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionId { get; set; }
    [Field(7)] public string? levelId { get; set; }
    [Field(8), NoEffect("the level's script says it")] public DailyLevelType levelType { get; set; }
}
