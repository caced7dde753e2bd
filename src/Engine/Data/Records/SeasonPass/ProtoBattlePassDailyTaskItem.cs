using MarzelMatch.Data;

/// <summary>The two tasks of one day.</summary>
public class ProtoBattlePassDailyTaskItem
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2)] public int day { get; set; } // day of the season the entry is for
    [Field(3)] public string? task1Id { get; set; }
    [Field(4)] public int task1MilestonePoint { get; set; } // points the first task earns
    [Field(5)] public int task1TargetAmount { get; set; }
    [Field(6)] public string? task2Id { get; set; }
    [Field(7)] public int task2MilestonePoint { get; set; } // points the second task earns
    [Field(8)] public int task2TargetAmount { get; set; }
}
