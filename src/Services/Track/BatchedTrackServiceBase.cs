namespace Orvane.Qkit.Services.Track;

/// <summary>Gathers what is told and brings it to the publisher by and by.</summary>
public abstract class BatchedTrackServiceBase : TrackServiceBase, IDisposable
{
    public abstract event EventHandler<CancelableTrackBatchEventArgs>? OnBeforeSend;

    /// <summary>This one will never arrive.</summary>
    public abstract event EventHandler<TrackCallDroppedEventArgs>? OnCallDropped;

    public abstract event EventHandler<TrackBatchEventArgs>? OnAfterSent;

    /// <summary>An earlier run couldn't send it any more.</summary>
    public abstract event EventHandler<TrackCallEventArgs>? OnTrackCallLoaded;

    /// <summary>An attempt has ended, well or not.</summary>
    public abstract event EventHandler<OnBatchFlushEventArgs>? OnBatchFlush;

    /// <inheritdoc cref="OnCallDropped"/>
    public abstract event EventHandler<TrackEventDroppedEventArgs>? OnTrackEventDropped;

    /// <inheritdoc cref="OnTrackCallLoaded"/>
    public abstract event EventHandler<TrackEventEventArgs>? OnTrackEventLoaded;

    public virtual void PauseBatchers()
    {
    }

    public virtual void ResumeBatchers()
    {
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
