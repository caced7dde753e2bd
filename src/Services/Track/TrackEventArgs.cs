namespace Orvane.Qkit.Services.Track;

public enum TrackCallDroppedCause
{
    QueueSizeExceeded = 0,
    MaxRetriesReached = 1,
    Canceled = 2,
    CallsSentMaxFloodControl = 3,
    CallsQueuedMaxFloodControl = 4,
    BatchesSentMaxFloodControl = 5,
    ServiceDisposed = 6,
    PreconditionFailed = 7,
}

/// <summary>The same causes as for calls.</summary>
public enum TrackEventDroppedCause
{
    QueueSizeExceeded = 0,
    MaxRetriesReached = 1,
    Canceled = 2,
    CallsSentMaxFloodControl = 3,
    CallsQueuedMaxFloodControl = 4,
    BatchesSentMaxFloodControl = 5,
    ServiceDisposed = 6,
    PreconditionFailed = 7,
}

public sealed class TrackCallDroppedEventArgs(TrackCallBase droppedCall, bool isHighPriority, TrackCallDroppedCause cause, string? cancelReason) : EventArgs
{
    public TrackCallBase DroppedCall { get; } = droppedCall;
    public bool IsHighPriority { get; } = isHighPriority;
    public TrackCallDroppedCause Cause { get; } = cause;
    public string? CancelReason { get; } = cancelReason;
}

public sealed class TrackEventDroppedEventArgs(TrackEventBase droppedEvent, bool isHighPriority, TrackEventDroppedCause cause, string? cancelReason) : EventArgs
{
    public TrackEventBase DroppedEvent { get; } = droppedEvent;
    public bool IsHighPriority { get; } = isHighPriority;
    public TrackEventDroppedCause Cause { get; } = cause;
    public string? CancelReason { get; } = cancelReason;
}

public sealed class TrackCallEventArgs(TrackCallBase trackCall) : EventArgs
{
    public TrackCallBase TrackCall { get; } = trackCall;
}

public sealed class TrackEventEventArgs(TrackEventBase trackEvent) : EventArgs
{
    public TrackEventBase TrackEvent { get; } = trackEvent;
}

public sealed class OnBatchFlushEventArgs(bool success, bool isHighPriority) : EventArgs
{
    public bool Success { get; } = success;
    public bool IsHighPriority { get; } = isHighPriority;
}

/// <summary>What has been sent.</summary>
public sealed class TrackBatchEventArgs(IReadOnlyCollection<TrackEventBase> trackEvents, bool isHighPriority) : EventArgs
{
    public IReadOnlyList<TrackCallBase> TrackCalls { get; } = [.. trackEvents.Select(static sent => sent.TrackCall).OfType<TrackCallBase>()];
    public IReadOnlyList<TrackEventBase> TrackEvents { get; } = [.. trackEvents.Where(static sent => sent.TrackCall == null)];
    public bool IsHighPriority { get; } = isHighPriority;
}

/// <summary>What is about to be sent; some of it can still be kept back.</summary>
public sealed class CancelableTrackBatchEventArgs(
    IReadOnlyList<CancelableJob<TrackCallBase>> trackCalls, IReadOnlyList<CancelableJob<TrackEventBase>> trackEvents, bool isHighPriority) : EventArgs
{
    public IReadOnlyList<CancelableJob<TrackCallBase>> TrackCalls { get; } = trackCalls;
    public IReadOnlyList<CancelableJob<TrackEventBase>> TrackEvents { get; } = trackEvents;
    public bool IsHighPriority { get; } = isHighPriority;
}
