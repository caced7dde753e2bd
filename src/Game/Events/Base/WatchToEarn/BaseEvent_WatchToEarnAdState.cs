using System.Collections;

/// <summary>Plays an event's clip, has the event pay for it, and leaves.</summary>
public abstract class BaseEvent_WatchToEarnAdState : JXGameState
{
    protected abstract BaseEvent_WatchToEarn? _eventW2E { get; }

    public override bool IsAdState() => true;

    public override void OnEnterState()
    {
        base.OnEnterState();
        if (_eventW2E.OrNull() is { } offer && offer.Enabled(true)) StartRoutine(PerformAdState(offer));
        else Leave();
    }

    /// <summary>The clip was watched: what the player gets goes into the save at once.</summary>
    protected abstract void Pay();

    private IEnumerator PerformAdState(BaseEvent_WatchToEarn offer)
    {
        var isEarned = false;
        yield return offer.DisplayAdvertisement(success => isEarned = success, offer.AdPlacementId);
        if (isEarned) Pay();
        GameNotifications.RaiseRewardAdsRefreshed();
        Leave();
    }
}
