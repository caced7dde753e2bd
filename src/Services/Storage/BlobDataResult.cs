namespace Orvane.Qkit.Services.Storage;

public sealed class BlobDataResult : Result<StorageError>
{
    public BlobDataResult(BlobData blob) : base(null) => Blob = blob;

    public BlobDataResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public BlobData? Blob { get; }
}
