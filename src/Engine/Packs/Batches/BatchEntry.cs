using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>One file of a batch: where it may come from, where it is kept, and how far it is.</summary>
public class BatchEntry : Disposable
{
    private volatile BatchEntryState _state;
    private bool disposedValue;

    public BatchEntry(DlcFrameworkConfig config, ManifestGroup group, ManifestFile file, FileRef? uncompressedFileRef, FileRef? compressedFileRef,
        FileRef? streamingAssetsFileRef,
        FileRef? cdnFileRef)
    {
        ArgumentNullException.ThrowIfNull(config);
        (Config, Group, File) = (config, group, file);
        (UncompressedFileRef, CompressedFileRef, StreamingAssetsFileRef, CdnFileRef) =
            (uncompressedFileRef, compressedFileRef, streamingAssetsFileRef, cdnFileRef);
    }

    public DlcFrameworkConfig Config { get; }

    /// <summary>The one through which the file came into the batch first.</summary>
    public ManifestGroup Group { get; }

    public ManifestFile File { get; }

    /// <summary>From where the file is loaded, once it is present.</summary>
    public FileRef? LoadableFileRef { get; set; }

    /// <summary>The copy that was fetched and unpacked.</summary>
    public FileRef? UncompressedFileRef { get; }

    /// <summary>What has been fetched so far of a file that is published packed.</summary>
    public FileRef? CompressedFileRef { get; }

    public FileRef? StreamingAssetsFileRef { get; }
    public FileRef? CdnFileRef { get; }

    public BatchEntryState State
    {
        get => _state;
        set => _state = value;
    }

    public bool IsAcquired { get; private set; }

    /// <summary>Why the last fetch failed.</summary>
    public Exception? FetchException { get; set; }

    public Pipeline? Pipeline { get; set; }

    public virtual bool HasValidHash => Pipeline?.HasValidHash ?? false;

    public static FileRef? GetFirstFileRefThatExists(params IEnumerable<FileRef?> fileRefs) => fileRefs.FirstOrDefault(static file => file is { Exists: true });

    /// <summary>Says that the file is in use now.</summary>
    public AcquireResult TryAcquire()
    {
        if (IsAcquired) return AcquireResult.AlreadyAcquiredByThisBatchEntry;
        var result = Config.ActiveFileTable.TryAcquire(File);
        IsAcquired = result is AcquireResult.Success_RefCountIsOne or AcquireResult.Success_RefCountIsGreaterThanOne;
        return result;
    }

    public ReleaseResult TryRelease()
    {
        if (!IsAcquired) return ReleaseResult.NotAcquiredByThisBatchEntry;
        IsAcquired = false;
        return Config.ActiveFileTable.TryRelease(File);
    }

    public virtual TransferProgress GetProgress() => Pipeline?.GetProgress() ?? new(0, File.Size);

    public override string ToString() => (UncompressedFileRef ?? CompressedFileRef)?.FullPath ?? File.Path ?? "";

    protected override void Dispose(bool disposing)
    {
        if (disposedValue) return;
        disposedValue = true;
        if (disposing) TryRelease();
    }
}
