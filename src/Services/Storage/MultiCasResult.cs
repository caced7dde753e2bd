using System.Collections.ObjectModel;

namespace Orvane.Qkit.Services.Storage;

/// <summary>Successful when there was an answer: each blob has its own result in it.</summary>
public sealed class MultiCasResult : Result<StorageError>
{
    public MultiCasResult(IReadOnlyDictionary<BlobId, CasResult> blobs) : base(null) => Blobs = blobs;

    public MultiCasResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public IReadOnlyDictionary<BlobId, CasResult> Blobs { get; } = ReadOnlyDictionary<BlobId, CasResult>.Empty;
}
