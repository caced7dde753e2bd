/// <summary>How far somebody is with a sweet.</summary>
public sealed class EOCBoxItemState
{
    /// <summary>Of its recipe, when he cooked for it last.</summary>
    public int PercentProgressed { get; set; }

    /// <summary>Counted from 0; -1 before the first course is done.</summary>
    public int MaximumTierCompleted { get; set; } = -1;

    /// <summary>The most levels that he has ever won for it in one week.</summary>
    public int MaximumLevelProgressed { get; set; }

    public int TimesClaimed { get; private set; }

    /// <summary>Unix seconds; 0 when he hasn't made it yet.</summary>
    public long ClaimedDate { get; private set; }

    public void IncreaseClaimCounter() => (TimesClaimed, ClaimedDate) = (TimesClaimed + 1, JXTime.CurrentServerTimeWithOffset);

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "percent_progress", PercentProgressed }, { "max_tier_progressed", MaximumTierCompleted }, { "max_level_progressed", MaximumLevelProgressed },
        { "claimed", TimesClaimed }, { "claim_date", ClaimedDate },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        PercentProgressed = OrvaneUtil.GetOrDefault(data, "percent_progress", 0);
        MaximumTierCompleted = OrvaneUtil.GetOrDefault(data, "max_tier_progressed", -1);
        MaximumLevelProgressed = OrvaneUtil.GetOrDefault(data, "max_level_progressed", 0);
        TimesClaimed = OrvaneUtil.GetOrDefault(data, "claimed", 0);
        ClaimedDate = OrvaneUtil.GetOrDefault(data, "claim_date", 0L);
    }
}
