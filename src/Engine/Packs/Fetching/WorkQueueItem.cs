namespace Orvane.Glenmark.DLC;

/// <param name="Queue">Takes it back.</param>
/// <param name="AsyncControlHandle">Tells whoever works on it to stop.</param>
public sealed record WorkQueueItem(Batch Batch, BatchEntry BatchEntry, IWorkQueue Queue, AsyncControlHandle AsyncControlHandle);
