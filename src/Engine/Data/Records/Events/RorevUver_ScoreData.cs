using MarzelMatch.Data;

/// <summary>What new levels bring for the big jelly.</summary>
[ProtoDerivedFromData(950)]
public class RorevUver_ScoreData : BaseEvent_ScoreData
{
    /// <summary>Crystals for a win at the first try, the second, and so on; all later ones bring what the last does.</summary>
    [Field(1)] public int[]? shardsRewardAmount { get; set; }
}
