using System.Collections;
using System.Globalization;

/// <summary>Plays the next clip of the day, and pays for it.</summary>
public class DailyRewardState : JXGameState
{
    public override void OnEnterState()
    {
        base.OnEnterState();
        if (WatchToEarnDailyRewardManager.Instance.OrNull() is { } offer && offer.Enabled(true, true)) StartRoutine(Watch(offer));
        else Leave();
    }

    private IEnumerator Watch(WatchToEarnDailyRewardManager offer)
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        var reward = offer.GetCurrentReward();
        var isEarned = false;
        yield return offer.DisplayAdvertisement(success => isEarned = success, WatchToEarnDailyRewardManager.AD_PLACEMENT);
        HUDTween.RaiseReset(HUDTweenType.disperse);
        if (isEarned && reward != null)
        {
            reward.CustomTaxonomy = new(
                "w2e", "daily_reward", null, GameProgressManager.GetLastUnlockedLevelName(), offer.GetWatchCountToday().ToString(CultureInfo.InvariantCulture));
            var thanks = WatchToEarnCongratsDialog.Pay(reward);
            while (thanks.Exists() && thanks.IsOpen) yield return null;
            GameNotifications.RaiseRewardAdsRefreshed();
        }

        Leave();
    }
}
