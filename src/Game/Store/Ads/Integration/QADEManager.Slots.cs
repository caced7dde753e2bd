/*
 * Gives each kind of ad its own AdSlots table and a set of methods that take a slot name.
 * Creating, loading, precaching and showing go through a create call that returns the ad already
 * in the slot or makes and connects a new one. Hiding, moving, reading and reporting only look the
 * slot up and do nothing when it is empty. Connect ties a new ad's events to the manager's
 * delegates, so that listeners need to subscribe only once, whatever ads come and go.
 */
namespace Orvane.Ads.Engine.Integration;

/// <summary>What can be done with the advertisement of a slot. To load or to show one makes it, if there is none yet.</summary>
public sealed partial class QADEManager
{
    /// <summary>
    /// Each kind has its own table, so the same slot name can hold a banner and an interstitial
    /// side by side.
    /// </summary>
    private readonly AdSlots<BannerAd> _banners;
    private readonly AdSlots<CustomContentLoader> _loaders;
    private readonly AdSlots<InterstitialAd> _interstitials;
    private readonly AdSlots<PrestitialAd> _prestitials;
    private readonly AdSlots<RewardedAd> _rewardeds;

    /// <summary>
    /// The tables are filled here and not in field initializers, because the factories call Connect
    /// on this instance. No ad is made yet: a factory runs when its slot is first asked for.
    /// </summary>
    public QADEManager()
    {
        _banners = new("Banner Ad", slot => Connect(new BannerAd(slot)));
        // The loader isn't told its slot when it is made. The name is only the key here, and
        // LoadCustomContentLoader hands it over with the load.
        _loaders = new("CustomContentLoader", _ => Connect(new CustomContentLoader()));
        _interstitials = new("Interstitial Ad", slot => Connect(new InterstitialAd(slot)));
        _prestitials = new("Prestitial Ad", slot => Connect(new PrestitialAd(slot)));
        // The first text opens the warning for a slot without a name, which reads "QADE:
        // method=CreateRewardedAdIfNotExists msg=Rewarded Ad: null or empty Ad Slot."
        _rewardeds = new("QADE: method=CreateRewardedAdIfNotExists msg=Rewarded Ad", slot => Connect(new RewardedAd(slot)));
    }

    // Strips above the game

    public bool IsBannerAdExists(string slot) => _banners.Exists(slot);
    /// <summary>
    /// The size counts only when the slot is empty. If a banner is there already, it stays with the
    /// size it has, and DestroyBannerAd must come first to get another. The name isn't checked
    /// here, so the slot must not be null.
    /// </summary>
    public void CreateBannerAd(string slot, int maxAdWidth = BannerAd.DefaultMaxAdWidth, int maxAdHeight = BannerAd.DefaultMaxAdHeight) =>
        _banners.Create(slot, name => Connect(new BannerAd(name, maxAdWidth, maxAdHeight)));

    public BannerAd? GetBannerAd(string slot) => _banners.Get(slot);
    /// <summary>
    /// Makes the banner with the constructor that takes no size. A null or empty slot gives a
    /// warning and null.
    /// </summary>
    public BannerAd? CreateBannerAdIfNotExists(string? slot) => _banners.CreateIfNamed(slot);
    /// <summary>
    /// With a null or empty slot, the create call has warned already and returns null, so nothing
    /// is shown.
    /// </summary>
    public void ShowBannerAd(string slot) => CreateBannerAdIfNotExists(slot)?.Show();
    /// <summary>
    /// Looks up only: hiding a banner that was never made must not make one.
    /// </summary>
    public void HideBannerAd(string slot) => _banners.Get(slot)?.Hide();
    public void DestroyBannerAd(string slot) => _banners.Destroy(slot);
    public void SetBannerPosition(string slot, int x, int y, int width, int height) => _banners.Get(slot)?.SetPosition(x, y, width, height);

    public void SetBannerPosition(string slot, BannerRectangle? bannerRectangle)
    {
        // Null leaves the banner where it is.
        if (bannerRectangle is { } place) SetBannerPosition(slot, place.X, place.Y, place.Width, place.Height);
    }

    // What the game draws itself

    public bool IsCustomContentExists(string slot) => _loaders.Exists(slot);
    public void CreateCustomContentLoader(string? slot) => _loaders.CreateIfNamed(slot);
    public CustomContentLoader? GetCustomContentLoader(string slot) => _loaders.Get(slot);
    public CustomContentLoader? CreateCustomContentIfNotExists(string? slot) => _loaders.CreateIfNamed(slot);
    /// <summary>
    /// The slot serves twice: as the key under which the loader is kept, and as the content it is
    /// asked to load.
    /// </summary>
    public void LoadCustomContentLoader(string slot) => CreateCustomContentIfNotExists(slot)?.loadCustomContent(slot);
    public void DestroyCustomContentLoader(string slot) => _loaders.Destroy(slot);

