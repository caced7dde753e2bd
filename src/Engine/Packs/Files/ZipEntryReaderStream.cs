namespace Orvane.Glenmark.DLC;

/// <summary>One file of an archive, which gives the archive back when it is closed.</summary>
public class ZipEntryReaderStream(Stream entryStream, Action onDispose) : Stream
{
    private Action? onDispose = onDispose;

    public override bool CanRead => entryStream.CanRead;
    public override bool CanSeek => entryStream.CanSeek;
    public override bool CanWrite => entryStream.CanWrite;
    public override long Length => entryStream.Length;

    public override long Position
    {
        get => entryStream.Position;
        set => entryStream.Position = value;
    }

    public override int Read(byte[] buffer, int offset, int count) => entryStream.Read(buffer, offset, count);
    public override void Write(byte[] buffer, int offset, int count) => entryStream.Write(buffer, offset, count);
    public override long Seek(long offset, SeekOrigin origin) => entryStream.Seek(offset, origin);
    public override void SetLength(long value) => entryStream.SetLength(value);
    public override void Flush() => entryStream.Flush();

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        if (!disposing || onDispose is not { } release) return;
        onDispose = null;
        entryStream.Dispose();
        release();
    }
}
