using System.Collections.ObjectModel;

namespace Orvane.Qkit.Services.Storage;

/// <summary>Successful when there was an answer: each blob has its own result in it.</summary>
public sealed class MultiIncrementResult : Result<StorageError>
{
    public MultiIncrementResult(IReadOnlyDictionary<BlobId, IncrementResult> blobs) : base(null) => Blobs = blobs;

    public MultiIncrementResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public IReadOnlyDictionary<BlobId, IncrementResult> Blobs { get; } = ReadOnlyDictionary<BlobId, IncrementResult>.Empty;
}
