using System.Collections;

/// <summary>A clip after a level: some more for the kettle, once a level.</summary>
public sealed class CommunityEvent_WatchToEarn : BaseEvent_WatchToEarn
{
    public bool SeenForCurrentLevel { get; set; }

    protected override EventTypeManager? Manager => CommunityEventManager.Instance;

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        !SeenForCurrentLevel && CommunityEventManager.Instance.OrNull() is { IsCooking: true } kettle && !kettle.IsEventExpiring(EVENT_EPOCH_OFFSET) && base.MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss);

    /// <summary>0 when there is nothing to be had.</summary>
    public static int GetAwardAmount(bool playerWon)
    {
        if (CommunityEventManager.Instance.OrNull()?.EventContext is not { W2EData: { } data } context) return 0;
        return !playerWon ? data.rewardAmountOnLoss : data.rewardAmountOnWin is { Length: > 0 } byTeam ? byTeam[Math.Clamp(context.Bucket, 0, byTeam.Length - 1)] : 0;
    }

    /// <summary>How much he has got for it is said then; 0 for whoever left earlier.</summary>
    public IEnumerator Watch(bool playerWon, Action<int> watched)
    {
        var amount = GetAwardAmount(playerWon);
        TrackStat("video_option_click", playerWon ? "post_win" : "post_loss", "", FurthestLevel);
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, AdPlacementId);
        if (isEarned && CommunityEventManager.Instance.OrNull() is { IsCooking: true } kettle)
        {
            SeenForCurrentLevel = true;
            kettle.EventContext.AddPoints(amount);
            JXGameManager.SaveUserBlobImmediate(true);
        }

        watched(isEarned ? amount : 0);
    }
}
