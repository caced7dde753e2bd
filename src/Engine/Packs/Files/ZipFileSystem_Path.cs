namespace Orvane.Glenmark.DLC;

/// <summary>An archive on this machine. Several of its files can be open at once.</summary>
public class ZipFileSystem_Path(DlcFrameworkConfig config, string path) : ZipFileSystem(config)
{
    public string Path { get; } = path;

    protected override Stream AcquireZipStream() => new FileStream(Path, FileMode.Open, FileAccess.Read, FileShare.Read);
    protected override void ReleaseZipStream(Stream stream) => stream.Dispose();
}