    // Between screens

    public bool IsInterstitialAdExists(string slot) => _interstitials.Exists(slot);
    /// <summary>
    /// The method's name replaces the kind in the warning, which then reads "CreateInterstitialAd:
    /// null or empty Ad Slot." and not "Interstitial Ad: null or empty Ad Slot."
    /// </summary>
    public void CreateInterstitialAd(string? slot) => _interstitials.CreateIfNamed(slot, nameof(CreateInterstitialAd));
    public InterstitialAd? GetInterstitialAd(string slot) => _interstitials.Get(slot);
    public InterstitialAd? CreateInterstitialAdIfNotExists(string? slot) => _interstitials.CreateIfNamed(slot);
    public void PrecacheInterstitialAd(string slot) => CreateInterstitialAdIfNotExists(slot)?.Precache();
    public void ShowInterstitialAd(string slot, string? surfaceName = null) => CreateInterstitialAdIfNotExists(slot)?.Show(surfaceName);
    public void DestroyInterstitialAd(string slot) => _interstitials.Destroy(slot);
    /// <summary>
    /// Null when the slot has no ad, as well as when the ad has no picture address.
    /// </summary>
    public string? GetInterstitialImageURL(string slot) => _interstitials.Get(slot)?.OfferImageUrl;

    // Before the game

    public bool IsPrestitialAdExists(string slot) => _prestitials.Exists(slot);
    public void CreatePrestitialAd(string? slot) => _prestitials.CreateIfNamed(slot, nameof(CreatePrestitialAd));
    public PrestitialAd? GetPrestitialAd(string slot) => _prestitials.Get(slot);
    public PrestitialAd? CreatePrestitialAdIfNotExists(string? slot) => _prestitials.CreateIfNamed(slot);
    public void PrecachePrestitialAd(string slot) => CreatePrestitialAdIfNotExists(slot)?.Precache();
    public void ShowPrestitialAd(string slot) => CreatePrestitialAdIfNotExists(slot)?.Show();
    public void DestroyPrestitialAd(string slot) => _prestitials.Destroy(slot);

    // Clips that pay

    public bool IsRewardedAdExists(string slot) => _rewardeds.Exists(slot);
    /// <summary>
    /// Unlike the create calls for interstitials and prestitials, this one doesn't check the name,
    /// so the slot must not be null.
    /// </summary>
    public void CreateRewardedAd(string slot) => _rewardeds.Create(slot);
    public RewardedAd? GetRewardedAd(string slot) => _rewardeds.Get(slot);
    public RewardedAd? CreateRewardedAdIfNotExists(string? slot) => _rewardeds.CreateIfNamed(slot);
    public void PrecacheRewardedAd(string slot) => CreateRewardedAdIfNotExists(slot)?.Precache();
    public void ShowRewardedAd(string slot, string? surfaceName = null) => CreateRewardedAdIfNotExists(slot)?.Show(surfaceName);
    public void DestroyRewardedAd(string slot) => _rewardeds.Destroy(slot);
    /// <summary>
    /// This and the other reports go to an ad that exists already. For an empty slot they are
    /// dropped, and no ad is made to receive them.
    /// </summary>
    public void DidPromptRewardedAd(string slot, string? surfaceName) => _rewardeds.Get(slot)?.DidPrompt(surfaceName);
    public void DidPromptAcceptRewardedAd(string slot, string? surfaceName) => _rewardeds.Get(slot)?.DidPromptAccept(surfaceName);
    public void DidSurfaceRewardedAd(string slot, string? surfaceName) => _rewardeds.Get(slot)?.DidSurface(surfaceName);
    public void DidNotOfferAdRewardedAd(string slot) => _rewardeds.Get(slot)?.DidNotOfferAd();
    public void DidSurfaceClickRewardedAd(string slot, string? surfaceName) => _rewardeds.Get(slot)?.DidSurfaceClick(surfaceName);
    public string? GetRewardedAdImageURL(string slot) => _rewardeds.Get(slot)?.OfferImageUrl;

