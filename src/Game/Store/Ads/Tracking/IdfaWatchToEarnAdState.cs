using System.Collections;

/// <summary>Plays the clip, pays for it, and leaves; the question about tracking may take its place.</summary>
public class IdfaWatchToEarnAdState : JXGameState
{
    public override bool IsAdState() => true;

    public override void OnEnterState()
    {
        base.OnEnterState();
        if (AdTrackerManager.Instance.OrNull() is { } tracking && tracking.IdfaWatchToEarn.CheckRequirements()) StartRoutine(Watch(tracking));
        else Leave();
    }

    private IEnumerator Watch(AdTrackerManager tracking)
    {
        GameNotifications.RaiseStateEntered(this);
        var isEarned = false;
        yield return tracking.IdfaWatchToEarn.DisplayAdvertisement(success => isEarned = success, IDFAWatchToEarn.AD_PLACEMENT);
        if (isEarned)
        {
            StatManager.TrackCount(AdTrackerManager.Counter, "w2e_completed", "view", 1);
            yield return Pay(tracking);
        }

        Leave();
    }

    /// <summary>It is his before he is thanked for it, whatever happens to the thanks.</summary>
    private static IEnumerator Pay(AdTrackerManager tracking)
    {
        if (JXUIManager.Instance.OrNull()?.GetOpenDialog<IdfaWatchToEarnDialog>() is { } offered)
        {
            Dialogs.Close(offered);
            yield return null;
        }

        tracking.HasSeenW2EMotd = true;
        var thanks = AdTrackerManager.GetWatchToEarnReward() is { } reward ? WatchToEarnCongratsDialog.Pay(reward) : null;
        StatManager.TrackCount(AdTrackerManager.Counter, "reward_granted", 1);
        JXGameManager.RequestSaveUserBlob();
        while (thanks.Exists() && thanks.IsOpen) yield return null;
        if (AdTrackerManager.ShouldShowPromptAfterW2E()) tracking.ShowPromptAfterW2E();
        GameNotifications.RaiseRewardAdsRefreshed();
    }
}
