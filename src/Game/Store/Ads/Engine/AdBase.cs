using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>One that fills the screen, and says where in the game it was shown.</summary>
public abstract class AdBase(string slotName, NativeHandle handle) : SlotAd(slotName, handle)
{
    public event EventHandler? AdFailedToLoad;

    protected void OnAdFailedToLoad() => AdFailedToLoad?.Invoke(this, EventArgs.Empty);
}
