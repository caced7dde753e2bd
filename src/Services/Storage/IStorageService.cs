using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

/// <summary>
/// Texts and counters that players keep with the publisher. Every answer is a result, never an exception; nothing is tried again here.
/// </summary>
public interface IStorageService
{
    /// <summary>Only when there is none yet. Times to live are in seconds.</summary>
    Task<CasResult> CreateBlob(BlobId blobId, BlobType type, string blobData, long? ttl = null);

    /// <param name="ifCasDiffer">The version that the caller has: he gets no text when it is still the newest.</param>
    Task<BlobDataResult> GetBlob(BlobId blobId, BlobType type, Cas? ifCasDiffer = null);

    Task<CasResult> GetBlobCas(BlobId blobId, BlobType type);

    /// <param name="cas">The version that is replaced; null writes only where nothing is.</param>
    Task<CasResult> SaveBlob(BlobId blobId, string blobData, Cas? cas, bool isPrivate, long? ttl, bool createOnNull);

    Task<Result<StorageError>> DeleteBlob(BlobId blobId, BlobType type, Cas? cas = null);

    /// <param name="deleteOnGet">The versions aren't wanted. Nothing is emptied by this form.</param>
    Task<MultiBlobDataResult> GetBlobs(IReadOnlyList<BlobId> blobIds, bool isAppend, bool deleteOnGet);

    Task<MultiCasResult> GetBlobsCas(IReadOnlyList<BlobId> blobIds, bool isAppend);

    /// <param name="deleteOnGet">What was read is gone from the store.</param>
    Task<MultiBlobDataResult> GetBlobs(Pid[] pids, string blobName, bool isAppend, bool deleteOnGet);

    Task<MultiCasResult> GetBlobsCas(Pid[] pids, string blobName, bool isAppend);
    Task<AppendResult> AppendToBlob(BlobId blobId, string blobData, long? ttl = null);

    /// <summary>The same text for all.</summary>
    Task<MultiAppendResult> AppendToBlobs(string? blobName, Pid[]? pids, string? blobData, bool deleteOnGet);

    /// <summary>A text for each.</summary>
    Task<MultiAppendResult> AppendToBlobs(string? blobName, Pid[]? pids, List<string>? blobData, bool deleteOnGet);

    Task<Result<StorageError>> CreateIncrementBlob(BlobId blobId, BlobType type, int value, long? ttl = null);
    Task<IncrementResult> IncrementBlob(BlobId blobId, BlobType type, int value, bool returnNewValue, long? ttl, bool createOnNull);

    /// <param name="increments">Null counts one up.</param>
    Task<MultiIncrementResult> IncrementBlobs(Pid[]? pids, string blobName, int[]? increments = null);

    Task<MultiIncrementResult> GetIncrementBlobs(Pid[]? pids, string blobName);
    Task<MultiIncrementResult> GetIncrementBlobs(IReadOnlyList<BlobId> blobIds);
}
