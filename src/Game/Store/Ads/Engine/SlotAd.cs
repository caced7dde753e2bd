using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>An advertisement as the game holds it. It stands for one on the advertiser's side, which ends with <see cref="Dispose"/> and not before.</summary>
public abstract class SlotAd(string slotName, NativeHandle handle) : IDisposable
{
    /// <summary>The place that the advertiser's side fills.</summary>
    public string SlotName { get; } = slotName;

    /// <summary>Nothing will be heard of it any more.</summary>
    public bool IsDisposed { get; private set; }

    internal NativeHandle Handle { get; } = handle;

    ~SlotAd() => Logger.LogWarning($"Dispose() has not been called.  This {GetType().Name} object is leaking.");

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        Destroy();
        GC.SuppressFinalize(this);
    }

    /// <summary>On the advertiser's side, too.</summary>
    protected abstract void Destroy();
}
