using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>
/// What all objects of the framework share: where content lies and which manifest counts. An empty one is enough to read files with;
/// whoever fetches needs all of it.
/// </summary>
public class DlcFrameworkConfig : Disposable
{
    private bool disposedValue;

    public DlcFrameworkConfig() =>
        PersistentDataFileSystem = StreamingAssetsFileSystem = CdnFileSystem = new NonFunctionalFileSystem(this, "");

    /// <summary>What was fetched, and the manifest that belongs to it.</summary>
    public FileSystem PersistentDataFileSystem { get; set; }

    /// <summary>What came with the program.</summary>
    public FileSystem StreamingAssetsFileSystem { get; set; }

    /// <summary>The content network, or a folder in its place.</summary>
    public FileSystem CdnFileSystem { get; set; }

    /// <summary>40 upper-case digits each. When there are any, the content network must show one of them.</summary>
    public HashSet<string> TrustedCertificateHashes { get; } = [];

    public SslCertificateValidator? SslCertificateValidator { get; set; }

    /// <summary>The one that counts now.</summary>
    public Manifest? Manifest { get; set; }

    public ActiveFileTable ActiveFileTable { get; set; } = null!;
    public ILogger? Logger { get; set; }
    public PipelineFactory PipelineFactory { get; set; } = null!;

    protected override void Dispose(bool disposing)
    {
        if (disposedValue) return;
        disposedValue = true;
        if (!disposing) return;
        PersistentDataFileSystem.Dispose();
        StreamingAssetsFileSystem.Dispose();
        CdnFileSystem.Dispose();
        SslCertificateValidator?.Dispose();
    }
}
