using MarzelMatch.Data;

/// <summary>The rewards for a band of stars spent.</summary>
[ProtoDerivedFromData(756)]
public class ProtoStarSinkCohort3RewardData : ProtoData
{
    [Field(2)] public int minCoins { get; set; }
    [Field(3)] public int maxCoins { get; set; } // -1 for no upper bound
    [Field(4)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts
}
