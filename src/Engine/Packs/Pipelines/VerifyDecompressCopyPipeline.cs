namespace Orvane.Glenmark.DLC;

/// <summary>Unpacks the file while it arrives. The packed bytes are kept, too, until it is whole, so that it can be gone on with.</summary>
public class VerifyDecompressCopyPipeline : VerifyingPipeline
{
    private readonly ForkStream uncompressedFork;
    private ZlibWriteStream decompressor;
    private bool disposedValue;

    public VerifyDecompressCopyPipeline(DlcFrameworkConfig config, Stream uncompressedFile, string uncompressedHash, long uncompressedSize,
        Stream compressedFile,
        string compressedHash, long compressedSize, bool skipVerifyIfSizeMatches, bool leaveFilesOpen)
        : base(config, uncompressedFile, uncompressedHash, uncompressedSize, skipVerifyIfSizeMatches)
    {
        (UncompressedFile, CompressedFile, LeaveFilesOpen) = (uncompressedFile, compressedFile, leaveFilesOpen);
        CompressedVerifier = new Sha1VerifierStream(compressedHash, compressedSize);
        uncompressedFork = new ForkStream(UncompressedVerifier, new Unpacked(this));
        decompressor = new ZlibWriteStream(uncompressedFork);
    }

    public Stream UncompressedFile { get; }
    public Stream CompressedFile { get; }
    public bool LeaveFilesOpen { get; }
    public Sha1VerifierStream UncompressedVerifier => Verifier;
    public Sha1VerifierStream CompressedVerifier { get; }

    public override bool CheckLocalFilesAndPrepareToResume(out long resumePosition, StreamCopyArgs streamCopyArgs)
    {
        if (CheckLocalFiles(streamCopyArgs, forceVerify: false))
        {
            Config.Logger.Trace("Already have file locally.");
            resumePosition = CompressedVerifier.ExpectedSize;
            return true;
        }

        var found = UncompressedVerifier.Position;
        if (found < UncompressedVerifier.ExpectedSize)
        {
            Config.Logger.Trace(found > 0
                ? "VerifyDecompressCopyPipeline: Incomplete file; will attempt to resume."
                : "VerifyDecompressCopyPipeline: No data; will attempt to get the entire file.");
            if (UnpackWhatIsHere(streamCopyArgs))
            {
                resumePosition = CompressedFile.Position;
                return UncompressedVerifier.HasValidHash;
            }
        }
        else
        {
            Config.Logger.Warn(found > UncompressedVerifier.ExpectedSize
                ? "VerifyDecompressCopyPipeline: Too much data; will attempt to get the entire file from scratch."
                : "VerifyDecompressCopyPipeline: Invalid hash; will attempt to get the entire file from scratch.");
            Reset();
        }

        resumePosition = 0;
        return false;
    }

    public override void Reset() => Reset(keepCompressedFile: false);

    public override void Write(byte[] buffer, int offset, int count)
    {
        CheckNotDisposed();
        if (CompressedVerifier.Position + count > CompressedVerifier.ExpectedSize) throw TooMuch(CompressedVerifier.ExpectedSize);
        CompressedFile.Write(buffer, offset, count);
        CompressedVerifier.Write(buffer, offset, count);
        decompressor.Write(buffer, offset, count);
    }

    public override void Flush()
    {
        CheckNotDisposed();
        CompressedFile.Flush();
        CompressedVerifier.Flush();
        decompressor.Flush();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && !disposedValue)
        {
            disposedValue = true;
            try
            {
                decompressor.Dispose();
                CompressedVerifier.Dispose();
                uncompressedFork.Dispose();
                UncompressedVerifier.Dispose();
            }
            finally
            {
                if (!LeaveFilesOpen)
                {
                    CompressedFile.Dispose();
                    UncompressedFile.Dispose();
                }
            }
        }

        base.Dispose(disposing);
    }

    /// <returns>False when it is of no use: the file comes from its beginning.</returns>
    private bool UnpackWhatIsHere(StreamCopyArgs streamCopyArgs)
    {
        Reset(keepCompressedFile: true);
        try
        {
            using var fork = new ForkStream(CompressedVerifier, decompressor);
            StreamUtil.Copy(CompressedFile, fork, streamCopyArgs);
            // all of it, and still not the right file: nothing that could be fetched now would make it so
            if (UncompressedVerifier.HasValidHash || CompressedFile.Length < CompressedVerifier.ExpectedSize) return true;
        }
        catch (InvalidDataException)
        {
        }

        Config.Logger.Warn("VerifyDecompressCopyPipeline: Invalid compressed file; will attempt to get the entire file from scratch.");
        Reset();
        return false;
    }

    private void Reset(bool keepCompressedFile)
    {
        CheckNotDisposed();
        UncompressedFile.Position = 0;
        UncompressedFile.SetLength(0);
        CompressedFile.Position = 0;
        if (!keepCompressedFile) CompressedFile.SetLength(0);
        UncompressedVerifier.Reset();
        CompressedVerifier.Reset();
        decompressor.Dispose();
        decompressor = new ZlibWriteStream(uncompressedFork);
    }

    protected override void CheckNotDisposed()
    {
        if (disposedValue) throw new ObjectDisposedException(nameof(VerifyDecompressCopyPipeline));
    }

    /// <summary>The unpacked file, no longer than it should be: few packed bytes could fill the disk.</summary>
    private sealed class Unpacked(VerifyDecompressCopyPipeline pipeline) : WriteOnlyStream
    {
        public override void Write(byte[] buffer, int offset, int count)
        {
            var size = pipeline.UncompressedVerifier.ExpectedSize;
            if (pipeline.UncompressedVerifier.Position > size)
                throw new InvalidDataException($"It unpacks to more than the {size} bytes that the manifest names.");
            pipeline.UncompressedFile.Write(buffer, offset, count);
        }

        public override void Flush() => pipeline.UncompressedFile.Flush();
    }
}
