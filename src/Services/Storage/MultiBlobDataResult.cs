using System.Collections.ObjectModel;

namespace Orvane.Qkit.Services.Storage;

/// <summary>Successful when there was an answer: each blob has its own result in it.</summary>
public sealed class MultiBlobDataResult : Result<StorageError>
{
    public MultiBlobDataResult(IReadOnlyDictionary<BlobId, BlobDataResult> blobs) : base(null) => Blobs = blobs;

    public MultiBlobDataResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public IReadOnlyDictionary<BlobId, BlobDataResult> Blobs { get; } = ReadOnlyDictionary<BlobId, BlobDataResult>.Empty;
}
