using MarzelMatch.Data;

/// <summary>One task of a quest.</summary>
public class ProtoQuestTask
{
    public ProtoQuestTask() { }

    public ProtoQuestTask(string id, string quest) => (this.id, this.quest) = (id, quest);

    [Field(1)] public string? id { get; set; }
    [Field(2)] public string? quest { get; set; }
    [Field(3)] public QuestTaskType type { get; set; }
    [Field(4), NoEffect] public string? subtype { get; set; }
    [Field(5)] public string? param { get; set; }
    [Field(6)] public int amount { get; set; }
    [Field(10), IconReferenceValidator] public string? icon { get; set; }
    [Field(11), NoEffect] public string? shortcutName { get; set; }
    [Field(12)] public ProtoExpression? shortcut { get; set; }
    [Field(13)] public int hardCash { get; set; } // for so much gold somebody else does it; 0: nobody
    [Field(14), NoEffect] public string? param2 { get; set; }
    [Field(15), NoEffect("hardCash is the price")] public int sale { get; set; }
    [Field(16)] public int softCash { get; set; }

    public int runtimeProgress { get; set; }

    public override string ToString() => $"{id} : {runtimeProgress}";
}
