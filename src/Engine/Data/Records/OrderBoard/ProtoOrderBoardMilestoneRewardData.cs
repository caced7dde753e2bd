using MarzelMatch.Data;

/// <summary>A milestone of the order board's experience points.</summary>
[ProtoDerivedFromData(731)]
public class ProtoOrderBoardMilestoneRewardData : ProtoData
{
    [Field(2)] public int cumulativeCxp { get; set; } // total points at which the milestone is reached
    [Field(3), NoEffect("the chest in rewardId says it")] public string? chest { get; set; }
    [Field(4)] public string? rewardId { get; set; }
    [Field(5)] public string? machineId { get; set; }
    [Field(6)] public int cxpRequired { get; set; } // points from the start of this milestone's span to cumulativeCxp
    [Field(7)] public string? region { get; set; }

    public string[] GetCxpAllRewardIds() => (rewardId ?? "").Split(',');

    public string GetCxpEndRewardId() => GetCxpAllRewardIds()[^1];
}
