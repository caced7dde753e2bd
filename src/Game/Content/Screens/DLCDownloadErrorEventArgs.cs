namespace MarzelMatch.DLC;

public class DLCDownloadErrorEventArgs(DLCDownloadErrorType errorType, long bytesNeeded) : EventArgs
{
    public DLCDownloadErrorType ErrorType { get; } = errorType;
    public long BytesNeeded { get; } = bytesNeeded;
}
