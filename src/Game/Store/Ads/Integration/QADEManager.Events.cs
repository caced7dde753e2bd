/*
 * Holds the delegates through which the manager passes on what it hears. The Connect methods
 * forward the events of single ads to them, the private handlers forward those of AdsRunner, and
 * CreditAvailable reports on credits. They are plain fields, not events, so a listener must join
 * with += because a bare = drops whoever was there before.
 */
namespace Orvane.Ads.Engine.Integration;

/// <summary>All that is heard from the advertiser's side, in one place. Who raised it comes first.</summary>
public sealed partial class QADEManager
{
    /// <summary>
    /// Also told when a start is turned down: the SDK is then SDK.unknown and the text names the
    /// faults.
    /// </summary>
    public Action<AdsRunner.SDK, string>? OnSDKInitialized;
    /// <summary>
    /// The number is parsed from the text that AdsRunner sends. Dispose clears this field and
    /// OnSDKInitialized, and leaves the others as they are.
    /// </summary>
    public Action<ulong>? OnRequestIDFATrackingAuthorizationCompletion;

    /// <summary>What was shown, and who says so.</summary>
    public Action<string, string>? OnDidTrackImpression;

    /// <summary>
    /// OnTrackCall packs its eight strings into the one context given here.
    /// </summary>
    public Action<TrackContext>? OnMakeTrackCall;

    public Action<BannerAd, EventArgs>? OnBannerAdDisplayed;
    public Action<BannerAd, EventArgs>? OnBannerAdClicked;
    public Action<BannerAd, EventArgs>? OnBannerAdFailedToDisplay;
    public Action<BannerAd, AdEventArgs>? OnBannerAdFailedMemoryThreshold;

    /// <summary>
    /// A failed load brings the same type of arguments as a good one, so only the field tells them
    /// apart.
    /// </summary>
    public Action<CustomContentLoader, CustomContentLoader.ContentLoadedEventArgs>? OnCustomContentFailedToLoad;
    public Action<CustomContentLoader, CustomContentLoader.ContentLoadedEventArgs>? OnCustomContentLoaded;
    public Action<CustomContentLoader, CustomContentLoader.ClickEventArgs>? OnCustomContentFailedHandleClick;
    public Action<CustomContentLoader, CustomContentLoader.ClickEventArgs>? OnCustomContentHandledClick;

    public Action<InterstitialAd, EventArgs>? OnInterstitialAdLoaded;
    public Action<InterstitialAd, InterstitialAdEventArgs>? OnInterstitialAdDismissed;
    public Action<InterstitialAd, InterstitialAdEventArgs>? OnInterstitialAdDisplayed;
    public Action<InterstitialAd, InterstitialAdEventArgs>? OnInterstitialAdFailedToDisplay;
    public Action<InterstitialAd, EventArgs>? OnInterstitialAdFailedToLoad;
    public Action<InterstitialAd, EventArgs>? OnInterstitialAdSkipped;
    public Action<InterstitialAd, InterstitialAdEventArgs>? OnInterstitialAdClicked;
    public Action<InterstitialAd, InterstitialAdEventArgs>? OnInterstitialAdFailedMemoryThreshold;

    public Action<PrestitialAd, EventArgs>? OnPrestitialAdLoaded;
    public Action<PrestitialAd, EventArgs>? OnPrestitialAdDismissed;
    public Action<PrestitialAd, EventArgs>? OnPrestitialAdDisplayed;
    public Action<PrestitialAd, EventArgs>? OnPrestitialAdFailedToDisplay;
    public Action<PrestitialAd, EventArgs>? OnPrestitialAdFailedToLoad;
    public Action<PrestitialAd, EventArgs>? OnPrestitialAdSkipped;
    public Action<PrestitialAd, EventArgs>? OnPrestitialAdClicked;

    /// <summary>
    /// No ad comes first here; the arguments carry the slot and surface names instead.
    /// </summary>
    public Action<CreditSuccessEventArgs>? OnCreditValidationSuccess;
    public Action<CreditFailureEventArgs>? OnCreditValidationFailure;

    public Action<RewardedAd, RewardedAdEventArgs>? OnRewardedAdLoaded;
    public Action<RewardedAd, RewardedAdEventArgs>? OnRewardedAdDismissedWithResult;
    public Action<RewardedAd, RewardedAdEventArgs>? OnRewardedAdDisplayed;
    public Action<RewardedAd, RewardedAdEventArgs>? OnRewardedAdFailedToDisplay;
    public Action<RewardedAd, EventArgs>? OnRewardedAdFailedToLoad;
    public Action<RewardedAd, RewardedAdEventArgs>? OnRewardedAdClicked;
    public Action<RewardedAd, RewardedAdEventArgs>? OnRewardedAdFailedMemoryThreshold;
}
