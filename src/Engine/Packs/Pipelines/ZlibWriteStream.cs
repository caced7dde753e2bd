using System.IO.Compression;
using System.Runtime.ExceptionServices;

namespace Orvane.Glenmark.DLC;

/// <summary>
/// Unpacks what is written to it and writes that on at once. The system's unpacker wants to read, so it reads here: it is kept waiting in
/// the middle of a read until the next bytes are written.
/// </summary>
public sealed class ZlibWriteStream : WriteOnlyStream
{
    private const int PieceSize = 1 << 14;

    private readonly Stream _target;
    private readonly Feed _feed = new();
    private Exception? _failure;
    private bool _isOver;

    /// <param name="target">Stays open.</param>
    public ZlibWriteStream(Stream target)
    {
        _target = target;
        _ = Unpack();
    }

    /// <exception cref="InvalidDataException">These bytes can't be unpacked.</exception>
    public override void Write(byte[] buffer, int offset, int count)
    {
        if (count > 0 && !_isOver) _feed.Give(buffer.AsMemory(offset, count));
        if (_failure != null) ExceptionDispatchInfo.Throw(_failure);
    }

    public override void Flush() => _target.Flush();

    protected override void Dispose(bool disposing)
    {
        if (disposing && !_isOver) _feed.Give(default);
        base.Dispose(disposing);
    }

    private async Task Unpack()
    {
        try
        {
            using var unpacker = new ZLibStream(_feed, CompressionMode.Decompress);
            var piece = new byte[PieceSize];
            for (int count; (count = await unpacker.ReadAsync(piece).ConfigureAwait(false)) > 0;) _target.Write(piece, 0, count);
        }
        catch (Exception error)
        {
            _failure = error;
        }

        _isOver = true;
        _feed.Rest.Set();
    }

    private sealed class Feed : Stream
    {
        private TaskCompletionSource<int> _waiting = new();
        private Memory<byte> _place;
        private ReadOnlyMemory<byte> _bytes;

        public override bool CanRead => true;
        public override bool CanSeek => false;
        public override bool CanWrite => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

        /// <summary>Set while the reader waits for more, or has come to its end.</summary>
        public ManualResetEventSlim Rest { get; } = new();

        /// <summary>Comes back when all has been used. No bytes are the end.</summary>
        public void Give(ReadOnlyMemory<byte> bytes)
        {
            Rest.Reset();
            _bytes = bytes;
            _waiting.SetResult(Take(_place)); // the reader goes on in here, unless this thread is one that lets nobody in
            Rest.Wait();
        }

        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
        {
            if (!_bytes.IsEmpty) return new(Take(buffer));
            (_place, _waiting) = (buffer, new());
            var waiting = _waiting.Task;
            Rest.Set();
            return new(waiting);
        }

        public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
        public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override void Flush() { }

        private int Take(Memory<byte> place)
        {
            var count = Math.Min(place.Length, _bytes.Length);
            _bytes[..count].CopyTo(place);
            _bytes = _bytes[count..];
            return count;
        }
    }
}
