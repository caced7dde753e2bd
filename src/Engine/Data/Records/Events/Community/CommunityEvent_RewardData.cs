using MarzelMatch.Data;

/// <summary>What neighbours get who cook together.</summary>
[ProtoDerivedFromData(847)]
public class CommunityEvent_RewardData : BaseEvent_RewardData
{
    [Field(1)] public CommunityEvent_QuestItemData[] quests { get; set; } = [];

    /// <summary>Percent by which each kettle is larger than the one before.</summary>
    [Field(2), IntRangeValidator(0, 100)] public int growth { get; set; }

    /// <summary>For the keenest of the week, by the sort of his team.</summary>
    [Field(3)] public CommunityEvent_RewardRowData[] mostValuable { get; set; } = [];

    /// <summary>When the team has filled no kettle: by how many percent of the first somebody has brought.</summary>
    [Field(4)] public CommunityEvent_RewardRowData[] consolation { get; set; } = [];
}
