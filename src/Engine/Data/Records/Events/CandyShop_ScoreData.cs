using MarzelMatch.Data;

/// <summary>What levels bring for the stall.</summary>
[ProtoDerivedFromData(891)]
public class CandyShop_ScoreData : BaseEvent_ScoreData
{
    /// <summary>What lies in the jar of who has never been there.</summary>
    [Field(1)] public int candyCount { get; set; }

    /// <summary>For a win at the first try, the second, and so on; all later ones bring what the last does.</summary>
    [Field(2)] public int[]? candyRewardAmount { get; set; }
}
