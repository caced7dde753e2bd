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

    public IEnumerator Watch(bool playerWon, Action<int> watched)
    {
        var amount = GetAwardAmount(playerWon);
        TrackStat("video_option_click", "", "hud", FurthestLevel);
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

    /// <param name="what">"display" or "click".</param>
    public void TrackOffer(bool playerWon, string what) => TrackStat(playerWon ? "post_win" : "post_loss", what, "", FurthestLevel, force: true);

    protected abstract void Pay(int amount);
}
