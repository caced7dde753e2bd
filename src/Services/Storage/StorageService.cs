using System.Globalization;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

/// <summary>Asks the publisher's store. Calls about one blob are here; those about several players stand in the other file.</summary>
public sealed partial class StorageService(ServiceClientBase serviceClient, ServicesSettings settings) : StorageServiceBase
{
    private const string Data = "data";
    private const string ReturnBlob = "return-blob";

    public override Task<CasResult> CreateBlob(BlobId blobId, BlobType type, string blobData, long? ttl = null) => Ask(
        WebMethod.Post, blobId, GetPath(blobId, type), new JsonMap { ["ttl"] = ttl ?? 0, ["value"] = blobData }, StorageError.AlreadyExists,
        static entry => new CasResult(ReadCas(entry)), static error => new CasResult(error));

    public override Task<BlobDataResult> GetBlob(BlobId blobId, BlobType type, Cas? ifCasDiffer = null) => Ask(
        WebMethod.Get, blobId, GetPath(blobId, type) + (ifCasDiffer == null ? "" : $"?if-cas-differ={ifCasDiffer}"), null, StorageError.Unknown,
        entry => new BlobDataResult(ifCasDiffer is { } known && CollectionsUtil.GetString(entry, "status_code", "") == StorageStatusCode.NotModified
            ? new BlobData("", known, false)
            : new BlobData(ReadBlob(entry), ReadCas(entry), true)),
        static error => new BlobDataResult(error));

    public override Task<CasResult> GetBlobCas(BlobId blobId, BlobType type) => Ask(
        WebMethod.Get,
        blobId,
        GetPath(blobId, type) + "?cas-only=1",
        null, StorageError.Unknown,
        static entry => new CasResult(ReadCas(entry)),
        static error => new CasResult(error));

    public override Task<CasResult> SaveBlob(BlobId blobId, string blobData, Cas? cas, bool isPrivate, long? ttl, bool createOnNull) => Ask(
        WebMethod.Put, blobId, GetPath(blobId, isPrivate ? BlobType.Private : BlobType.Regular),
        new JsonMap { ["create-on-null"] = Say(createOnNull), ["ttl"] = ttl ?? 0, ["value"] = blobData, ["cas"] = cas?.ToString() ?? "" },
        StorageError.Unknown, static entry => new CasResult(ReadCas(entry)), static error => new CasResult(error));

    public override Task<Result<StorageError>> DeleteBlob(BlobId blobId, BlobType type, Cas? cas = null) => Ask(
        WebMethod.Delete, blobId, GetPath(blobId, type) + (cas == null ? "" : $"?cas={cas}"), null, StorageError.DoesNotExist,
        static _ => Result<StorageError>.Success(), static error => Result<StorageError>.Error(error));

    public override Task<AppendResult> AppendToBlob(BlobId blobId, string blobData, long? ttl = null) => Ask(
        WebMethod.Put, blobId, GetPath(blobId, BlobType.Append), new JsonMap { ["ttl"] = ttl ?? 0, ["value"] = blobData }, StorageError.Unknown,
        static entry => new AppendResult(CollectionsUtil.GetLongOrThrow(entry, "appendBlobSize")), static error => new AppendResult(error));

    public override Task<Result<StorageError>> CreateIncrementBlob(BlobId blobId, BlobType type, int value, long? ttl = null) => value < 0
        ? Task.FromResult(Result<StorageError>.Error(StorageError.NegativeInitialValue))
        : Ask(
            WebMethod.Post, blobId, GetPath(blobId, BlobType.Increment), new JsonMap { ["ttl"] = ttl ?? 0, ["value"] = value }, StorageError.AlreadyExists,
            static _ => Result<StorageError>.Success(), static error => Result<StorageError>.Error(error));

    public override Task<IncrementResult> IncrementBlob(BlobId blobId, BlobType type, int value, bool returnNewValue, long? ttl, bool createOnNull) => Ask(
        WebMethod.Put, blobId, GetPath(blobId, BlobType.Increment),
        new JsonMap { ["create-on-null"] = Say(createOnNull), ["ttl"] = ttl ?? 0, [ReturnBlob] = Say(returnNewValue), ["value"] = value },
        StorageError.Unknown, static entry => new IncrementResult(ReadCounter(entry)), static error => new IncrementResult(error));