    /// <summary>
    /// Runs when the SDK is started again and when the component is destroyed, but not from
    /// Dispose. A new kind of ad needs its line here, or its ads outlive both.
    /// </summary>
    private void DestroyAllAds()
    {
        _banners.DestroyAll();
        _loaders.DestroyAll();
        _prestitials.DestroyAll();
        _interstitials.DestroyAll();
        _rewardeds.DestroyAll();
    }

    /// <summary>
    /// Called by the factories only, once for each new ad; a second call on the same ad would tell
    /// listeners everything twice. The handlers read the manager's field when the event is raised,
    /// so a listener who joins after the ad was made is heard too. They pass on the ad itself, with
    /// its own type, in place of the sender.
    /// </summary>
    private BannerAd Connect(BannerAd ad)
    {
        ad.AdDisplayed += (_, args) => OnBannerAdDisplayed.Tell(ad, args);
        ad.AdClicked += (_, args) => OnBannerAdClicked.Tell(ad, args);
        ad.AdFailedToDisplay += (_, args) => OnBannerAdFailedToDisplay.Tell(ad, args);
        ad.AdFailedMemoryThreshold += (_, args) => OnBannerAdFailedMemoryThreshold.Tell(ad, args);
        return ad;
    }

    private CustomContentLoader Connect(CustomContentLoader loader)
    {
        loader.ContentFailedToLoad += (_, args) => OnCustomContentFailedToLoad.Tell(loader, args);
        loader.ContentLoaded += (_, args) => OnCustomContentLoaded.Tell(loader, args);
        loader.FailedHandleClick += (_, args) => OnCustomContentFailedHandleClick.Tell(loader, args);
        loader.HandledClick += (_, args) => OnCustomContentHandledClick.Tell(loader, args);
        return loader;
    }

    private InterstitialAd Connect(InterstitialAd ad)
    {
        ad.AdLoaded += (_, args) => OnInterstitialAdLoaded.Tell(ad, args);
        ad.AdDismissed += (_, args) => OnInterstitialAdDismissed.Tell(ad, args);
        ad.AdDisplayed += (_, args) => OnInterstitialAdDisplayed.Tell(ad, args);
        ad.AdFailedToDisplay += (_, args) => OnInterstitialAdFailedToDisplay.Tell(ad, args);
        ad.AdFailedToLoad += (_, args) => OnInterstitialAdFailedToLoad.Tell(ad, args);
        ad.AdSkipped += (_, args) => OnInterstitialAdSkipped.Tell(ad, args);
        ad.AdClicked += (_, args) => OnInterstitialAdClicked.Tell(ad, args);
        ad.AdFailedMemoryThreshold += (_, args) => OnInterstitialAdFailedMemoryThreshold.Tell(ad, args);
        return ad;
    }

    private PrestitialAd Connect(PrestitialAd ad)
    {
        ad.AdLoaded += (_, args) => OnPrestitialAdLoaded.Tell(ad, args);
        ad.AdDismissed += (_, args) => OnPrestitialAdDismissed.Tell(ad, args);
        ad.AdDisplayed += (_, args) => OnPrestitialAdDisplayed.Tell(ad, args);
        ad.AdFailedToDisplay += (_, args) => OnPrestitialAdFailedToDisplay.Tell(ad, args);
        ad.AdFailedToLoad += (_, args) => OnPrestitialAdFailedToLoad.Tell(ad, args);
        ad.AdSkipped += (_, args) => OnPrestitialAdSkipped.Tell(ad, args);
        ad.AdClicked += (_, args) => OnPrestitialAdClicked.Tell(ad, args);
        return ad;
    }

    /// <summary>
    /// A rewarded ad reports its end through AdDismissedWithResult, and no skip is forwarded for
    /// this kind.
    /// </summary>
    private RewardedAd Connect(RewardedAd ad)
    {
        ad.AdLoaded += (_, args) => OnRewardedAdLoaded.Tell(ad, args);
        ad.AdDisplayed += (_, args) => OnRewardedAdDisplayed.Tell(ad, args);
        ad.AdFailedToDisplay += (_, args) => OnRewardedAdFailedToDisplay.Tell(ad, args);
        ad.AdFailedToLoad += (_, args) => OnRewardedAdFailedToLoad.Tell(ad, args);
        ad.AdDismissedWithResult += (_, args) => OnRewardedAdDismissedWithResult.Tell(ad, args);
        ad.AdFailedMemoryThreshold += (_, args) => OnRewardedAdFailedMemoryThreshold.Tell(ad, args);
        ad.AdClicked += (_, args) => OnRewardedAdClicked.Tell(ad, args);
        return ad;
    }
}
