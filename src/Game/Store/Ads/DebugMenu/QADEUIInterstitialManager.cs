/*
 * Tries out an interstitial: the base class runs the steps and the buttons, and the overrides pass
 * each step to the engine with the slot name. An offer image is added below the buttons; it is
 * fetched when the advertisement has loaded, and hidden when the panel is enabled or Dispose is
 * called. The engine's events come in through Listen, and HandleEvent shows those of this slot.
 */
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>An advertisement between two screens.</summary>
public sealed class QADEUIInterstitialManager : FullScreenAdPanel
{
    private const long PlaceholderAppLoadId = 123456789;

    private readonly OfferImage _offer = new();

    /// <summary>
    /// The offer has to be laid out here, because hiding its image in OnEnabled and Dispose needs
    /// the widgets that this makes.
    /// </summary>
    public override Element Layout() => Column(22, base.Layout(), _offer.Layout());

    public override void Dispose()
    {
        base.Dispose();
        // Reached even when the base found no advertisement and returned early, so the image is
        // hidden in either case.
        _offer.DismissBrandedHUD();
    }

    protected override bool Exists(QADEManager ads) => ads.IsInterstitialAdExists(SlotName);

    protected override void Create(QADEManager ads)
    {
        // Handed over first, so that the id is in place when the advertisement is made.
        NativeInterface.SetQadeAppLoadId(PlaceholderAppLoadId);
        ads.CreateInterstitialAd(SlotName);
    }

    protected override void Precache(QADEManager ads) => ads.PrecacheInterstitialAd(SlotName);
    /// <summary>
    /// The surface name is asked for at each Show, not kept from Create.
    /// </summary>
    protected override void Show(QADEManager ads) => ads.ShowInterstitialAd(SlotName, QADEUIRewardedManager.SurfaceNameIfEnabled(SlotName));
    protected override void Destroy(QADEManager ads) => ads.DestroyInterstitialAd(SlotName);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _offer.DismissBrandedHUD();
    }

    protected override void Listen(QADEManager ads, bool isOn)
    {
        // The handlers are named methods, because the call with isOn false can only remove a
        // delegate equal to the one added.
        Hear(ref ads.OnInterstitialAdClicked, HandleAdClicked, isOn);
        Hear(ref ads.OnInterstitialAdDismissed, HandleAdDismissed, isOn);
        Hear(ref ads.OnInterstitialAdDisplayed, HandleAdDisplayed, isOn);
        Hear(ref ads.OnInterstitialAdFailedToDisplay, HandleAdFailedToDisplay, isOn);
        Hear(ref ads.OnInterstitialAdFailedMemoryThreshold, HandleAdFailedMemoryThreshold, isOn);
        Hear(ref ads.OnInterstitialAdFailedToLoad, HandleAdFailedToLoad, isOn);
        Hear(ref ads.OnInterstitialAdLoaded, HandleAdLoaded, isOn);
        Hear(ref ads.OnInterstitialAdSkipped, HandleAdSkipped, isOn);
    }

    private void HandleAdClicked(InterstitialAd ad, InterstitialAdEventArgs e) => HandleEvent(ad, $"Ad clicked at surface {e.SurfaceName}");
    private void HandleAdDismissed(InterstitialAd ad, InterstitialAdEventArgs e) => HandleEvent(ad, $"Ad dismissed at surface {e.SurfaceName}");
    private void HandleAdDisplayed(InterstitialAd ad, InterstitialAdEventArgs e) => HandleEvent(ad, $"Ad displayed at surface {e.SurfaceName}");
    private void HandleAdFailedToDisplay(InterstitialAd ad, InterstitialAdEventArgs e) => HandleEvent(ad, $"Ad failed to display at surface {e.SurfaceName}");
    private void HandleAdFailedToLoad(InterstitialAd ad, EventArgs e) => HandleEvent(ad, "Ad failed to load.", Commons.GetAutomationUIType());
    private void HandleAdSkipped(InterstitialAd ad, EventArgs e) => HandleEvent(ad, "Ad skipped.");

    private void HandleAdFailedMemoryThreshold(InterstitialAd ad, InterstitialAdEventArgs e) =>
        HandleEvent(ad, $"Ad failed to display: low memory at '{e.Stage}' at surface {e.SurfaceName}");

    private void HandleAdLoaded(InterstitialAd ad, EventArgs e)
    {
        HandleEvent(ad, "Ad Loaded.", Commons.GetAutomationUIType());
        // HandleEvent's own check does not end this method, so the slot is compared again before
        // anything is fetched. Without a URL no download starts.
        if (DoesSlotNameMatch(ad) && Ads.OrNull()?.GetInterstitialImageURL(SlotName) is { } url) StartRoutine(_offer.createDismissableOfferImagePopUp(url));
    }
}
