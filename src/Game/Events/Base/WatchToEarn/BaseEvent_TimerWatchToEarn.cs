using System.Collections;

/// <summary>Some of what an event counts, for a clip on its own page or after a win. Then the offer rests for a while, until midnight at most.</summary>
public abstract class BaseEvent_TimerWatchToEarn : BaseEvent_WatchToEarn, IClipOffer
{
    private const string TimestampKey = "timestamp";
    private const int Day = 86400;

    /// <summary>0 for none.</summary>
    private long _lastWatchTimestamp;

    /// <summary>What a clip brings.</summary>
    public abstract int Amount { get; }

    /// <summary>Seconds.</summary>
    public long CoolDownTimeLeft => _lastWatchTimestamp / Day < Now / Day ? 0 : Math.Max(0, _lastWatchTimestamp + Cooldown - Now);

    /// <summary>Seconds between two clips.</summary>
    protected abstract long Cooldown { get; }

    private static long Now => JXTime.CurrentServerTimeWithOffsetAndFallback;

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        Manager.OrNull() is { Context.SecondsLeft: > EVENT_EPOCH_OFFSET } kind && kind.GetState() is { IsTutorialCompleteState: true, HasActiveHudWidget: true } && CoolDownTimeLeft == 0 && base.MeetsSurfacingRequirements(shouldLog);

    public int GetAwardAmount(bool playerWon) => Amount;

    public IEnumerator Watch(bool playerWon, Action<int> watched)
    {
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, AdPlacementId);
        if (isEarned) GrantReward();
        watched(isEarned ? Amount : 0);
    }

    public void GrantReward()
    {
        if (Amount <= 0) return;
        _lastWatchTimestamp = Now;
        Pay();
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

    /// <summary>Adds it, and saves at once.</summary>
    protected abstract void Pay();
}
