namespace Orvane.Glenmark.DLC;

/// <summary>For a file that is used where it lies.</summary>
public class DoNotCopyPipeline(DlcFrameworkConfig config, long fileLength) : Pipeline(config)
{
    public override bool HasValidHash => true;
    public override bool CanCheckLocalFiles => false;

    public override TransferProgress GetProgress() => new(fileLength, fileLength);
    public override bool CheckLocalFiles(StreamCopyArgs streamCopyArgs, bool forceVerify) => true;

    public override bool CheckLocalFilesAndPrepareToResume(out long resumePosition, StreamCopyArgs streamCopyArgs)
    {
        resumePosition = fileLength;
        return true;
    }

    public override void Reset() { }
    public override void Write(byte[] buffer, int offset, int count) { }
    public override void Flush() { }
}
