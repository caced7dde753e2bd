namespace MarzelMatch.DLC;

public class BatchEntry(string path, long size, AcquireResult acquires = AcquireResult.Success_RefCountIsOne)
{
    public FileRef LoadableFileRef { get; } = new(path);
    public ManifestFile File { get; } = new(size);
    public AcquireResult TryAcquire() => acquires;
}
