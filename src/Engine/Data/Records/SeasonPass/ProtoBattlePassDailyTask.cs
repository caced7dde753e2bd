using MarzelMatch.Data;

/// <summary>The daily tasks of one bucket.</summary>
[ProtoDerivedFromData(706)]
public class ProtoBattlePassDailyTask : ProtoData
{
    [Field(2)] public ProtoBattlePassDailyTaskItem[]? tasks { get; set; }
}
