using MarzelMatch.Data;

/// <summary>One instance of the fudge frenzy event with its quests.</summary>
[ProtoDerivedFromData(720)]
public class ProtoFudgeFrenzyEventInstance : ProtoData
{
    [Field(2)] public ProtoFudgeFrenzyQuest[]? fudgeFrenzyQuests { get; set; }
}
