namespace Orvane.Glenmark.DLC;

/// <summary>Keeps the file as it arrives.</summary>
public class VerifyCopyPipeline : Pipeline
{
    private readonly Sha1VerifierStream verifier;
    private bool disposedValue;

    public VerifyCopyPipeline(DlcFrameworkConfig config, Stream localFile, string hash, long size, bool skipVerifyIfSizeMatches, bool leaveFileOpen) : base(config)
    {
        ArgumentNullException.ThrowIfNull(localFile);
        (LocalFile, SkipVerifyIfSizeMatches, LeaveFileOpen) = (localFile, skipVerifyIfSizeMatches, leaveFileOpen);
        verifier = new Sha1VerifierStream(hash, size);
    }

    public Stream LocalFile { get; }
    public bool SkipVerifyIfSizeMatches { get; }
    public bool LeaveFileOpen { get; }

    /// <summary>Null before the first check.</summary>
    public bool? SkippedVerification { get; private set; }

    public override bool HasValidHash => SkippedVerification == true || verifier.HasValidHash;
    public override bool CanCheckLocalFiles => true;

    public override TransferProgress GetProgress() => new(SkippedVerification == true ? verifier.ExpectedSize : verifier.Position, verifier.ExpectedSize);

    public override bool CheckLocalFiles(StreamCopyArgs streamCopyArgs, bool forceVerify)
    {
        CheckNotDisposed();
        SkippedVerification = !forceVerify && SkipVerifyIfSizeMatches && LocalFile.Length == verifier.ExpectedSize;
        if (SkippedVerification == true)
        {
            Config.Logger.Trace("VerifyCopyPipeline: Skipping hash check since file length is OK and Skip option is true.");
            return true;
        }

        LocalFile.Position = 0;
        verifier.Reset();
        StreamUtil.Copy(LocalFile, verifier, streamCopyArgs);
        return verifier.HasValidHash;
    }

    public override bool CheckLocalFilesAndPrepareToResume(out long resumePosition, StreamCopyArgs streamCopyArgs)
    {
        if (CheckLocalFiles(streamCopyArgs, forceVerify: false))
        {
            Config.Logger.Trace("Already have file locally.");
            resumePosition = LocalFile.Position;
            return true;
        }

        var found = verifier.Position;
        if (found < verifier.ExpectedSize)
            Config.Logger.Trace(found > 0 ? "VerifyCopyPipeline: Incomplete file; will attempt to resume." : "VerifyCopyPipeline: No data; will attempt to get the entire file.");
        else
        {
            Config.Logger.Warn(found > verifier.ExpectedSize
                ? "VerifyCopyPipeline: Too much data; will attempt to get the entire file from scratch."
                : "VerifyCopyPipeline: Invalid hash; will attempt to get the entire file from scratch.");
            Reset();
        }

        resumePosition = LocalFile.Position;
        return false;
    }

    public override void Reset()
    {
        CheckNotDisposed();
        LocalFile.Position = 0;
        LocalFile.SetLength(0);
        verifier.Reset();
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        CheckNotDisposed();
        if (verifier.Position + count > verifier.ExpectedSize) throw TooMuch(verifier.ExpectedSize);
        LocalFile.Write(buffer, offset, count);
        verifier.Write(buffer, offset, count);
    }

    public override void Flush()
    {
        CheckNotDisposed();
        LocalFile.Flush();
        verifier.Flush();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && !disposedValue)
        {
            disposedValue = true;
            verifier.Dispose();
            if (!LeaveFileOpen) LocalFile.Dispose();
        }

        base.Dispose(disposing);
    }

    private void CheckNotDisposed()
    {
        if (disposedValue) throw new ObjectDisposedException("VerifyAndCopyPipeline");
    }
}
