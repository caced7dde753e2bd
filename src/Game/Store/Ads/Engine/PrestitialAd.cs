/*
 * Stands for one advertisement or consent question before the game, and raises events when
 * messages speak of it. The constructor makes the counterpart and enters the ad in
 * ExistingPrestitials; Destroy undoes both. In between, RaiseEventForNativeMessage finds the ad by
 * the first field of the message.
 */
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>What is shown before the game begins: an advertisement, or a question about the player's consent.</summary>
public sealed class PrestitialAd : AdEventBase
{
    private static WeakReferenceMap<PrestitialAd> ExistingPrestitials = new();

    public PrestitialAd(string slotName) : base(slotName, CreatePrestitialAd(slotName)) => ExistingPrestitials.Add(Handle, this);

    public event EventHandler? AdLoaded;
    public event EventHandler? AdDismissed;
    public event EventHandler? AdSkipped;
    public event EventHandler? AdFailedToLoad;

    public bool Available => PrestitialAdIsAvailable(Handle);

    public void Precache() => PrecachePrestitialAd(Handle);
    /// <summary>
    /// Does nothing visible when none is ready, and reports nothing back from the call itself.
    /// </summary>
    public void Show() => ShowPrestitialAdIfAvailable(Handle);

    protected override void Destroy()
    {
        DestroyPrestitialAd(Handle);
        ExistingPrestitials.Remove(Handle);
    }

    internal static void RaiseEventForNativeMessage(string name, string[] fields)
    {
        if (ExistingPrestitials.Get(fields[0]) is not { } ad)
        {
            Logger.LogWarning("RaiseEventForNativeMessage() PrestitialAd handle not found.");
            return;
        }

        switch (name, fields)
        {
            case ("OnPrestitialAdLoaded", _): ad.AdLoaded?.Invoke(ad, EventArgs.Empty); break;
            // Being displayed, clicked, failing to display and the memory threshold go to
            // inherited methods; the other messages raise the events declared above.
            case ("OnPrestitialAdDisplayed", _): ad.OnAdDisplayed(); break;
            case ("OnPrestitialAdClicked", _): ad.OnAdClicked(); break;
            case ("OnPrestitialAdDismissed", _): ad.AdDismissed?.Invoke(ad, EventArgs.Empty); break;
            case ("OnPrestitialAdSkipped", _): ad.AdSkipped?.Invoke(ad, EventArgs.Empty); break;
            case ("OnPrestitialAdFailedToDisplay", _): ad.OnAdFailedToDisplay(); break;
            case ("OnPrestitialAdFailedToLoad", _): ad.AdFailedToLoad?.Invoke(ad, EventArgs.Empty); break;
            // Only this case needs a second field. Without the stage the message is dropped, while
            // the others need just the handle.
            case ("OnPrestitialAdFailedMemoryThreshold", [_, var stage, ..]): ad.OnAdFailedMemoryThreshold(stage); break;
        }
    }
}
