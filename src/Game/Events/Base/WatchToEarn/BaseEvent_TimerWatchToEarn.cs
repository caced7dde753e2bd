using System.Collections;

/// <summary>Some of what an event counts, for a clip on its own page or after a win.</summary>
public abstract class BaseEvent_TimerWatchToEarn : BaseEvent_RestingWatchToEarn, IClipOffer
{
    /// <summary>What a clip brings.</summary>
    public abstract int Amount { get; }

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        Manager.OrNull() is { Context.SecondsLeft: > EVENT_EPOCH_OFFSET } kind
            && kind.GetState() is { IsTutorialCompleteState: true, HasActiveHudWidget: true }
            && CoolDownTimeLeft == 0
            && base.MeetsSurfacingRequirements(shouldLog);

    public int GetAwardAmount(bool playerWon) => Amount;

    public IEnumerator Watch(bool playerWon, Action<int> watched)
    {
        CountClip("click");
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, AdPlacementId);
        if (isEarned) GrantReward();
        watched(isEarned ? Amount : 0);
    }

    public void GrantReward()
    {
        if (Amount <= 0) return;
        BeginRest();
        Pay();
    }

    /// <param name="what">"view", "click" or "reward".</param>
    public void CountClip(string what) => StatManager.TrackCount("dialog", Manager.OrNull()?.StatId, "w2e", what, 1);

    /// <summary>Adds it, and saves at once.</summary>
    protected abstract void Pay();
}
