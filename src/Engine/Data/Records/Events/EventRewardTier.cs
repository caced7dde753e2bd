using MarzelMatch.Data;

/// <summary>What is paid when an event's counter reaches a number.</summary>
public class EventRewardTier
{
    [Field(1)] public int gatherAmountRequired { get; set; }
    [Field(2)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts

    /// <summary>How often each is drawn, compared with the others, where only one is given; all alike without them.</summary>
    [Field(3)] public int[]? weights { get; set; }

    /// <summary>It lies there wrapped. Otherwise one sees what it is.</summary>
    [Field(4)] public bool useGiftbox { get; set; } = true;

    /// <summary>Its picture, unwrapped; without one, that of its first reward.</summary>
    [Field(5), IconReferenceValidator] public string tierIconName { get; set; } = "";

    public string TierIconName =>
        tierIconName != "" ? tierIconName : rewardInfo is [var first, ..] ? JXProtoDatabase.GetDataByTypeAndId<ProtoGameReward>(first.Key)?.IconName ?? "" : "";

    /// <summary>The same for another number.</summary>
    public EventRewardTier At(int amount)
    {
        var other = (EventRewardTier)MemberwiseClone();
        other.gatherAmountRequired = amount;
        return other;
    }
}
