using MarzelMatch.Data;

/// <summary>What lies on the fruit while neighbours cook together.</summary>
[ProtoDerivedFromData(846)]
public class CommunityEvent_BadgeScoreData : BaseEvent_ScoreData
{
    /// <summary>Wherever several could come, the first does.</summary>
    [Field(1)] public CommunityEvent_BadgeData[] badges { get; set; } = [];
}
