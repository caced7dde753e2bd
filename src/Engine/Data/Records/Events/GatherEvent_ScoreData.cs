using MarzelMatch.Data;

/// <summary>What is gathered, and what it is worth.</summary>
[ProtoDerivedFromData(842)]
public class GatherEvent_ScoreData : BaseEvent_ScoreData
{
    [Field(1)] public EGatherType gatherType { get; set; }
    [Field(2)] public int newLevelScoreMultiplier { get; set; } = 1;
    [Field(3)] public int hardLevelScoreMultiplier { get; set; } = 1;

    /// <summary>The share of a lost level's points that the player keeps.</summary>
    [Field(4)] public float levelLossCollectionPercent { get; set; }

    // Badges in a level, and on its board at once
    [Field(5)] public int maxBadgesToCollect { get; set; }
    [Field(6)] public int minimumBadgesOnScreen { get; set; }
    [Field(7)] public int maximumBadgesOnScreen { get; set; }

    /// <summary>That new fruit brings one, from 0 to 1.</summary>
    [Field(8)] public float badgeDropChance { get; set; }
}
