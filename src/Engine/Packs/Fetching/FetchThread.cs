/*
 * Drains a work queue on a pool thread and ends when the queue is empty or a stop is requested.
 * DoWork starts WorkThread, which takes items through TakeNext and gives each to WorkOn; that
 * claims the file, runs up to three attempts in RetryLoopForEntry and lets the file go. lockObj
 * guards the state and the current item of one thread, while the set of files in use and its event
 * are shared by all threads. Each item ends either back in its queue or marked complete there.
 */
namespace Orvane.Glenmark.DLC;

/// <summary>Fetches one file after the other on a thread of its own, as long as there are any.</summary>
public class FetchThread
{
    /// <summary>
    /// Counts all attempts, the first one included.
    /// </summary>
    private const int NumRetriesPerFile = 3;
    private const int LongestContentionWait = 1000;

    /// <summary>
    /// Set whenever a file is let go. It wakes a single waiter, and it doesn't say which file
    /// became free.
    /// </summary>
    private static readonly AutoResetEvent FileAccessContentionEvent = new(false);
    /// <summary>
    /// Serves as its own lock: whoever reads or changes it must hold it.
    /// </summary>
    private static HashSet<string> FilesCurrentlyBeingAccessed = [];

    private readonly byte[]? buffer;
    private readonly Lock lockObj = new();
    /// <summary>
    /// Milliseconds to wait after finding a file taken; TryTakeFile raises and resets it.
    /// </summary>
    private int contentionTimeoutInMilliseconds = 1;

