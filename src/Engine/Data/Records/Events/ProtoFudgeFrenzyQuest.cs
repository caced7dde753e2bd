using MarzelMatch.Data;

/// <summary>A quest of the fudge frenzy: task ids and the amounts asked for.</summary>
[ProtoDerivedFromData(721)]
public class ProtoFudgeFrenzyQuest : ProtoData
{
    [Field(1)] public int QuestNumber { get; set; }
    [Field(2)] public KeyValuePair<string, int>[]? fudgeFrenzyTasks { get; set; }
}
