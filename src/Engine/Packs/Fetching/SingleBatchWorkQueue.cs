/*
 * Hands out the files of one batch and keeps count of those under way. Each DequeueWorkItem must
 * be answered by exactly one InterruptWorkItem or MarkWorkItemComplete, since the batch is
 * completed when nothing waits and nothing is under way. Interrupting or cancelling everything
 * goes through a handle that the items handed out share.
 */
namespace Orvane.Glenmark.DLC;

/// <summary>The files of one batch. It completes the batch when none is left.</summary>
public class SingleBatchWorkQueue : IWorkQueue
{
    private readonly Lock lockObj = new();
    /// <summary>
    /// Files handed out and not yet given back or finished; guarded by lockObj.
    /// </summary>
    private int inProgressItemCount;

    public SingleBatchWorkQueue(BatchSystemConfig config, Batch batch)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(batch);
        (Config, Batch, Queue) = (config, batch, new(batch.Entries));
        // No item would ever come back from an empty batch to complete it, so that is done here.
        if (Queue.Count > 0) return;
        Config.Logger.Warn("SingleBatchWorkQueue was created for an empty batch: {0}", batch.Name);
        batch.MarkComplete();
    }

    public BatchSystemConfig Config { get; }
    public Batch Batch { get; }
    public Queue<BatchEntry> Queue { get; }

    /// <summary>Stops or pauses the files that are handed out from now on.</summary>
    public AsyncControlHandle AsyncControlHandle { get; private set; } = new();

    public bool HasWorkItemsAvailable
    {
        get
        {
            lock (lockObj) return Queue.Count > 0;
        }
    }

    public WorkQueueItem? DequeueWorkItem()
    {
        lock (lockObj)
        {
            if (!Queue.TryDequeue(out var entry)) return null;
            inProgressItemCount++;
            return new(Batch, entry, this, AsyncControlHandle);
        }
    }

    public void InterruptAllWorkItems()
    {
        Config.Logger.Trace("SingleBatchWorkQueue interrupting all work on batch: {0}", Batch.Name);
        Stop(AsyncControlState.Suspend);
    }

    public void CancelAllWorkItems()
    {
        Config.Logger.Trace("SingleBatchWorkQueue cancelling all work on batch: {0}", Batch.Name);
        Stop(AsyncControlState.Cancel);
    }

    public void InterruptWorkItem(WorkQueueItem item)
    {
        lock (lockObj)
        {
            // Count and queue change under one lock, or the batch could look finished while the
            // file is in neither.
            inProgressItemCount--;
            Queue.Enqueue(item.BatchEntry);
        }
    }

    public void MarkWorkItemComplete(WorkQueueItem item)
    {
        // With two files, the first to finish leaves a count of 1. If the second is then
        // interrupted, the count is 0 but the queue holds 1, so the batch stays open until that
        // file is finished.
        lock (lockObj)
            if (--inProgressItemCount == 0 && Queue.Count == 0) Batch.MarkComplete();
    }

    private void Stop(AsyncControlState state)
    {
        lock (lockObj)
        {
            // The old handle stops the items that hold it; the new one lets files handed out later
            // run. Without the exchange they would stop at once.
            AsyncControlHandle.State = state;
            AsyncControlHandle = new();
        }
    }
}
