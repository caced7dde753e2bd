/// <summary>Brings what tasks go on with back to the main thread: posted from any thread, run once a frame.</summary>
public class JXSynchronizationContext : SynchronizationContext
{
    private readonly object lockObj = new();
    private readonly Queue<Action> writeQueue = new();
    private readonly Queue<Action> readQueue = new();

    public override void Post(SendOrPostCallback callback, object? state)
    {
        lock (lockObj) writeQueue.Enqueue(() => callback(state));
    }

    /// <summary>Runs what was posted before; what is posted meanwhile waits for the next time.</summary>
    public void DispatchPendingActions()
    {
        lock (lockObj)
        {
            // What an error left behind comes first.
            while (writeQueue.TryDequeue(out var posted)) readQueue.Enqueue(posted);
        }

        for (var count = readQueue.Count; count > 0; count--) readQueue.Dequeue()();
    }
}
