using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

public sealed partial class StorageService
{
    public override Task<MultiBlobDataResult> GetBlobs(IReadOnlyList<BlobId> blobIds, bool isAppend, bool deleteOnGet) => AskForAll(
        Format("storage/v1/app/{0}/{1}/users/get", isAppend ? "appendBlobs" : "blobs"), blobIds, NameAll(blobIds), entry => ReadData(entry, !deleteOnGet),
        static error => new BlobDataResult(error), static blobs => new MultiBlobDataResult(blobs), static error => new MultiBlobDataResult(error));

    public override Task<MultiCasResult> GetBlobsCas(IReadOnlyList<BlobId> blobIds, bool isAppend) => AskForAll(
        Format("storage/v1/app/{0}/{1}/users/get?cas-only=1", isAppend ? "appendBlobs" : "blobs"),
        blobIds, NameAll(blobIds),
        static entry => new CasResult(ReadCas(entry)),
        static error => new CasResult(error), static blobs => new MultiCasResult(blobs), static error => new MultiCasResult(error));

    public override Task<MultiBlobDataResult> GetBlobs(Pid[] pids, string blobName, bool isAppend, bool deleteOnGet) => AskForAll(
        GetPathOfAll(blobName, isAppend) + (deleteOnGet ? "?delete-on-get=true" : ""), Of(pids, blobName), NameOwners(pids),
        entry => ReadData(entry, !deleteOnGet),
        static error => new BlobDataResult(error), static blobs => new MultiBlobDataResult(blobs), static error => new MultiBlobDataResult(error));

    public override Task<MultiCasResult> GetBlobsCas(Pid[] pids, string blobName, bool isAppend) => AskForAll(
        GetPathOfAll(blobName, isAppend) + "?cas-only=1", Of(pids, blobName), NameOwners(pids), static entry => new CasResult(ReadCas(entry)),
        static error => new CasResult(error), static blobs => new MultiCasResult(blobs), static error => new MultiCasResult(error));

