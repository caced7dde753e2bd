/*
 * Adds four events to a slot ad, with protected methods through which a derived class such as
 * BannerAd raises them. Without listeners nothing happens; an exception from a listener goes back
 * to the caller and keeps later listeners from being called.
 */
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>One that belongs to no place in the game.</summary>
public abstract class AdEventBase(string slotName, NativeHandle handle) : SlotAd(slotName, handle)
{
    public event EventHandler? AdDisplayed;
    public event EventHandler? AdClicked;
    public event EventHandler? AdFailedToDisplay;
    public event EventHandler<AdEventArgs>? AdFailedMemoryThreshold;

    protected void OnAdDisplayed() => AdDisplayed?.Invoke(this, EventArgs.Empty);
    protected void OnAdClicked() => AdClicked?.Invoke(this, EventArgs.Empty);
    protected void OnAdFailedToDisplay() => AdFailedToDisplay?.Invoke(this, EventArgs.Empty);
    protected void OnAdFailedMemoryThreshold(string stage) => AdFailedMemoryThreshold?.Invoke(this, new(stage));
}
