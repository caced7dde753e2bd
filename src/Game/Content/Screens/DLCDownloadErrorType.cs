namespace MarzelMatch.DLC;

public enum DLCDownloadErrorType
{
    OutOfStorage = 0,
    Offline = 1,
}
