using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>What is shown before the game begins: an advertisement, or a question about the player's consent.</summary>
public sealed class PrestitialAd : IDisposable
{
    private static WeakReferenceMap<PrestitialAd> ExistingPrestitials = new();

    private bool disposed;

    public PrestitialAd(string slotName)
    {
        SlotName = slotName;
        Handle = CreatePrestitialAd(slotName);
        ExistingPrestitials.Add(Handle, this);
    }

    public event EventHandler? AdLoaded;
    public event EventHandler? AdDisplayed;
    public event EventHandler? AdClicked;
    public event EventHandler? AdDismissed;
    public event EventHandler? AdSkipped;
    public event EventHandler? AdFailedToDisplay;
    public event EventHandler? AdFailedToLoad;
    public event EventHandler<AdEventArgs>? AdFailedMemoryThreshold;

    public string SlotName { get; }
    public bool Available => PrestitialAdIsAvailable(Handle);

    internal NativeHandle Handle { get; }

    public void Precache() => PrecachePrestitialAd(Handle);
    public void Show() => ShowPrestitialAdIfAvailable(Handle);

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        DestroyPrestitialAd(Handle);
        ExistingPrestitials.Remove(Handle);
    }

    internal static void RaiseEventForNativeMessage(string name, string[] fields)
    {
        if (ExistingPrestitials.Get(fields[0]) is not { } ad) return;
        if (name == "OnPrestitialAdFailedMemoryThreshold")
        {
            if (fields is [_, var stage, ..]) ad.AdFailedMemoryThreshold?.Invoke(ad, new(stage));
            return;
        }

        var told = name switch
        {
            "OnPrestitialAdLoaded" => ad.AdLoaded,
            "OnPrestitialAdDisplayed" => ad.AdDisplayed,
            "OnPrestitialAdClicked" => ad.AdClicked,
            "OnPrestitialAdDismissed" => ad.AdDismissed,
            "OnPrestitialAdSkipped" => ad.AdSkipped,
            "OnPrestitialAdFailedToDisplay" => ad.AdFailedToDisplay,
            "OnPrestitialAdFailedToLoad" => ad.AdFailedToLoad,
            _ => null,
        };
        told?.Invoke(ad, EventArgs.Empty);
    }
}
