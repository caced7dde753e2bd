using System.Security.Cryptography;

namespace Orvane.Glenmark.DLC;

/// <summary>Says whether what is written to it is what was expected, byte for byte and no more.</summary>
public class Sha1VerifierStream : WriteOnlyStream
{
    private IncrementalHash? sha1 = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
    private byte[]? _digest;
    private string? hash;
    private long position;

    /// <param name="expectedHash">40 digits in either letter case.</param>
    public Sha1VerifierStream(string expectedHash, long expectedSize)
    {
        ArgumentNullException.ThrowIfNull(expectedHash);
        (ExpectedHash, ExpectedSize) = (expectedHash, expectedSize);
    }

    public string ExpectedHash { get; }
    public long ExpectedSize { get; }
    public bool HasValidHash { get; private set; }

    /// <summary>Known once there are as many bytes as expected.</summary>
    public string? Hash => hash ??= _digest == null || position != ExpectedSize ? null : HashUtil.BytesToString(_digest);

    public override long Position
    {
        get => Volatile.Read(ref position);
        set => throw new NotSupportedException();
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        if (sha1 == null) throw new ObjectDisposedException(nameof(sha1));
        if (count == 0) return;
        Volatile.Write(ref position, position + count);
        if (position > ExpectedSize)
        {
            (HasValidHash, hash) = (false, null);
            return;
        }

        sha1.AppendData(buffer, offset, count);
        if (position < ExpectedSize) return;
        _digest = sha1.GetHashAndReset();
        HasValidHash = HashUtil.HashesAreEquivalent(ExpectedHash, _digest);
    }

    public override void Flush() { }

    public void Reset()
    {
        sha1?.Dispose();
        sha1 = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        (HasValidHash, _digest, hash) = (false, null, null);
        Volatile.Write(ref position, 0);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) sha1?.Dispose();
        sha1 = null;
        base.Dispose(disposing);
    }
}
