using Orvane.Core.QLogger;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>Where this game's content lies.</summary>
public class MarzelMatchDlcFrameworkConfig : DlcFrameworkConfig
{
    private const int RequestTimeoutInMilliseconds = 100000;
    private const int ReadWriteTimeoutInMilliseconds = 5000;

    /// <param name="cdnLocation">A web address, or a folder.</param>
    public MarzelMatchDlcFrameworkConfig(string cdnLocation)
    {
        PersistentDataFileSystem =
            UserFolder.At("DLC") is { } folder ? new StandardFileSystem(this, folder, allowCreatingFolders: true) : new RamFileSystem(this, "DLC");
        StreamingAssetsFileSystem = new StreamingAssetsFileSystem(this, ContentFolder.At("packs"));
        SetCDNLocation(cdnLocation);
        Logger = new QLoggerAdapter();
        PipelineFactory = new PipelineFactory(this);
        ActiveFileTable = new ActiveFileTable(this);
        SslCertificateValidator = new SslCertificateValidator(this);
    }

    /// <summary>For another manifest; everything else is shared.</summary>
    public MarzelMatchDlcFrameworkConfig(DlcFrameworkConfig config)
    {
        PersistentDataFileSystem = config.PersistentDataFileSystem;
        StreamingAssetsFileSystem = config.StreamingAssetsFileSystem;
        CdnFileSystem = config.CdnFileSystem;
        Logger = config.Logger;
        PipelineFactory = config.PipelineFactory;
        ActiveFileTable = config.ActiveFileTable;
        SslCertificateValidator = config.SslCertificateValidator;
        Manifest = config.Manifest;
        TrustedCertificateHashes.UnionWith(config.TrustedCertificateHashes);
    }

    public void SetCDNLocation(string cdnLocation) => CdnFileSystem = cdnLocation.StartsWith("http", StringComparison.OrdinalIgnoreCase)
        ? new HttpFileSystem(this, cdnLocation, RequestTimeoutInMilliseconds, ReadWriteTimeoutInMilliseconds)
        : new UpdateFolderFileSystem(this, cdnLocation);
}
