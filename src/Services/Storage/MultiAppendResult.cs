using System.Collections.ObjectModel;

namespace Orvane.Qkit.Services.Storage;

/// <summary>Successful when there was an answer: each blob has its own result in it.</summary>
public sealed class MultiAppendResult : Result<StorageError>
{
    public MultiAppendResult(IReadOnlyDictionary<BlobId, AppendResult> appends) : base(null) => Appends = appends;

    public MultiAppendResult(ErrorInfo<StorageError> errorInfo) : base(errorInfo)
    {
    }

    public IReadOnlyDictionary<BlobId, AppendResult> Appends { get; } = ReadOnlyDictionary<BlobId, AppendResult>.Empty;
}
