using MarzelMatch.Data;

/// <summary>What there is when a race is over.</summary>
[ProtoDerivedFromData(773)]
public class ZuzuvevedezUrizivEndRewardData : ProtoData
{
    /// <summary>For everybody in the boat that has won.</summary>
    [Field(2)] public KeyValuePair<string, int>[]? trophyReward { get; set; }

    [Field(3)] public LeaderboardReward[]? leaderboardRewardList { get; set; }
}
