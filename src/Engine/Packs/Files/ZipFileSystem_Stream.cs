namespace Orvane.Glenmark.DLC;

/// <summary>An archive that somebody has open already. One of its files can be open at a time: whoever wants the next one waits.</summary>
public class ZipFileSystem_Stream : ZipFileSystem
{
    private readonly SemaphoreSlim semaphore = new(1, 1);

    public ZipFileSystem_Stream(DlcFrameworkConfig config, Stream stream, bool disposeInnerStream) : base(config)
    {
        ArgumentNullException.ThrowIfNull(stream);
        if (!stream.CanRead) throw new ArgumentException("stream must support reading.");
        if (!stream.CanSeek) throw new ArgumentException("stream must support seeking.");
        (Stream, DisposeInnerStream) = (stream, disposeInnerStream);
    }

    public Stream Stream { get; }
    public bool DisposeInnerStream { get; }

    protected override Stream AcquireZipStream()
    {
        semaphore.Wait();
        Stream.Position = 0;
        return Stream;
    }

    protected override void ReleaseZipStream(Stream stream) => semaphore.Release();

    protected override void Dispose(bool disposing)
    {
        if (disposing && !IsDisposed && DisposeInnerStream) Stream.Dispose();
        base.Dispose(disposing);
    }
}