    private string GetPath(BlobId id, BlobType type) => Format("storage/v1/app/{0}/{3}/{1}/user/{2}", id.BlobName, id.UserId.ToString() ?? "", type switch
    {
        BlobType.Append => "appendBlob",
        BlobType.Private => "privateBlob",
        BlobType.Increment => "incBlob",
        BlobType.PrivateIncrement => "privateIncBlob",
        _ => "blob",
    });

    /// <summary>{0} is the game. A name with a slash in it is no other path.</summary>
    private string Format(string path, params string[] parts) =>
        string.Format(CultureInfo.InvariantCulture, path, [settings.OrvaneAppId, .. parts.Select(Uri.EscapeDataString)]);

    private async Task<TResult> Ask<TResult>(
        WebMethod method, BlobId id, string path, JsonMap? payload, StorageError defaultError, Func<JsonMap, TResult> success,
        Func<ErrorInfo<StorageError>, TResult> failure)
    {
        var call = await serviceClient.RequestJson(path, method, payload == null ? null : new JsonMap { ["payload"] = payload })
            .CallbackDisposeRequestOnSuccess()
            .InPlace();
        return Read(call, id, defaultError, success, failure);
    }

    /// <summary>A refused call says why in its body, like one that went well.</summary>
    private static TResult Read<TResult>(
        ServiceClientResult<JsonMap> call, BlobId id, StorageError defaultError, Func<JsonMap, TResult> success, Func<ErrorInfo<StorageError>, TResult> failure)
    {
        if ((call.IsSuccessful ? call.ResponseValue : Json.Deserialize(call.Response?.Text) as JsonMap) is not { } answer)
            return failure(new ErrorInfo<StorageError>(StorageError.InternalError, "Response data was not JSON.", call.ErrorInfo));
        try
        {
            var entry = FindEntry(answer, id);
            if (ReadError(entry) is not { } error) return success(entry);
            return failure(new ErrorInfo<StorageError>(error == StorageError.Unknown ? defaultError : error, ReadReason(entry)));
        }
        catch (Exception error)
        {
            return failure(new ErrorInfo<StorageError>(StorageError.InternalError, "Could not deserialize standard storage response.", null, error));
        }
    }

    private static JsonMap FindEntry(JsonMap answer, BlobId id) => CollectionsUtil.GetDictionaryOrThrow(
        CollectionsUtil.GetDictionaryOrThrow(CollectionsUtil.GetDictionaryOrThrow(answer, Data), id.BlobName), id.UserId.ToString() ?? "");

    /// <summary>Null for an entry without one.</summary>
    private static StorageError? ReadError(JsonMap entry)
    {
        if (CollectionsUtil.GetStringOrThrow(entry, "status_code") != "0.0") return null;
        if (CollectionsUtil.GetString(CollectionsUtil.GetDictionaryOrDefault(entry, "error_data"), "deleteWithCas") == "Incorrect CAS")
            return StorageError.CasMismatch;
        return ReadReason(entry) switch
        {
            "No data." => StorageError.DoesNotExist,
            "Post save.Cannot create.Data present." => StorageError.CasMismatch,
            "Negative value is not allowed." => StorageError.NegativeInitialValue,
            "Too many from one network." => StorageError.TooManyFromNetwork,
            _ => StorageError.Unknown,
        };
    }

    private static string? ReadReason(JsonMap entry) => CollectionsUtil.GetString(CollectionsUtil.GetDictionaryOrDefault(entry, "error_data"), "reason");
    private static Cas ReadCas(JsonMap entry) => new(CollectionsUtil.GetLongOrThrow(CollectionsUtil.GetDictionaryOrDefault(entry, Data), "cas"));
    private static string ReadBlob(JsonMap entry) => CollectionsUtil.GetStringOrThrow(CollectionsUtil.GetDictionaryOrDefault(entry, Data), "blob");
    private static List<AppendedEntry> ReadEntries(JsonMap entry) => CollectionsUtil.GetListOrDefault<JsonMap>(entry, "entries")
        .ConvertAll(static one =>
            new AppendedEntry(
                new Pid(CollectionsUtil.GetStringOrThrow(one, "writer")),
                CollectionsUtil.GetLong(one, "time"),
                CollectionsUtil.GetStringOrThrow(one, "text"),
                CollectionsUtil.GetString(one, "helper")));

    private static long? ReadCounter(JsonMap entry) => CollectionsUtil.GetNullableLong(CollectionsUtil.GetDictionaryOrDefault(entry, Data), "blob");
    private static string Say(bool value) => value ? "true" : "false";
}
