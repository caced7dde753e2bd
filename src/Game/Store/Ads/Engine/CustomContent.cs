using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>One advertisement that the game draws itself, after what its payload says. The advertiser's side hears what became of it.</summary>
public sealed class CustomContent : IDisposable
{
    private bool disposed;

    internal CustomContent(string lineItemId, string slotName, string payloadString) =>
        (this.lineItemId, this.slotName, JSONPayloadString) = (lineItemId, slotName, payloadString);

    ~CustomContent() => Logger.LogWarning("Dispose() has not been called. The Custom Content object is leaking.");

    public string lineItemId { get; }
    public string slotName { get; }
    public string JSONPayloadString { get; }

    public void TrackDisplayed() => TrackDisplayedCustomContent(lineItemId);
    public void TrackFailedToDisplay(string message) => TrackFailedToDisplayCustomContent(lineItemId, message);

    /// <summary>The game has seen to the rest itself.</summary>
    public void TrackClicked(string url) => TrackClickedCustomContent(lineItemId, url);

    /// <summary>The loader says how that went.</summary>
    public void TrackAndHandleClicked(string url) => HandleAndTrackClickedCustomContent(lineItemId, url);

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        DestroyCustomContent(lineItemId);
        GC.SuppressFinalize(this);
    }
}
