/*
 * Stands for one full-screen advertisement, and turns the messages about it into events. Precache
 * and Show only pass the request on through NativeInterface; what comes of it arrives later in
 * RaiseEventForNativeMessage, already split at ':' by NativeMessageReceiver. There the first field
 * finds the ad in ExistingInterstitials, where the constructor put it and from where Destroy
 * removes it.
 */
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>An advertisement that fills the screen and pays nothing.</summary>
public sealed class InterstitialAd : AdBase
{
    private static WeakReferenceMap<InterstitialAd> ExistingInterstitials = new();

    /// <summary>
    /// The counterpart is made before the base constructor runs, so Handle is ready when the ad is
    /// entered in the map.
    /// </summary>
    public InterstitialAd(string slotName) : base(slotName, CreateInterstitialAd(slotName)) => ExistingInterstitials.Add(Handle, this);

    public event EventHandler? AdLoaded;
    public event EventHandler<InterstitialAdEventArgs>? AdDisplayed;
    public event EventHandler<InterstitialAdEventArgs>? AdClicked;
    public event EventHandler<InterstitialAdEventArgs>? AdDismissed;
    public event EventHandler? AdSkipped;
    public event EventHandler<InterstitialAdEventArgs>? AdFailedToDisplay;
    public event EventHandler<InterstitialAdEventArgs>? AdFailedMemoryThreshold;
    public bool Available => InterstitialAdIsAvailable(Handle);
    public string? OfferImageUrl => InterstitialAdOfferImageUrl(Handle);

    public void Precache() => PrecacheInterstitialAd(Handle);
    public void Show(string? surfaceName = null) => ShowInterstitialAd(Handle, surfaceName);

    protected override void Destroy()
    {
        DestroyInterstitialAd(Handle);
        ExistingInterstitials.Remove(Handle);
    }

    internal static void RaiseEventForNativeMessage(string name, string[] fields)
    {
        if (ExistingInterstitials.Get(fields[0]) is not { } ad)
        {
            Logger.LogWarning("RaiseEventForNativeMessage() InterstitialAd handle not found.");
            return;
        }

        // A message with too few fields matches no case and is dropped: "OnInterstitialAdClicked"
        // with "42" raises nothing, with "42:shop" it raises AdClicked for shop.
        switch (name, fields)
        {
            case ("OnInterstitialAdLoaded", _): ad.AdLoaded?.Invoke(ad, EventArgs.Empty); break;
            case ("OnInterstitialAdDisplayed", [_, var surface, ..]): ad.AdDisplayed?.Invoke(ad, new(surface)); break;
            case ("OnInterstitialAdClicked", [_, var surface, ..]): ad.AdClicked?.Invoke(ad, new(surface)); break;
            case ("OnInterstitialAdDismissed", [_, var surface, ..]): ad.AdDismissed?.Invoke(ad, new(surface)); break;
            case ("OnInterstitialAdSkipped", _): ad.AdSkipped?.Invoke(ad, EventArgs.Empty); break;
            case ("OnInterstitialAdFailedToLoad", _): ad.OnAdFailedToLoad(); break;
            case ("OnInterstitialAdFailedToDisplay", [_, var surface, ..]): ad.AdFailedToDisplay?.Invoke(ad, new(surface)); break;
            // The message names the stage before the surface, but the event arguments take them
            // the other way round.
            case ("OnInterstitialAdFailedMemoryThreshold", [_, var stage, var surface, ..]): ad.AdFailedMemoryThreshold?.Invoke(ad, new(surface, stage)); break;
        }
    }
}
