/// <summary>Sweets for a clip. Then the offer rests for a while, until midnight at most.</summary>
public sealed class CandyShop_TimerWatchToEarn : BaseEvent_WatchToEarn
{
    private const string TimestampKey = "timestamp";
    private const int Day = 86400;

    /// <summary>0 for none.</summary>
    private long _lastWatchTimestamp;

    public CandyShop_TimedW2EData? TimedW2EData => _w2eData as CandyShop_TimedW2EData;
    public long CoolDownTimeLeft => _lastWatchTimestamp / Day < Now / Day ? 0 : Math.Max(0, _lastWatchTimestamp + (TimedW2EData?.Cooldown ?? 0) - Now);

    protected override EventTypeManager? Manager => Stall;

    private static CandyShopEventManager? Stall => EventManager.GetEventManagerStatic<CandyShopEventManager>();
    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        Stall.OrNull() is { } stall && stall.GetState() is CandyShop_ActiveState && !stall.IsEventExpiring(EVENT_EPOCH_OFFSET) && CoolDownTimeLeft == 0 && base.MeetsSurfacingRequirements(shouldLog);

    public void GrantReward()
    {
        if (Stall.OrNull() is not { EventContext: var stall } || TimedW2EData is not { CandyAmount: var amount }) return;
        _lastWatchTimestamp = Now;
        stall.AddCandy(amount);
        StatManager.TrackCount("game_stats", "candybite_wallet", "w2e", "", "", "", $"{stall.Candy}", amount);
    }

    public void ResetWatchToEarnTimer() => _lastWatchTimestamp = 0;

    public override BlobSaveDictionary? GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data?.Add(TimestampKey, _lastWatchTimestamp);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        base.RestoreFromBlobData(data);
        _lastWatchTimestamp = OrvaneUtil.GetOrDefault(data, TimestampKey, 0L);
    }
}
