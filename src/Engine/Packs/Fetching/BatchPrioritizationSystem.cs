/*
 * Connects one queue of batches with a fixed set of fetch threads. AddBatch puts a batch into
 * MultiBatchWorkQueue, which sorts by priority and interrupts less urgent work, and then wakes the
 * threads. Batches added before Start only wait in the queue; Start sets the threads on them. Stop
 * asks the threads to end and waits for them, and Dispose does the same with a fixed limit.
 */
using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>Has batches fetched on other threads, the most urgent first.</summary>
public class BatchPrioritizationSystem : Disposable
{
    /// <summary>
    /// The limit for all threads together, not for each.
    /// </summary>
    private const int DisposeWaitTimeInMilliseconds = 1000;

    private bool started;
    private bool disposedValue;

    public BatchPrioritizationSystem(BatchSystemConfig config, params IEnumerable<FetchThread> fetchThreads)
    {
        ArgumentNullException.ThrowIfNull(config);
        (Config, MultiBatchWorkQueue, FetchThreads) = (config, new(config), [.. fetchThreads]);
    }

    public BatchSystemConfig Config { get; }
    public MultiBatchWorkQueue MultiBatchWorkQueue { get; }
    public List<FetchThread> FetchThreads { get; }

    /// <returns>Less urgent work was interrupted for it.</returns>
    public virtual bool AddBatch(Batch batch)
    {
        // Set before the batch is queued, because the queue marks an empty batch complete at once
        // and Pending would then overwrite that.
        batch.State = BatchState.Pending;
        var isInterrupting = MultiBatchWorkQueue.AddBatch(batch);
        // Must follow the adding, since a thread that finds the queue empty ends. Threads already
        // running ignore the call.
        if (started) FetchThreads.ForEach(thread => thread.DoWork(MultiBatchWorkQueue));
        return isInterrupting;
    }

    public virtual void Start()
    {
        started = true;
        Config.Logger.Trace("BatchPrioritizationSystem starting.");
        if (MultiBatchWorkQueue.HasWorkItemsAvailable) FetchThreads.ForEach(thread => thread.DoWork(MultiBatchWorkQueue));
    }

    /// <returns>All threads ended in time.</returns>
    public bool Stop(int waitTimeForThreadExitInMilliseconds)
    {
        if (!started)
        {
            Config.Logger.Trace("BatchPrioritizationSystem already stopped.");
            return true;
        }

        started = false;
        Config.Logger.Trace("BatchPrioritizationSystem stopping.");
        FetchThreads.ForEach(static thread => thread.Stop());
        // One deadline for all: with 1000 ms, if the first thread needs 300, the second has 700
        // left. Past the deadline the wait is held at 0, because a negative timeout would mean
        // waiting forever or throw.
        var end = Environment.TickCount64 + waitTimeForThreadExitInMilliseconds;
        var isStopped = FetchThreads.TrueForAll(thread => thread.ThreadExitEvent.WaitOne((int)Math.Max(0, end - Environment.TickCount64)));
        Config.Logger.Trace(isStopped ? "BatchPrioritizationSystem stopped successfully." : "BatchPrioritizationSystem timed out while stopping.");
        return isStopped;
    }

    protected override void Dispose(bool disposing)
    {
        if (disposedValue) return;
        disposedValue = true;
        if (disposing) Stop(DisposeWaitTimeInMilliseconds);
    }
}
