using Orvane.Core.Util;

/// <summary>A clip on an event's own page. After each one the offer rests for a while, until midnight at most.</summary>
public abstract class BaseEvent_RestingWatchToEarn : BaseEvent_WatchToEarn
{
    private const string TimestampKey = "timestamp";

    /// <summary>0 for none.</summary>
    private long _lastWatchTimestamp;

    /// <summary>Seconds.</summary>
    public long CoolDownTimeLeft =>
        _lastWatchTimestamp / JXTime.SECONDS_IN_A_DAY != Now / JXTime.SECONDS_IN_A_DAY ? 0 : new Rest(_lastWatchTimestamp + Cooldown, Cooldown).Left(Now);

    /// <summary>There is another one today, after a rest.</summary>
    public bool IsResting => _enabled && CoolDownTimeLeft > 0 && !HasMetWatchCap();

    /// <summary>Seconds between two clips.</summary>
    protected abstract long Cooldown { get; }

    protected static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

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

    protected void BeginRest() => _lastWatchTimestamp = Now;
}
