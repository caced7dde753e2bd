namespace Orvane.Glenmark.DLC;

/// <summary>Hands out files to fetch. Any thread may ask.</summary>
public interface IWorkQueue
{
    bool HasWorkItemsAvailable { get; }

    WorkQueueItem? DequeueWorkItem();

    /// <summary>Whatever is being worked on stops, and is handed out again later.</summary>
    void InterruptAllWorkItems();

    /// <summary>Whatever is being worked on stops for good.</summary>
    void CancelAllWorkItems();

    /// <summary>Takes it back, to hand it out again later.</summary>
    void InterruptWorkItem(WorkQueueItem item);

    /// <summary>It is finished, well or not.</summary>
    void MarkWorkItemComplete(WorkQueueItem item);
}
