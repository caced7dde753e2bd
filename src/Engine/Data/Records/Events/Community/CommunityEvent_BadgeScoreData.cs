using MarzelMatch.Data;

/// <summary>What lies on the fruit while neighbours cook together, and what it counts.</summary>
[ProtoDerivedFromData(846)]
public class CommunityEvent_BadgeScoreData : BaseEvent_ScoreData
{
    /// <summary>Wherever several could come, the first does.</summary>
    [Field(1)] public CommunityEvent_BadgeData[] badges { get; set; } = [];

    [Field(2)] public ECommunityType communityType { get; set; }

    /// <summary>So many times it counts in a level that was never won, and in a hard one.</summary>
    [Field(3)] public int newLevelScoreMultiplier { get; set; } = 1;
    [Field(4)] public int hardLevelScoreMultiplier { get; set; } = 1;
}
