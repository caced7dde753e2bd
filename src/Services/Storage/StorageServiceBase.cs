using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

/// <inheritdoc/>
public abstract class StorageServiceBase : IStorageService
{
    public abstract Task<CasResult> CreateBlob(BlobId blobId, BlobType type, string blobData, long? ttl = null);
    public abstract Task<BlobDataResult> GetBlob(BlobId blobId, BlobType type, Cas? ifCasDiffer = null);
    public abstract Task<CasResult> GetBlobCas(BlobId blobId, BlobType type);
    public abstract Task<CasResult> SaveBlob(BlobId blobId, string blobData, Cas? cas, bool isPrivate, long? ttl, bool createOnNull);
    public abstract Task<Result<StorageError>> DeleteBlob(BlobId blobId, BlobType type, Cas? cas = null);
    public abstract Task<MultiBlobDataResult> GetBlobs(IReadOnlyList<BlobId> blobIds, bool isAppend, bool deleteOnGet);
    public abstract Task<MultiCasResult> GetBlobsCas(IReadOnlyList<BlobId> blobIds, bool isAppend);
    public abstract Task<MultiBlobDataResult> GetBlobs(Pid[] pids, string blobName, bool isAppend, bool deleteOnGet);
    public abstract Task<MultiCasResult> GetBlobsCas(Pid[] pids, string blobName, bool isAppend);
    public abstract Task<AppendResult> AppendToBlob(BlobId blobId, string blobData, long? ttl = null);
    public abstract Task<MultiAppendResult> AppendToBlobs(string? blobName, Pid[]? pids, string? blobData, bool deleteOnGet);
    public abstract Task<MultiAppendResult> AppendToBlobs(string? blobName, Pid[]? pids, List<string>? blobData, bool deleteOnGet);
    public abstract Task<Result<StorageError>> CreateIncrementBlob(BlobId blobId, BlobType type, int value, long? ttl = null);
    public abstract Task<IncrementResult> IncrementBlob(BlobId blobId, BlobType type, int value, bool returnNewValue, long? ttl, bool createOnNull);
    public abstract Task<MultiIncrementResult> IncrementBlobs(Pid[]? pids, string blobName, int[]? increments = null);
    public abstract Task<MultiIncrementResult> GetIncrementBlobs(Pid[]? pids, string blobName);
    public abstract Task<MultiIncrementResult> GetIncrementBlobs(IReadOnlyList<BlobId> blobIds);
}
