namespace Orvane.Qkit.Services.Common;

/// <summary>Keeps what is still to be sent, so that it outlives the program.</summary>
public interface IBatchedJobStorage<TJob> : IDisposable
{
    /// <summary>An earlier run left it behind. Who still wants it stores it again.</summary>
    event EventHandler<JobEventArgs<TJob>>? OnJobLoaded;

    /// <summary>The disk is full.</summary>
    event EventHandler<InsufficientJobStorageEventArgs<TJob>>? OnInsufficientJobStorage;

    bool IsDisposed { get; }

    /// <summary>Brings what earlier runs have left.</summary>
    void Init();

    void Store(TJob job);

    /// <summary>What is stored from now on belongs to another batch. The answer is the one that has just ended.</summary>
    int BeginBatch();

    /// <summary>Forgets a batch.</summary>
    /// <param name="done">Those of its jobs that need no copy any more; the others move into the current batch. Null for all.</param>
    void EndBatch(int batchId, IEnumerable<TJob>? done = null);
}

/// <summary>A job as a line: its data, a comma, and something more that holds no comma and isn't empty.</summary>
public interface IJobSerializer<TJob>
{
    string Serialize(TJob job);
    TJob Deserialize(string data, string additional);
}

public sealed class JobEventArgs<TJob>(TJob job) : EventArgs
{
    public TJob Job { get; } = job;
}

public sealed class InsufficientJobStorageEventArgs<TJob>(TJob? jobCall) : EventArgs
{
    public TJob? JobCall { get; } = jobCall;
}
