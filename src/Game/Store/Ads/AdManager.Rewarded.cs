using System.Collections;
using Orvane.Ads.Engine;

/// <summary>Clips that pay: one is kept, shown, and thrown away. Its credit counts only when the advertiser's side confirms it.</summary>
public partial class AdManager
{
    private const string QADE_BRANDED_HUD_SLOT = "MOB_MarzelSA_RWD";
    private const float StaleSeconds = 60;

    private RewardedAd? _rewardedAd;
    private bool _isRewardedAdAvailable;
    private bool _inPreCaching;
    private long rewardedAdUnixStartTime;

    /// <summary>A clip was closed: whether it was seen to its end, and which showing that was.</summary>
    public static event Action<bool, string?>? Dismissed;

    /// <summary>Its credit holds, or doesn't.</summary>
    public static event Action<bool, string?>? ValidationComplete;

    public static bool ShouldValidateCredits => JXQRuntime.GetOrDefault("qade_rewarded_ad_validate_credits", true);

    public bool IsRewardedAdAvailable => _isRewardedAdAvailable;
    public bool IsRewardedAdAvailableActual => _rewardedAd is { Available: true };

    public static void RaiseDismissed(bool didReceiveCredit, string? impressionId) => Dismissed.Tell(didReceiveCredit, impressionId);
    public static void RaiseValidationComplete(bool isValid, string? impressionId) => ValidationComplete.Tell(isValid, impressionId);

    public RewardedAd? GetRewardedAd() => _rewardedAd;

    public void CreateRewardedAd()
    {
        if (!IsReady || _rewardedAd != null) return;
        _inPreCaching = true;
        JXStateTracker.Push(JXStateTracker.State.PrecachingRewardedAd, "");
        rewardedAdUnixStartTime = JXTime.CurrentUnix();
        var slot = JXQRuntime.GetOrDefault("qade_rewarded_ad_slot", QADE_BRANDED_HUD_SLOT);
        Log("W2E Retrieving adSlot name: " + slot);
        StatManager.TrackCount("qade", "W2E Retrieving adSlot name:" + slot, 1);
        var ad = _rewardedAd = new RewardedAd(slot);
        ad.AdLoaded += OnRewardedLoaded;
        ad.AdFailedToLoad += OnRewardedFailedToLoad;
        ad.AdDismissedWithResult += OnRewardedDismissed;
        ad.AdFailedToDisplay += OnRewardedFailedToDisplay;
        ad.Precache();
        Log("W2E: Precache");
        StatManager.TrackCount("qade", "W2E: Precache", 1);
    }

    /// <param name="prefetch">The next one is loaded at once.</param>
    public void DestroyRewardedAd(bool prefetch = false)
    {
        _rewardedAd?.Dispose();
        _rewardedAd = null;
        _inPreCaching = _isRewardedAdAvailable = false;
        if (prefetch) RewardedAdManager.Instance.OrNull()?.CacheAdIfNotAvailable();
        GameNotifications.RaiseRewardAdsRefreshed();
    }

    private static void Log(string message) => JXDebugLog.SplunkLog(message, JXDebugLog.ErrorType.Qade);

    private void OnRewardedLoaded(object? sender, RewardedAdEventArgs args)
    {
        var seconds = (int)(JXTime.CurrentUnix() - rewardedAdUnixStartTime);
        Log($"W2E: Loaded Ad in time {seconds}");
        _isRewardedAdAvailable = true;
        _inPreCaching = false;
        StatManager.TrackCount("W2E", "Ad_load_time", "success", seconds);
        GameNotifications.RaiseRewardAdsRefreshed();
        JXStateTracker.Pop(JXStateTracker.State.PrecachingRewardedAd);
    }

    private void OnRewardedFailedToLoad(object? sender, EventArgs args)
    {
        var seconds = (int)(JXTime.CurrentUnix() - rewardedAdUnixStartTime);
        Log($"W2E: Failed to load! time = {seconds}");
        StatManager.TrackCount("W2E", "Ad_load_time", "failure", seconds);
        DestroyRewardedAd();
        JXStateTracker.Pop(JXStateTracker.State.PrecachingRewardedAd);
    }

    private void OnRewardedDismissed(object? sender, RewardedAdEventArgs args)
    {
        RaiseDismissed(args.DidReceiveCredit, args.ImpressionId);
        StatManager.TrackCount("dialog", "qade_ad", "w2e_dismissed", "after_display", 1);
        Log("W2E: Dismissed");
        DestroyRewardedAd(true);
    }

    private void OnRewardedFailedToDisplay(object? sender, RewardedAdEventArgs args)
    {
        StatManager.TrackCount("dialog", "qade_ad", "w2e_failed_to_display", "before_display", 1);
        Log("W2E: Failed To Display");
        DestroyRewardedAd();
    }

    private void OnCreditAvailable(Credit credit)
    {
        Note("on_credit_available", "OnCreditAvailable");
        if (!ShouldValidateCredits)
        {
            Note("grant_reward_without_validation", "Grant reward without validation");
            RaiseValidationComplete(true, credit.ImpressionId);
            return;
        }

        Note("credit_validation", "Credit validation");
        credit.Validate(
            _ =>
            {
                Note("credit_validated_successfully", "Credit validated successfully");
                credit.NotifyGranted();
                RaiseValidationComplete(true, credit.ImpressionId);
            },
            (code, _) =>
            {
                Note("credit_validation_failure", "Credit validation failure");
                if (Credit.IsFinal(code)) credit.NotifyGranted();
                RaiseValidationComplete(false, credit.ImpressionId);
            });

        static void Note(string phylum, string what)
        {
            StatManager.TrackCount("dialog", "qade_ad", phylum, "after_watch", 1);
            Log("W2E: " + what);
        }
    }

    private IEnumerator FollowAvailability()
    {
        while (true)
        {
            var isAvailable = IsRewardedAdAvailableActual;
            if (isAvailable != _isRewardedAdAvailable)
            {
                _isRewardedAdAvailable = isAvailable;
                GameNotifications.RaiseRewardAdsRefreshed();
            }

            yield return null;
        }
    }

    /// <summary>One that neither loads nor can be shown is replaced after a minute.</summary>
    private IEnumerator ReplaceStaleAds()
    {
        while (true)
        {
            yield return null;
            if (!IsStaleCleanupEnabled || !IsStale()) continue;
            yield return Wait.Seconds(StaleSeconds);
            if (!IsStaleCleanupEnabled) yield break;
            if (!IsStale()) continue;
            Log("W2E: Cleanup of old ad");
            StatManager.TrackCount("qade", "W2E: Cleanup of old ad", 1);
            DestroyRewardedAd(true);
            TrackStat("video_cleanup_stale", genus: FurthestLevel, force: true);
        }

        bool IsStale() => _rewardedAd is { Available: false } && !_inPreCaching && !AdPlayer.IsAnyOpen;
    }
}
