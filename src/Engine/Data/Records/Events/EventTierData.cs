using System.Globalization;
using MarzelMatch.Data;

/// <summary>The gifts along an event's counter.</summary>
public abstract class EventTierData : BaseEvent_RewardData
{
    private string? _overrideText;
    private EventRewardTier[] _sorted = [];

    [Field(1)] public EventRewardTier[]? tiers { get; set; }

    /// <summary>The setting that may name other numbers for the gifts: "100,250,400". An entry that is no number leaves its gift where it is.</summary>
    public abstract string OverrideSettingId { get; }

    /// <summary>From the first to the last.</summary>
    public IReadOnlyList<EventRewardTier> RewardTierInfo
    {
        get
        {
            string text = OverrideSettingId == "" ? "" : JXProtoDatabase.GetSetting(OverrideSettingId);
            if (text == _overrideText) return _sorted;
            _overrideText = text;
            var others = ReadOverrides(text);
            return _sorted = [.. (tiers ?? []).Select((tier, i) => others.ElementAtOrDefault(i) is > 0 and var other ? tier.At(other) : tier)
                .OrderBy(static tier => tier.gatherAmountRequired)];
        }
    }

    public int MaxEventItemAmount => RewardTierInfo is [.., var last] ? last.gatherAmountRequired : 0;

    /// <summary>What comes next; null when the player has all.</summary>
    public EventRewardTier? GetNextTier(int amount) => RewardTierInfo.FirstOrDefault(tier => tier.gatherAmountRequired > amount);

    /// <summary>The last gift that was reached; -1 before the first.</summary>
    public int GetRewardTier(int amount) => RewardTierInfo.Count(tier => tier.gatherAmountRequired <= amount) - 1;

    public IEnumerable<EventRewardTier> GetAcquiredTiers(int before, int added) =>
        RewardTierInfo.Where(tier => before < tier.gatherAmountRequired && tier.gatherAmountRequired <= before + added);

    /// <summary>How full the meter is, from 0 to 1: each gift has an equal part of it.</summary>
    public float GetTierNormalizedProgress(int amount)
    {
        var (index, before) = (0, 0);
        foreach (var tier in RewardTierInfo)
        {
            var required = tier.gatherAmountRequired;
            if (required > amount) return (index + (float)Math.Max(0, amount - before) / (required - before)) / RewardTierInfo.Count;
            (index, before) = (index + 1, required);
        }

        return 1;
    }

    private int[] ReadOverrides(string text)
    {
        if (text is "" or "-1") return [];
        int[] others =
            [.. text.Split(',', ';', ':').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? Math.Max(0, number) : 0)];
        int[] named = [.. others.Where(static number => number > 0)];
        if (named.Zip(named.Skip(1)).All(static pair => pair.First < pair.Second)) return others;
        JXDebugLog.SplunkLog($"{id}: the numbers of {OverrideSettingId} don't rise. They are left out.", "events");
        return [];
    }
}
