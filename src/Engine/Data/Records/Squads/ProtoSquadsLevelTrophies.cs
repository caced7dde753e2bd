using MarzelMatch.Data;

/// <summary>The trophies a squad needs in total to reach a level.</summary>
[ProtoDerivedFromData(748)]
public class ProtoSquadsLevelTrophies : ProtoData
{
    [Field(2)] public int level { get; set; }
    [Field(3)] public int totalTrophiesRequired { get; set; }
}
