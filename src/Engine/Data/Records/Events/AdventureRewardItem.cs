using MarzelMatch.Data;

/// <summary>Lies beside a step of a path, at its end, or in the chest for all of them.</summary>
public class AdventureRewardItem
{
    /// <summary>The path, or "final" for the chest.</summary>
    [Field(1)] public string? PathId { get; set; }

    /// <summary>The step, counted from 1; 0 for the end of the path.</summary>
    [Field(2)] public int Level { get; set; }

    [Field(3), ProtoIdReferenceValidator(typeof(ProtoGameReward))] public string? RewardId { get; set; }
    [Field(4)] public int Amount { get; set; }
    [Field(5)] public string? Extra { get; set; }
}
