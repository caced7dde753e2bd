using MarzelMatch.Data;

/// <summary>One seasonal task.</summary>
public class ProtoBattlePassSeasonalTaskItem
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2)] public string? taskId { get; set; }
    [Field(3)] public int targetAmount { get; set; }
    [Field(4)] public int milestonePoint { get; set; }
}
