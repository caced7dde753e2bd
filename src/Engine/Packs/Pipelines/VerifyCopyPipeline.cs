namespace Orvane.Glenmark.DLC;

/// <summary>Keeps the file as it arrives.</summary>
public class VerifyCopyPipeline : VerifyingPipeline
{
    private bool disposedValue;

    public VerifyCopyPipeline(DlcFrameworkConfig config, Stream localFile, string hash, long size, bool skipVerifyIfSizeMatches, bool leaveFileOpen)
        : base(config, localFile, hash, size, skipVerifyIfSizeMatches)
    {
        ArgumentNullException.ThrowIfNull(localFile);
        (LocalFile, LeaveFileOpen) = (localFile, leaveFileOpen);
    }

    public Stream LocalFile { get; }
    public bool LeaveFileOpen { get; }

    public override bool CheckLocalFilesAndPrepareToResume(out long resumePosition, StreamCopyArgs streamCopyArgs)
    {
        if (CheckLocalFiles(streamCopyArgs, forceVerify: false))
        {
            Config.Logger.Trace("Already have file locally.");
            resumePosition = LocalFile.Position;
            return true;
        }

        var found = Verifier.Position;
        if (found < Verifier.ExpectedSize)
            Config.Logger.Trace(
                found > 0
                    ? "VerifyCopyPipeline: Incomplete file; will attempt to resume."
                    : "VerifyCopyPipeline: No data; will attempt to get the entire file.");
        else
        {
            Config.Logger.Warn(found > Verifier.ExpectedSize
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
        Verifier.Reset();
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        CheckNotDisposed();
        if (Verifier.Position + count > Verifier.ExpectedSize) throw TooMuch(Verifier.ExpectedSize);
        LocalFile.Write(buffer, offset, count);
        Verifier.Write(buffer, offset, count);
    }

    public override void Flush()
    {
        CheckNotDisposed();
        LocalFile.Flush();
        Verifier.Flush();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && !disposedValue)
        {
            disposedValue = true;
            Verifier.Dispose();
            if (!LeaveFileOpen) LocalFile.Dispose();
        }

        base.Dispose(disposing);
    }

    protected override void CheckNotDisposed()
    {
        if (disposedValue) throw new ObjectDisposedException("VerifyAndCopyPipeline");
    }
}