    public FetchThread(DlcFrameworkConfig config, string name, byte[]? buffer)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(name);
        (Config, Name, this.buffer) = (config, name, buffer);
    }

    private enum State
    {
        Running,
        StopRequested,
        Stopped,
    }

    public DlcFrameworkConfig Config { get; }
    public string Name { get; }
    public WorkQueueItem? CurrentWorkItem { get; set; }
    public AutoResetEvent ThreadStartEvent { get; } = new(false);

    /// <summary>Set as long as it doesn't run.</summary>
    public ManualResetEvent ThreadExitEvent { get; } = new(true);

    private State ThreadState { get; set; } = State.Stopped;

    /// <summary>Does something with a file that isn't being fetched, and keeps the threads from it meanwhile.</summary>
    /// <returns>False if one is at it: the file may be there, but not yet whole.</returns>
    public static bool TryUse(FileRef file, Action use)
    {
        // The lock covers only the claim, not the action, so a long use doesn't hold up threads
        // that work on other files.
        lock (FilesCurrentlyBeingAccessed)
            if (!FilesCurrentlyBeingAccessed.Add(file.FullPath)) return false;
        try
        {
            use();
            return true;
        }
        finally
        {
            LetGo(file.FullPath);
        }
    }

    /// <summary>Sees to it that somebody works on the queue.</summary>
    public virtual void DoWork(IWorkQueue queue)
    {
        lock (lockObj)
        {
            if (ThreadState != State.Stopped) return;
            ThreadState = State.Running;
            // Reset before the task is queued; otherwise somebody waiting for the end could find
            // the event still set from the last run.
            ThreadExitEvent.Reset();
        }

        Task.Run(() => WorkThread(queue));
    }

    /// <summary>What is being fetched goes back to its queue.</summary>
    public virtual void Stop()
    {
        lock (lockObj)
        {
            // Under the lock the current item can't change between the test and the suspend. The
            // copy notices the handle between two pieces, and TakeNext then sees the requested
            // stop.
            if (CurrentWorkItem is { } item) item.AsyncControlHandle.State = AsyncControlState.Suspend;
            ThreadState = State.StopRequested;
        }
    }

    protected virtual void WorkThread(IWorkQueue queue)
    {
        ThreadedLogger.CurrentLoggingKey = this;
        Config.Logger.Trace("{0}: Started.", Name);
        ThreadStartEvent.Set();
        try
        {
            while (TakeNext(queue) is { } item) WorkOn(item);
        }
        catch (Exception error)
        {
            Config.Logger.Error("{0}: Encountered an uncaught exception and is terminating; {1}", Name, error);
            // TakeNext ends a normal run itself. Here it has to be made up for, or the thread
            // would count as running and DoWork would never start it again.
            lock (lockObj) End();
        }
        finally
        {
            ThreadedLogger.CurrentLoggingKey = null;
        }
    }

    /// <summary>
    /// Called with lockObj held, so an override must not wait for this thread.
    /// </summary>
    protected virtual WorkQueueItem? GetNextWorkItem(IWorkQueue queue) => queue.DequeueWorkItem();

    protected virtual BatchEntryFetcher CreateFetcher(BatchEntry entry) => new(Config, entry);

    protected virtual void RetryLoopForEntry(WorkQueueItem item)
    {
        using (var fetcher = CreateFetcher(item.BatchEntry))
            for (var retriesLeft = NumRetriesPerFile - 1; retriesLeft >= 0; retriesLeft--)
                try
                {
                    fetcher.Fetch(new(buffer, item.AsyncControlHandle));
                    if (item.BatchEntry.State != BatchEntryState.FailedToFetch) break;
                }
                catch (AsyncControlException stop)
                {
                    Config.Logger.Trace("{0}: RetryLoopForEntry exiting early due to AsyncControlState.{1}", Name, stop.State);
                    // Cancel falls through to MarkWorkItemComplete, so the file isn't handed out
                    // again. Suspend gives it back and must return, or the item would be counted
                    // as finished too.
                    if (stop.State != AsyncControlState.Suspend) break;
                    item.Queue.InterruptWorkItem(item);
                    return;
                }
                catch (NoDataSourceException)
                {
                    break;
                }
                catch (Exception)
                {
                    Config.Logger.Trace("RetryLoopForEntry: Retries left: {0}", retriesLeft); // the entry keeps the error
                }

        // Reached after success, cancellation, a missing source or the last failed attempt; the
        // batch could not complete if failures were left out.
        item.Queue.MarkWorkItemComplete(item);
    }

    private static void LetGo(string path)
    {
        // Removed before the event is set, so that the woken thread can already claim the file.
        lock (FilesCurrentlyBeingAccessed) FilesCurrentlyBeingAccessed.Remove(path);
        FileAccessContentionEvent.Set();
    }

    /// <summary>Null ends the run. What is added to the queue after that finds the thread stopped, and starts it again.</summary>
    private WorkQueueItem? TakeNext(IWorkQueue queue)
    {
        // Looking into the queue and ending are one step under the lock. If work is added just
        // after the queue was found empty, DoWork waits here, then finds the thread stopped and
        // starts it anew.
        lock (lockObj)
        {
            CurrentWorkItem = null;
            if (ThreadState == State.StopRequested) Config.Logger.Trace("{0}: Stopping due to request.", Name);
            else if (GetNextWorkItem(queue) is { } item) return CurrentWorkItem = item;
            else Config.Logger.Trace("{0}: Stopping due to empty work queue.", Name);
            End();
            return null;
        }
    }

    /// <summary>
    /// The caller must hold lockObj.
    /// </summary>
    private void End()
    {
        (CurrentWorkItem, ThreadState) = (null, State.Stopped);
        ThreadExitEvent.Set();
    }

    private void WorkOn(WorkQueueItem item)
    {
        var path = item.BatchEntry.ToString();
        if (!TryTakeFile(item, path))
        {
            Config.Logger.Trace(
                "{0}: Batch: {1}, File: {2}'s file is in use by another thread; looking for something else to work on.", Name, item.Batch.Name,
                item.BatchEntry.File.Path);
            return;
        }

        try
        {
            Config.Logger.Trace("{0}: Beginning work on Batch: {1}, File: {2}", Name, item.Batch.Name, item.BatchEntry.File.Path);
            RetryLoopForEntry(item);
        }
        finally
        {
            LetGo(path);
        }
    }

    /// <summary>No two threads write the same file. Whoever comes second looks for other work after a while.</summary>
    private bool TryTakeFile(WorkQueueItem item, string path)
    {
        lock (FilesCurrentlyBeingAccessed)
        {
            if (FilesCurrentlyBeingAccessed.Add(path))
            {
                contentionTimeoutInMilliseconds = 1;
                return true;
            }

            // The item goes to the back of its batch's queue, so other files of the batch come
            // first.
            item.Queue.InterruptWorkItem(item);
        }

        // Waits outside the lock, because LetGo needs it to free a file.
        var isFreed = FileAccessContentionEvent.WaitOne(contentionTimeoutInMilliseconds);
        // Without a release the waits grow from 1 to 10, 100 and 1000 ms and stay there; a release
        // or a successful claim brings them back to 1.
        contentionTimeoutInMilliseconds = isFreed ? 1 : Math.Min(contentionTimeoutInMilliseconds * 10, LongestContentionWait);
        return false;
    }
}