    public override Task<MultiAppendResult> AppendToBlobs(string? blobName, Pid[]? pids, string? blobData, bool deleteOnGet)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(blobData, "blobData");
        return AppendAll(checks, blobName, pids, [blobData], deleteOnGet);
    }

    public override Task<MultiAppendResult> AppendToBlobs(string? blobName, Pid[]? pids, List<string>? blobData, bool deleteOnGet) =>
        AppendAll(new MultiPreconditions(), blobName, pids, [.. blobData ?? []], deleteOnGet);

    public override Task<MultiIncrementResult> IncrementBlobs(Pid[]? pids, string blobName, int[]? increments = null)
    {
        increments ??= [1];
        if (pids == null) return RefuseCounters("Pids parameter can not be null");
        if (increments.Length > pids.Length) return RefuseCounters("increments parameter cannot be longer than pids parameter");
        var payload = NameOwners(pids);
        payload["values"] = new JsonList(increments.Select(static value => (object)value));
        payload[ReturnBlob] = Say(true);
        return AskForCounters(Format("storage/v1/app/{0}/incBlob/{1}/users/put?delete-on-get=false&cas-only=false", blobName), Of(pids, blobName), payload);
    }

    public override Task<MultiIncrementResult> GetIncrementBlobs(Pid[]? pids, string blobName) => pids == null
        ? RefuseCounters("Pids parameter can not be null")
        : AskForCounters(Format("storage/v1/app/{0}/incBlob/{1}/users/get?delete-on-get=false&cas-only=false", blobName), Of(pids, blobName), NameOwners(pids));

    public override Task<MultiIncrementResult> GetIncrementBlobs(IReadOnlyList<BlobId> blobIds) =>
        AskForCounters(Format("storage/v1/app/{0}/incBlobs/users/get?delete-on-get=false&cas-only=false"), blobIds, NameAll(blobIds));

    private static Task<MultiIncrementResult> RefuseCounters(string message) =>
        Task.FromResult(new MultiIncrementResult(new ErrorInfo<StorageError>(StorageError.InternalError, message)));

    private static BlobDataResult ReadData(JsonMap entry, bool hasCas) =>
        new(new BlobData(ReadBlob(entry), hasCas ? ReadCas(entry) : default, true, ReadEntries(entry)));

    private static JsonMap NameOwners(IEnumerable<Pid> pids) => new() { ["ids"] = new JsonList(pids.Select(static pid => (object)(pid.ToString() ?? ""))) };

    private static JsonMap NameAll(IReadOnlyList<BlobId> ids)
    {
        var payload = NameOwners(ids.Select(static id => id.UserId));
        payload["blob-names"] = new JsonList(ids.Select(static id => (object)id.BlobName));
        return payload;
    }

    private static BlobId[] Of(Pid[] pids, string blobName) => [.. pids.Select(pid => new BlobId(pid, blobName))];

    private string GetPathOfAll(string blobName, bool isAppend) => Format("storage/v1/app/{0}/{2}/{1}/users/get", blobName, isAppend ? "appendBlob" : "blob");

    private Task<MultiAppendResult> AppendAll(MultiPreconditions checks, string? blobName, Pid[]? pids, JsonList values, bool deleteOnGet)
    {
        checks.NotNull(blobName, "blobName");
        checks.NotNull(pids, "pids");
        checks.True(serviceClient.HasUserAuth, "No user session set for service calls.");
        if (!checks.IsSuccessful) return Task.FromResult(new MultiAppendResult(new ErrorInfo<StorageError>(StorageError.InternalError, checks.ErrorMessage)));
        var payload = new JsonMap { ["values"] = values, ["ids"] = NameOwners(pids!)["ids"] };
        return AskForAll(
            Format("storage/v1/app/{0}/{1}/{2}/users/put?delete-on-get={3}", "appendBlob", blobName!, Say(deleteOnGet)), Of(pids!, blobName!), payload,
            static entry => new AppendResult(CollectionsUtil.GetLongOrThrow(entry, "appendBlobSize")), static error => new AppendResult(error),
            static blobs => new MultiAppendResult(blobs), static error => new MultiAppendResult(error));
    }

    private Task<MultiIncrementResult> AskForCounters(string path, IReadOnlyList<BlobId> ids, JsonMap payload) => AskForAll(
        path, ids, payload, static entry => new IncrementResult(ReadCounter(entry)), static error => new IncrementResult(error),
        static blobs => new MultiIncrementResult(blobs), static error => new MultiIncrementResult(error));

    /// <summary>Each blob has an answer of its own; when one is missing, nothing of the whole can be trusted.</summary>
    private async Task<TResult> AskForAll<TEntry, TResult>(
        string path, IReadOnlyList<BlobId> ids, JsonMap payload, Func<JsonMap, TEntry> success, Func<ErrorInfo<StorageError>, TEntry> failure,
        Func<Dictionary<BlobId, TEntry>, TResult> all, Func<ErrorInfo<StorageError>, TResult> none)
    {
        var call = await serviceClient.RequestJson(path, WebMethod.Post, new JsonMap { ["payload"] = payload }).CallbackDisposeRequestOnSuccess().InPlace();
        if (!call.IsSuccessful) return none(new ErrorInfo<StorageError>(StorageError.InternalError, "Error communicating with service.", call.ErrorInfo));
        try
        {
            var entries = new Dictionary<BlobId, TEntry>();
            foreach (var id in ids)
            {
                var entry = FindEntry(call.ResponseValue, id);
                entries[id] = ReadError(entry) is { } error ? failure(new ErrorInfo<StorageError>(error)) : success(entry);
            }
            return all(entries);
        }
        catch (Exception error)
        {
            return none(new ErrorInfo<StorageError>(StorageError.InternalError, "Could not read data from multi blob get operation.", null, error));
        }
    }
}
