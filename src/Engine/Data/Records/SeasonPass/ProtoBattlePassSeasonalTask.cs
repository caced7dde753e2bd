using MarzelMatch.Data;

/// <summary>The seasonal tasks of one bucket.</summary>
[ProtoDerivedFromData(707)]
public class ProtoBattlePassSeasonalTask : ProtoData
{
    [Field(2)] public ProtoBattlePassSeasonalTaskItem[]? tasks { get; set; }
}
