namespace Orvane.Glenmark.DLC;

/// <summary>
/// Takes the bytes of one file as they arrive, keeps them, and knows whether they are the right ones. Before that it looks at what is
/// there already. What it found can be asked after it has been disposed.
/// </summary>
public abstract class Pipeline : WriteOnlyStream
{
    protected Pipeline(DlcFrameworkConfig config)
    {
        ArgumentNullException.ThrowIfNull(config);
        Config = config;
    }

    public DlcFrameworkConfig Config { get; }

    /// <summary>The stored file is the one that the manifest names.</summary>
    public abstract bool HasValidHash { get; }

    /// <summary>The stored file can be read once more after a transfer.</summary>
    public abstract bool CanCheckLocalFiles { get; }

    public abstract TransferProgress GetProgress();

    /// <param name="forceVerify">A fitting size isn't enough.</param>
    /// <returns>The stored file is good.</returns>
    public abstract bool CheckLocalFiles(StreamCopyArgs streamCopyArgs, bool forceVerify);

    /// <param name="resumePosition">How much of the source is here already.</param>
    /// <returns>There is nothing to transfer.</returns>
    public abstract bool CheckLocalFilesAndPrepareToResume(out long resumePosition, StreamCopyArgs streamCopyArgs);

    /// <summary>Forgets what is stored: the source comes from its beginning.</summary>
    public abstract void Reset();

    /// <summary>A source that never ends must not fill the disk. What it sent isn't kept, so that the next attempt begins anew.</summary>
    protected InvalidDataException TooMuch(long expectedSize)
    {
        Reset();
        return new InvalidDataException($"More came than the {expectedSize} bytes that the manifest names.");
    }
}
