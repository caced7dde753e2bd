using MarzelMatch.Data;

/// <summary>Something to be found in a room.</summary>
[ProtoDerivedFromData(134)]
public class ProtoDiscoverable : ProtoData
{
    [Field(2)] public int cost { get; set; }
    [Field(3)] public string? rewardId { get; set; }
    [Field(4)] public int rewardAmount { get; set; }
    [Field(5)] public string? locString { get; set; }
    [Field(6), NoEffect("it is always Marzel who speaks about it")] public string? characterSpriteId { get; set; }
    [Field(7)] public string? socketId { get; set; }
    [Field(8)] public string? locString2 { get; set; }
    [Field(9), NoEffect("it is always Marzel who speaks about it")] public string? animState { get; set; }

    /// <summary>Its own amount, unless a setting speaks for its reward. Nobody finds less than nothing.</summary>
    public int GetModifiedRewardAmount() =>
        !string.IsNullOrEmpty(rewardId) && rewardId == JXProtoDatabase.GetSetting("discoverables_reward")
        && (int)JXProtoDatabase.GetSetting("discoverables_amount") is > 0 and var amount ? amount : rewardAmount;
}
