using MarzelMatch.Data;

/// <summary>The first kettle of a team. Each further one is larger by the same share, and so is what it brings.</summary>
public class CommunityEvent_QuestItemData
{
    /// <summary>For which teams: the number before the "_" in the name of their group.</summary>
    [Field(1)] public int bucket { get; set; }

    /// <summary>By which of several sorts is played. Where that one is missing, the first holds.</summary>
    [Field(2)] public string tuning { get; set; } = "";

    [Field(3), IntRangeValidator(1, 1_000_000)] public int targetScore { get; set; }

    /// <summary>For whoever had filled it alone.</summary>
    [Field(4), ProtoIdArrayReferenceValidator(typeof(ProtoGameReward))] public KeyValuePair<string, int>[] rewards { get; set; } = [];
}
