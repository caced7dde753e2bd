/*
 * Ties the shared full-screen page to the manager's calls and events for prestitial
 * advertisements. The overrides only pass SlotName on, so the name has to be set before one of
 * them runs. Events come back through the handlers named in Listen, which give the advertisement
 * and a message to HandleEvent.
 */
using Orvane.Ads.Engine.Integration;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>An advertisement before the game begins.</summary>
public sealed class QADEUIPrestitialManager : FullScreenAdPanel
{
    protected override bool Exists(QADEManager ads) => ads.IsPrestitialAdExists(SlotName);
    protected override void Create(QADEManager ads) => ads.CreatePrestitialAd(SlotName);
    protected override void Precache(QADEManager ads) => ads.PrecachePrestitialAd(SlotName);
    protected override void Show(QADEManager ads) => ads.ShowPrestitialAd(SlotName);
    protected override void Destroy(QADEManager ads) => ads.DestroyPrestitialAd(SlotName);

    /// <summary>
    /// One list serves both values of isOn, so taking on and letting go stay in step. Hear gets the
    /// manager's fields by reference, as it has to change the delegates themselves. Named methods
    /// compare equal each time, which removing a handler depends on; a fresh lambda wouldn't match.
    /// </summary>
    protected override void Listen(QADEManager ads, bool isOn)
    {
        Hear(ref ads.OnPrestitialAdClicked, HandleAdClicked, isOn);
        Hear(ref ads.OnPrestitialAdDismissed, HandleAdDismissed, isOn);
        Hear(ref ads.OnPrestitialAdDisplayed, HandleAdDisplayed, isOn);
        Hear(ref ads.OnPrestitialAdFailedToDisplay, HandleAdFailedToDisplay, isOn);
        Hear(ref ads.OnPrestitialAdFailedToLoad, HandleAdFailedToLoad, isOn);
        Hear(ref ads.OnPrestitialAdLoaded, HandleAdLoaded, isOn);
        Hear(ref ads.OnPrestitialAdSkipped, HandleAdSkipped, isOn);
    }

    private void HandleAdClicked(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad clicked.");
    private void HandleAdDismissed(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad dismissed.");
    private void HandleAdDisplayed(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad displayed.");
    private void HandleAdFailedToDisplay(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad failed to display.");
    private void HandleAdFailedToLoad(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad failed to load.");
    private void HandleAdLoaded(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad loaded.");
    private void HandleAdSkipped(PrestitialAd ad, EventArgs e) => HandleEvent(ad, "Ad skipped.");
}
