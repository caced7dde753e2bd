namespace Orvane.Glenmark.DLC;

/// <summary>Writes a file that the manifest knows, and can tell whether what is stored is that file.</summary>
public abstract class VerifyingPipeline(DlcFrameworkConfig config, Stream file, string hash, long size, bool skipVerifyIfSizeMatches) : Pipeline(config)
{
    public bool SkipVerifyIfSizeMatches { get; } = skipVerifyIfSizeMatches;

    /// <summary>Null before the first check.</summary>
    public bool? SkippedVerification { get; private set; }

    public override bool HasValidHash => SkippedVerification == true || Verifier.HasValidHash;
    public override bool CanCheckLocalFiles => true;

    protected Sha1VerifierStream Verifier { get; } = new(hash, size);

    public override TransferProgress GetProgress() => new(SkippedVerification == true ? Verifier.ExpectedSize : Verifier.Position, Verifier.ExpectedSize);

    public override bool CheckLocalFiles(StreamCopyArgs streamCopyArgs, bool forceVerify)
    {
        CheckNotDisposed();
        SkippedVerification = !forceVerify && SkipVerifyIfSizeMatches && file.Length == Verifier.ExpectedSize;
        if (SkippedVerification == true)
        {
            Config.Logger.Trace($"{GetType().Name}: Skipping hash check since file length is OK and Skip option is true.");
            return true;
        }

        file.Position = 0;
        Verifier.Reset();
        StreamUtil.Copy(file, Verifier, streamCopyArgs);
        return Verifier.HasValidHash;
    }

    protected abstract void CheckNotDisposed();
}
