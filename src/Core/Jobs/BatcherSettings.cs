namespace Orvane.Core.Tasks;

public sealed class BatcherSettings(
    int maxQueuedJobs = 64000, int maxConcurrentBatches = 16, int maxBatchSize = 2000, double intervalSeconds = 5.0, int maxRetries = 3)
{
    public int MaxQueuedJobs { get; } = maxQueuedJobs;
    public int MaxConcurrentBatches { get; } = maxConcurrentBatches;
    public int MaxBatchSize { get; } = maxBatchSize;
    public int MaxRetries { get; } = maxRetries;
    public TimeSpan IntervalTimeSpan { get; } = TimeSpan.FromSeconds(intervalSeconds);
}

/// <summary>What becomes of the jobs of a batch that has ended.</summary>
public enum BatchRetryType
{
    None = 0,
    CountedRetry = 1,
    UncountedRetry = 2,
}

public enum JobDroppedCause
{
    QueueSizeExceeded = 0,
    MaxRetriesReached = 1,
    Canceled = 2,
}

/// <summary>A job that can still be kept out of its batch.</summary>
public sealed class CancelableJob<T>(T job)
{
    public T Job { get; } = job;
    public bool IsCanceled { get; set; }
    public string? CancelReason { get; set; }
}

public sealed class JobBatchEventArgs<T>(IReadOnlyList<CancelableJob<T>> jobs) : EventArgs
{
    public IReadOnlyList<CancelableJob<T>> Jobs { get; } = jobs;
}

public sealed class JobDroppedEventArgs<T>(T job, JobDroppedCause cause, string? cancelReason = null) : EventArgs
{
    public T Job { get; } = job;
    public JobDroppedCause Cause { get; } = cause;
    public string? CancelReason { get; } = cancelReason;
}
