using System.Collections;
using Orvane.Ads.Engine;

/// <summary>Whoever wants to offer a clip asks here. One is kept ready, as long as anybody could offer it.</summary>
public class RewardedAdManager : Component
{
    private const float FirstAttempt = 5;

    public static RewardedAdManager? Instance => JXGlobals.GetManager<RewardedAdManager>();

    public bool AdsAvailable(string placement) => QadeAdsAvailable();
    public bool QadeAdsAvailable() => AdManager.Instance.OrNull() is { IsRewardedAdAvailable: true };
    public AdPlayer GetAdPlayer(AdPlayer.AdFinishedCallback? callback = null) => new(CurrentAd, callback);

    /// <summary>The player was asked whether he wants to watch.</summary>
    public void DidOfferAd(string placement) => CurrentAd?.DidPrompt();

    /// <summary>He could have been.</summary>
    public void DidNotOfferAd(string placement) => CurrentAd?.DidNotOfferAd();

    /// <summary>Also for who shows a place where one could be offered: there it is wanted now, not when its turn comes.</summary>
    public void CacheAdIfNotAvailable()
    {
        if (AdManager.Instance.OrNull() is { } ads && ads.GetRewardedAd() == null && AdManager.IsQadeEnabled && ShouldCacheAd()) ads.CreateRewardedAd();
        else GameNotifications.RaiseRewardAdsRefreshed();
    }

    protected override void OnCreated() => JXStartupManager.AddInitializer(BeginCaching, typeof(AdManager), typeof(VarioManager));

    private static RewardedAd? CurrentAd => AdManager.Instance.OrNull()?.GetRewardedAd();

    private static bool ShouldCacheAd() => Packages.IsOnline && WatchToEarn.AnyMeetsRequirements();

    private IEnumerator BeginCaching()
    {
        StartRoutine(KeepCaching());
        yield break;
    }

    private IEnumerator KeepCaching()
    {
        var pause = Wait.Seconds(Math.Max(1, JXQRuntime.GetOrDefault("w2e_cache_ad_retry_frequency", 60)));
        yield return Wait.Seconds(FirstAttempt);
        while (true)
        {
            CacheAdIfNotAvailable();
            yield return pause;
        }
    }
}
