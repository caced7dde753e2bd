/// <summary>
/// What the player has gathered in an event. What he gathers in a level is held back until the level has ended; then it is added to the counter, and the
/// gifts that this reaches are his.
/// </summary>
public class CountingEventContext : GiftEventContext
{
    private const string AmountKey = "amount";
    private const string InLevelKey = "inlevel";
    private const float LeastShare = .01f;

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static CountingEventContext Example =>
        new() { EventInstanceScheduler = BaseEvent_SchedulerData.Load("GatherEventInstanceScheduler"), CurrentEventId = "GatherEvent001" };

    /// <summary>All that counts so far.</summary>
    public int EventItemAmount { get; private set; }

    /// <summary>From the running level, not counted yet.</summary>
    public int InLevelEventItemAmount { get; private set; }

    /// <summary>What can still be gathered there.</summary>
    protected virtual int OnBoard => 0;

    /// <summary>What the last level has added to the counter, with what a clip added to that.</summary>
    public int PrevInLevelEventItemAmount { get; private set; }

    /// <summary>The counter before that. The meter fills from there.</summary>
    public int LevelStartEventItemAmount => EventItemAmount - PrevInLevelEventItemAmount;

    /// <summary>A clip now and then on the event's own page.</summary>
    public CountingEvent_TimerBasedWatchToEarn? TimerWatchToEarn { get; set; }

    public EventTierData? RewardData => CurrentEventInstance?.RewardData as EventTierData;

    /// <summary>There is nothing left to reach.</summary>
    public bool HasMaxEventItems => RewardData is { } gifts && EventItemAmount + InLevelEventItemAmount >= gifts.MaxEventItemAmount;

    /// <summary>0 when he has all.</summary>
    public int PointsToNextTier => RewardData?.GetNextTier(EventItemAmount)?.gatherAmountRequired - EventItemAmount ?? 0;

    /// <summary>The same in words.</summary>
    public string ToGo => PointsToNextTier == 0 ? "" : QLoc.T2("Dialogs", "MiniEvent002_ToGo", "num", PointsToNextTier);

    /// <summary>
    /// Which part of the way to the next gift he has gone, and what is left of it. Null before he has gathered anything, and when he has all.
    /// </summary>
    public (string Number, string Words)? WayToNextGift
    {
        get
        {
            if (EventItemAmount == 0 || RewardData is not { } gifts || gifts.GetNextTier(EventItemAmount) is not { } next) return null;
            var before = gifts.RewardTierInfo.ElementAtOrDefault(gifts.GetRewardTier(EventItemAmount))?.gatherAmountRequired ?? 0;
            return (QLoc.T2("Dialogs", "Percent", "percent", 100 * (EventItemAmount - before) / (next.gatherAmountRequired - before)), ToGo);
        }
    }

    /// <summary>With what is gathered: several events count under one name.</summary>
    public override string TypeStat => TypeName == "" ? base.TypeStat : $"{base.TypeStat}_{TypeName}";

    /// <summary>What is gathered.</summary>
    public virtual string TypeName => "";

    /// <summary>The card after the level says that it has counted so often; 1 says nothing.</summary>
    public virtual int GainedTimes => 1;

    public void AddInLevelEventItemAmount(int amount) => InLevelEventItemAmount += amount;

    /// <summary>Something flies from the board to the event's card, which says how far it is to the next gift.</summary>
    public void ShowGained(Vector2 cell, float delay = 0)
    {
        if (CurrentEventInstance?.UIData is not GatherEvent_UIData look || RewardData is not { } gifts) return;
        var amount = EventItemAmount + InLevelEventItemAmount;
        var next = gifts.GetNextTier(EventItemAmount)?.gatherAmountRequired ?? gifts.MaxEventItemAmount;
        EventToaster.Show(look.id, look.icon,
            QLoc.T2("Dialogs", "Event_Gathered", "num", Math.Min(amount, next), "total", next),
            cell, look.flyingPicture, delay, look.sound);
    }

    /// <summary>The last level has been shown, or another one begins.</summary>
    public void ResetInLevelEventItemAmount() => InLevelEventItemAmount = PrevInLevelEventItemAmount = 0;

    protected override void BeginAnew() => InLevelEventItemAmount = PrevInLevelEventItemAmount = EventItemAmount = 0;

    /// <summary>The level has ended. Whoever loses it keeps a share at most.</summary>
    public void EndLevel(string levelName, bool won, float shareKept)
    {
        var gathered = InLevelEventItemAmount;
        if (!won) InLevelEventItemAmount = shareKept < LeastShare ? 0 : (int)(gathered * shareKept);
        StatManager.TrackCount(
            "gameplay", levelName, "gather_event_progress", TypeStat, $"{EventItemAmount + InLevelEventItemAmount}",
            GameplayStats.GetPlayedCountText(), gathered);
        SetupPendingRewards();
    }

    /// <summary>Some more, for a clip.</summary>
    public void AddW2EEventItemAmount(int amount)
    {
        StatManager.TrackCount(
            "W2E", manager.OrNull()?.StatId ?? "", "collectibles_granted", TypeStat, GameplayStats.GetCurrentLevelName(),
            GameplayStats.GetPlayedCountText(), amount);
        InLevelEventItemAmount += amount;
        SetupPendingRewards();
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(AmountKey, EventItemAmount);
        data.AddGathered(InLevelKey, InLevelEventItemAmount + GatheredInLevel.ToCome(OnBoard));
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        EventItemAmount = OrvaneUtil.GetCount(savedData, AmountKey);
        (InLevelEventItemAmount, PrevInLevelEventItemAmount) = (OrvaneUtil.GetCount(savedData, InLevelKey), 0);
    }

    /// <summary>Counts what was held back, and saves it together with the gifts that it reaches.</summary>
    protected void SetupPendingRewards()
    {
        var added = InLevelEventItemAmount;
        foreach (var tier in RewardData?.GetAcquiredTiers(EventItemAmount, added) ?? []) AddRewards(tier.rewardInfo ?? []);
        (EventItemAmount, PrevInLevelEventItemAmount, InLevelEventItemAmount) = (EventItemAmount + added, PrevInLevelEventItemAmount + added, 0);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
