/// <summary>How many points the player has, and which boxes he has opened. What lies in a box is drawn, given and noted down in one save.</summary>
public class TrackingContext : GiftEventContext
{
    private const string AmountKey = "amount";
    private const string OpenedKey = "mileStoneGranted";
    private const string RollOverKey = "prevRollOverTime";
    private const string HudKey = "lastHUDInteraction";
    private const string DialogKey = "lastDialogInteraction";
    private const string PointsKey = "pointsOn";
    private const string OpenedOnKey = "openedOn";

    /// <summary>On other days: a clock that goes to and fro ties up no box that he has opened.</summary>
    private readonly DailyCount _pointsOn = new(), _openedOn = new();

    private HashSet<int> _opened = [];

    public int EventItemAmount { get; private set; }

    /// <summary>Since the running level began.</summary>
    public int GainedInLevel { get; set; }

    /// <summary>When the boxes are tied up anew; Unix seconds.</summary>
    public long RollOverTime { get; set; }

    /// <summary>When he last went there from home, and when he last saw the boxes; Unix seconds.</summary>
    public long LastInteractionWithHUD { get; set; }
    public long LastInteractionWithDialog { get; set; }

    /// <summary>He hasn't gone there for so long that its button moves.</summary>
    public long AnimationTriggerTime => LastInteractionWithHUD + JXProtoDatabase.GetSetting("tracking_event_hud_shake_wait_time_w2e");

    /// <summary>He hasn't seen them for so long that they come by themselves.</summary>
    public long AutoPopUpTriggerTime => LastInteractionWithDialog + JXProtoDatabase.GetSetting("tracking_event_auto_popup_time_w2e");

    public TrackingEvent_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as TrackingEvent_ScoreData;
    public TrackingEvent_TrackData? TrackData => CurrentEventInstance?.TrackingData as TrackingEvent_TrackData;
    public IReadOnlyList<EventRewardTier> Boxes => (CurrentEventInstance?.RewardData as TrackingEvent_RewardData)?.RewardTierInfo ?? [];

    /// <summary>Those that the player can open.</summary>
    public IEnumerable<EventRewardTier> Ready => Boxes.Where(box => box.gatherAmountRequired <= EventItemAmount && !IsOpen(box));

    public bool IsOpen(EventRewardTier box) => _opened.Contains(box.gatherAmountRequired);

    public void Add(int points)
    {
        EventItemAmount += points;
        if (GameSession.Rack.Exists()) GainedInLevel += points;
    }

    /// <summary>What was in it; null when it isn't ready.</summary>
    public KeyValuePair<string, int>? Open(EventRewardTier box)
    {
        if (!Ready.Contains(box) || box.rewardInfo is not { Length: > 0 } rewards) return null;
        int[] weights = [.. rewards.Select((_, i) => Math.Max(0, box.weights is { Length: > 0 } all ? all.ElementAtOrDefault(i) : 1))];
        var chance = Random.Shared.Next(weights.Sum());
        var drawn = Math.Max(0, Array.FindIndex(weights, weight => (chance -= weight) < 0));
        _opened.Add(box.gatherAmountRequired);
        StatManager.TrackCount(
            "dialog", manager.OrNull()?.EventTypeId, "", "click_collect", rewards[drawn].Key, $"{rewards[drawn].Value}", $"{PositionOf(box)}",
            box.gatherAmountRequired);
        AddRewards([rewards[drawn]]);
        GrantPendingRewards();
        return rewards[drawn];
    }

    public float NormalizedProgress => ProgressAt(EventItemAmount);

    /// <summary>From 0 to 1. The way to each box is equally long.</summary>
    public float ProgressAt(int points)
    {
        var boxes = Boxes.ToArray();
        var next = Array.FindIndex(boxes, box => box.gatherAmountRequired > points);
        if (next < 0) return 1;
        var from = next > 0 ? boxes[next - 1].gatherAmountRequired : 0;
        return (next + (float)(points - from) / (boxes[next].gatherAmountRequired - from)) / boxes.Length;
    }

    /// <summary>From 1.</summary>
    public int PositionOf(EventRewardTier box) => Boxes.Count(other => other.gatherAmountRequired <= box.gatherAmountRequired);

    /// <summary>Another day's boxes. Those of a new one are all tied up.</summary>
    /// <param name="end">When it is over.</param>
    public void TurnTo(long end)
    {
        if (RollOverTime > 0)
        {
            _pointsOn[RollOverTime] = EventItemAmount;
            _openedOn[RollOverTime] = Boxes.Select((box, i) => IsOpen(box) ? 1 << i : 0).Sum();
            var open = Boxes.Where((_, i) => (_openedOn[end] & (1 << i)) != 0);
            (EventItemAmount, GainedInLevel, _opened) = (_pointsOn[end], 0, [.. open.Select(static box => box.gatherAmountRequired)]);
        }

        RollOverTime = end;
    }

    protected override void BeginAnew()
    {
        LastInteractionWithHUD = LastInteractionWithDialog = JXTime.CurrentServerTimeWithOffsetAndFallback;
        (RollOverTime, EventItemAmount, GainedInLevel, _opened) = (0, 0, 0, []);
        _pointsOn.Restore("");
        _openedOn.Restore("");
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(AmountKey, EventItemAmount);
        data.AddObject(OpenedKey, _opened.ToList(), true);
        data.Add(RollOverKey, RollOverTime);
        data.Add(HudKey, LastInteractionWithHUD);
        data.Add(DialogKey, LastInteractionWithDialog);
        data.Add(PointsKey, _pointsOn.ToString());
        data.Add(OpenedOnKey, _openedOn.ToString());
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        EventItemAmount = OrvaneUtil.GetOrDefault(savedData, AmountKey, 0);
        RollOverTime = OrvaneUtil.GetOrDefault(savedData, RollOverKey, 0L);
        var now = JXTime.CurrentServerTimeWithOffsetAndFallback; // older saves don't say when he was there
        LastInteractionWithHUD = OrvaneUtil.GetOrDefault(savedData, HudKey, now);
        LastInteractionWithDialog = OrvaneUtil.GetOrDefault(savedData, DialogKey, now);
        _pointsOn.Restore(OrvaneUtil.GetOrDefault(savedData, PointsKey, ""));
        _openedOn.Restore(OrvaneUtil.GetOrDefault(savedData, OpenedOnKey, ""));
        _opened = [.. (savedData.GetValueOrDefault(OpenedKey) as JsonList ?? []).OfType<long>().Select(static amount => (int)amount)];
    }
}
