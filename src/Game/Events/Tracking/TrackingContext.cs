/// <summary>How many points the player has, and which boxes he has opened. What lies in a box is drawn, given and noted down in one save.</summary>
public class TrackingContext : GiftEventContext
{
    private const string AmountKey = "amount";
    private const string OpenedKey = "mileStoneGranted";
    private const string RollOverKey = "prevRollOverTime";

    private HashSet<int> _opened = [];

    public int EventItemAmount { get; private set; }

    /// <summary>When the boxes are tied up anew; Unix seconds.</summary>
    public long RollOverTime { get; set; }

    public TrackingEvent_TrackData? TrackData => CurrentEventInstance?.TrackingData as TrackingEvent_TrackData;
    public IReadOnlyList<EventRewardTier> Boxes => (CurrentEventInstance?.RewardData as TrackingEvent_RewardData)?.RewardTierInfo ?? [];

    /// <summary>Those that the player can open.</summary>
    public IEnumerable<EventRewardTier> Ready => Boxes.Where(box => box.gatherAmountRequired <= EventItemAmount && !IsOpen(box));

    public bool IsOpen(EventRewardTier box) => _opened.Contains(box.gatherAmountRequired);

    public void Add(int points) => EventItemAmount += points;

    /// <summary>What was in it; null when it isn't ready.</summary>
    public KeyValuePair<string, int>? Open(EventRewardTier box)
    {
        if (!Ready.Contains(box) || box.rewardInfo is not { Length: > 0 } rewards) return null;
        int[] weights = [.. rewards.Select((_, i) => Math.Max(0, box.weights is { Length: > 0 } all ? all.ElementAtOrDefault(i) : 1))];
        var chance = Random.Shared.Next(weights.Sum());
        var drawn = Math.Max(0, Array.FindIndex(weights, weight => (chance -= weight) < 0));
        _opened.Add(box.gatherAmountRequired);
        AddRewards([rewards[drawn]]);
        GrantPendingRewards();
        return rewards[drawn];
    }

    public void Reset() => (EventItemAmount, _opened) = (0, []);

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(AmountKey, EventItemAmount);
        data.AddObject(OpenedKey, _opened.ToList(), true);
        data.Add(RollOverKey, RollOverTime);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        EventItemAmount = OrvaneUtil.GetOrDefault(savedData, AmountKey, 0);
        RollOverTime = OrvaneUtil.GetOrDefault(savedData, RollOverKey, 0L);
        _opened = [.. (savedData.GetValueOrDefault(OpenedKey) as JsonList ?? []).OfType<long>().Select(static amount => (int)amount)];
    }
}
