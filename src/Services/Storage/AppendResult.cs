namespace Orvane.Qkit.Services.Storage;

/// <summary>How long the blob is now.</summary>
public sealed class AppendResult : Result<StorageError>
{
    public AppendResult(long newLength) : base(null) => NewLength = newLength;

    public AppendResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public long NewLength { get; }
}
