// What others ask of downloaded content and isn't built yet. Whoever builds one deletes it here.

namespace MarzelMatch.DLC;

public enum AcquireResult
{
    Success_RefCountIsOne = 0,
    Success_RefCountIsGreaterThanOne = 1,
    AlreadyAcquiredByThisBatchEntry = 2,
    AlreadyAcquiredWithADifferentHash = 3,
}

public class Batch : IDisposable
{
    public List<BatchEntry> Entries { get; } = [];
    public bool IsDisposed { get; private set; }

    public void Dispose()
    {
        IsDisposed = true;
        GC.SuppressFinalize(this);
    }
}

public class BatchEntry(string path, long size, AcquireResult acquires = AcquireResult.Success_RefCountIsOne)
{
    public FileRef LoadableFileRef { get; } = new(path);
    public ManifestFile File { get; } = new(size);
    public AcquireResult TryAcquire() => acquires;
}

public class ManifestFile(long size)
{
    public long Size => size;
}
