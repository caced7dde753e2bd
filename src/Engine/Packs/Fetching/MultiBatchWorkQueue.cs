/*
 * Keeps one SingleBatchWorkQueue per batch, sorted by falling priority, and hands out files from
 * the first that has any. AddBatch and a change of a batch's priority both lead to Reprioritize,
 * which sorts again and interrupts the batches below the given priority. Items come from the inner
 * queues and name them as their Queue, so giving back and completing happen there and not here.
 * Finished batches are dropped when the next one is added.
 */
namespace Orvane.Glenmark.DLC;

/// <summary>The files of all batches, those of the most urgent one first.</summary>
public class MultiBatchWorkQueue(BatchSystemConfig config) : IWorkQueue
{
    private const string WrongQueue = "Use SingleBatchWorkQueue instead.";

    /// <summary>
    /// Guards the list of queues. It is taken before the lock of an inner queue, and the same
    /// thread may enter it again, as AddBatch does through Reprioritize.
    /// </summary>
    private readonly Lock lockObj = new();

    public BatchSystemConfig Config { get; } = config;

    public bool HasWorkItemsAvailable
    {
        get
        {
            lock (lockObj) return SingleBatchQueues.Exists(static queue => queue.HasWorkItemsAvailable);
        }
    }

    private List<SingleBatchWorkQueue> SingleBatchQueues { get; set; } = [];

    /// <returns>Less urgent work was interrupted for it.</returns>
    public bool AddBatch(Batch batch)
    {
        lock (lockObj)
        {
            DropFinished();
            var queue = new SingleBatchWorkQueue(Config, batch);
            Config.Logger.Trace("Batch added: {0} with priority: {1}", batch.Name, batch.Priority);
            SingleBatchQueues.Add(queue);
            // From here on a new priority sorts the list again by itself; DropFinished takes the
            // handler off.
            batch.PriorityChanged += OnBatchPriorityChanged;
            return Reprioritize(batch.Priority);
        }
    }

    public virtual void OnBatchPriorityChanged(object? sender, EventArgs args) => Reprioritize(((Batch)sender!).Priority);

    /// <summary>Puts the most urgent work first, and interrupts what is less urgent than this.</summary>
    public virtual bool Reprioritize(int priority)
    {
        lock (lockObj)
        {
            Config.Logger.Trace("Sorting batches by priority...");
            // The sort is stable, so batches of equal priority keep the order in which they were
            // added.
            SingleBatchQueues = [.. SingleBatchQueues.OrderByDescending(static queue => queue.Batch.Priority)];
            var isInterrupted = false;
            foreach (var queue in SingleBatchQueues)
            {
                var batch = queue.Batch;
                Config.Logger.Trace("Sorted: {0}", batch.Name);
                // With batches of 5, 3 and 1 and a priority of 3, only the one of 1 is
                // interrupted. Equal priority never interrupts, so a new batch doesn't disturb its
                // peers.
                if (batch.Priority >= priority) continue;
                Config.Logger.Trace("Reprioritizing work on batch {0} ({1} < {2}).", batch.Name, batch.Priority, priority);
                queue.InterruptAllWorkItems();
                isInterrupted = true;
            }

            return isInterrupted;
        }
    }

    public WorkQueueItem? DequeueWorkItem()
    {
        lock (lockObj)
        {
            // A less urgent batch gets its turn as soon as the ones before it have nothing
            // waiting, even if their files are still being fetched.
            foreach (var queue in SingleBatchQueues)
                if (queue.DequeueWorkItem() is { } item) return item;
            return null;
        }
    }

    public void InterruptAllWorkItems()
    {
        lock (lockObj) SingleBatchQueues.ForEach(static queue => queue.InterruptAllWorkItems());
    }

    public void CancelAllWorkItems()
    {
        lock (lockObj) SingleBatchQueues.ForEach(static queue => queue.CancelAllWorkItems());
    }

    public void InterruptWorkItem(WorkQueueItem item) => throw new NotSupportedException(WrongQueue);
    public void MarkWorkItemComplete(WorkQueueItem item) => throw new NotSupportedException(WrongQueue);

    /// <summary>The game asks for new batches as long as it runs.</summary>
    private void DropFinished() => SingleBatchQueues.RemoveAll(queue =>
    {
        if (queue.Batch.State != BatchState.Complete) return false;
        // Otherwise the batch would go on holding this queue through its event, and a later change
        // would still cause a sort.
        queue.Batch.PriorityChanged -= OnBatchPriorityChanged;
        return true;
    });
}
