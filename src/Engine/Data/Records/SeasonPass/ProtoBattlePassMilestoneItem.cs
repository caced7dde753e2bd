using MarzelMatch.Data;

/// <summary>One tier of the pass.</summary>
public class ProtoBattlePassMilestoneItem
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2)] public int tier { get; set; }
    [Field(3)] public int targetPoint { get; set; } // the tier is reached when the collected points are at least this value
}
