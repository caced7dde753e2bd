using System.Collections;

/// <summary>A clip after a level: some more of what the event counts, once a level.</summary>
public abstract class PostLevelWatchToEarn : BaseEvent_WatchToEarn, IClipOffer
{
    public bool SeenForCurrentLevel { get; set; }

    /// <summary>The player takes part, and there is something left to reach.</summary>
    protected abstract bool IsOfUse { get; }

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        !SeenForCurrentLevel
            && IsOfUse
            && Manager.OrNull()?.IsEventExpiring(EVENT_EPOCH_OFFSET) == false
            && base.MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss);

    public abstract int GetAwardAmount(bool playerWon);

    /// <summary>It is shown now. Nobody watches a clip for nothing.</summary>
    public bool IsOffered(bool playerWon, bool isSourceLevelLoss = false) =>
        GetAwardAmount(playerWon) > 0 && Enabled(isSourceLevelLoss: isSourceLevelLoss);

    public IEnumerator Watch(bool playerWon, Action<int> watched)
    {
        var amount = GetAwardAmount(playerWon);
        TrackOffer(playerWon, "click");
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, AdPlacementId);
        if (isEarned && IsOfUse)
        {
            SeenForCurrentLevel = true;
            Pay(amount);
            JXGameManager.SaveUserBlobImmediate(true);
        }

        watched(isEarned ? amount : 0);
    }

    public override void TrackOffer(bool playerWon, string what)
    {
        base.TrackOffer(playerWon, what);
        if (what == "display" && CountedAs(playerWon) is { Length: > 0 } counter)
            StatManager.TrackCount(counter, FurthestLevel, playerWon ? "post_level_win" : "post_level_loss", "w2e", $"{GetAwardAmount(playerWon)}", "", 1);
    }

    /// <summary>Where its event has a counter of its own for what is offered.</summary>
    protected virtual string CountedAs(bool playerWon) => "";

    protected abstract void Pay(int amount);
}
