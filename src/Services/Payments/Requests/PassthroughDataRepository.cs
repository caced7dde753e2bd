/*
 * Keeps the open purchase requests and their transactions in memory, and writes both to storage as
 * one JSON text after a change. The constructor loads that text, merges what a legacy serializer
 * still holds, and then drops old requests that no transaction answers. Lookups read memory alone.
 * Links run from request id to transaction id, and AssociateUnsaved takes a transaction away from
 * an earlier request before giving it to another. The changing methods return false when the save
 * fails.
 */
using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

public sealed class PassthroughDataRepository : IPassthroughDataRepository
{
    /// <summary>
    /// This and the next name are part of the stored JSON. Load gives up on a text without the
    /// requests, but falls back on a default when the links are missing.
    /// </summary>
    private const string passthroughDataKey = "passthroughData";
    private const string associatedKey = "associated";
    private const string storageExtensionName = "json";

    private readonly IOServiceBase _ioService;
    private readonly string _storageKey;
    private readonly Dictionary<string, PassthroughData> _cachedPassthroughData = [];
    /// <summary>
    /// Transaction ids by request id. A value can be null after loading, so a key alone doesn't
    /// prove that the request has been answered.
    /// </summary>
    private readonly Dictionary<string, string?> _associated = [];

    /// <summary>
    /// The order matters: the repository's own records come first so that Merge has something to
    /// compare with, and old requests are dropped last so that legacy ones are covered too.
    /// </summary>
    public PassthroughDataRepository(IOServiceBase ioService, string storageKey, IPurchaseRequestLegacySerializer? legacySerializer = null)
    {
        _ioService = ioService;
        _storageKey = storageKey;
        if (Load() is { } stored)
        {
            foreach (var (id, data) in stored.PassthroughDataSet) _cachedPassthroughData[id] = data;
            foreach (var (id, transaction) in stored.AssociatedSet) _associated[id] = transaction;
        }
        // The legacy store is deleted after Merge has saved its content here. If that save fails,
        // the old store stays and is merged again at the next start.
        if (legacySerializer?.Exists() == true && legacySerializer.Load() is { } legacy && Merge(legacy)) legacySerializer.Delete();
        DropForgotten();
    }

    /// <summary>
    /// A request with an id that is already known replaces the earlier one, and a link under that
    /// id stays. When the save fails the request is still in memory, so a later save writes it.
    /// </summary>
    public bool Add(PassthroughData data)
    {
        if (!Preconditions.NotNull(data, "data")) return false;
        _cachedPassthroughData[data.PurchaseRequestId] = data;
        return Save();
    }

    public bool Remove(string purchaseRequestId)
    {
        // The condition itself takes the request out of memory. A null or unknown id ends here,
        // with nothing saved.
        if (!Preconditions.True(
            purchaseRequestId != null && _cachedPassthroughData.Remove(purchaseRequestId), "There is no purchase request {0}", purchaseRequestId))
            return false;
        _associated.Remove(purchaseRequestId!);
        return Save();
    }

    public bool Remove(IEnumerable<PassthroughData> data, Action<PassthroughData>? onRemove)
    {
        // The list is finished before the first removal, so the input may be a lazy query over
        // this same repository. Requests that aren't known are passed over.
        var removed = data.Where(one => _cachedPassthroughData.ContainsKey(one.PurchaseRequestId)).ToList();
        foreach (var one in removed)
        {
            // Told before the removal, so the callback can still find the request and its
            // transaction here.
            onRemove.Tell(one);
            _cachedPassthroughData.Remove(one.PurchaseRequestId);
            _associated.Remove(one.PurchaseRequestId);
        }
        // One save covers the whole batch. When nothing matched there is no save, and the answer
        // is false.
        return removed.Count > 0 && Save();
    }

    public bool Associate(string purchaseRequestId, string transactionId)
    {
        if (!AssociateUnsaved(purchaseRequestId, transactionId)) return false;
        if (Save()) return true;
        _associated.Remove(purchaseRequestId); // it counts as never made, so no later save may bring it
        return false;
    }

    public Option<PassthroughData> FindByPurchaseRequestId(string? purchaseRequestId) =>
        !string.IsNullOrEmpty(purchaseRequestId) && _cachedPassthroughData.TryGetValue(purchaseRequestId, out var data)
            ? Option<PassthroughData>.Some(data)
            : default;

    /// <summary>
    /// Searches the links one by one, as they are keyed by request. A link whose request isn't in
    /// memory is passed over, for instance when its record couldn't be read.
    /// </summary>
    public Option<PassthroughData> FindByTransactionId(string? transactionId) => string.IsNullOrEmpty(transactionId)
        ? default
        : _associated.Where(pair => pair.Value == transactionId && _cachedPassthroughData.ContainsKey(pair.Key))
            .Select(pair => _cachedPassthroughData[pair.Key])
            .FirstOption();

    public Option<string> FindTransactionId(string purchaseRequestId) => Option<string>.Create(_associated.GetValueOrDefault(purchaseRequestId));

    public Option<PassthroughData> Select(Func<PassthroughData, Option<string>, bool> matcher) => SelectMany(matcher).FirstOption();

    public IEnumerable<PassthroughData> SelectMany(Func<PassthroughData, Option<string>, bool> matcher) =>
        _cachedPassthroughData.Where(pair => matcher(pair.Value, FindTransactionId(pair.Key))).Select(static pair => pair.Value);

    /// <summary>Positive when the first knows more than the second.</summary>
    private static int ComparePassthroughData(PassthroughData one, PassthroughData? other)
    {
        if (other == null) return -1;
        (bool One, bool Other)[] facts =
        [
            (!string.IsNullOrEmpty(one.ProductId), !string.IsNullOrEmpty(other.ProductId)),
            (!string.IsNullOrEmpty(one.PurchaseRequestId), !string.IsNullOrEmpty(other.PurchaseRequestId)),
            (one.PurchasableItem != null, other.PurchasableItem != null),
        ];
        // The first fact that differs decides, so their order is their weight: a record with a
        // product id and no item beats one with an item and no product id.
        foreach (var fact in facts)
            if (fact.One != fact.Other) return fact.One ? 1 : -1;
        return 0;
    }

    private PassthroughDataLoadResult? Load()
    {
        // A store that doesn't exist yet gives null without a warning; one that exists but can't
        // be read gives null with one.
        if (!_ioService.Exists(_storageKey, storageExtensionName)) return null;
        var text = _ioService.LoadString(_storageKey, storageExtensionName);
        if (!text.IsSuccessful
            || Json.Deserialize(text.SuccessValue) is not JsonMap root
            || CollectionsUtil.GetDictionary(root, passthroughDataKey) is not { } records)
        {
            LoggerFactory.Instance.ForType<PassthroughDataRepository>().Warn("What was being bought can't be read: {0}", text.ErrorInfo);
            return null;
        }
        // Read record by record, so a single bad one is left out and the others are kept.
        var read = new Dictionary<string, PassthroughData>();
        foreach (var (id, record) in records)
            if (record is JsonMap map && PassthroughData.FromJsonDict(map) is { IsSuccessful: true } data) read[id] = data.SuccessValue;
        return new PassthroughDataLoadResult(
            read, CollectionsUtil.GetDictionaryOrDefault(root, associatedKey).ToDictionary(static pair => pair.Key, static pair => pair.Value as string));
    }

    /// <summary>False when what was taken over couldn't be stored here.</summary>
    private bool Merge(PassthroughDataLoadResult legacy)
    {
        // A legacy record wins only when it is new here or knows more. On a tie the record already
        // held stays.
        foreach (var (id, data) in legacy.PassthroughDataSet)
            if (!_cachedPassthroughData.TryGetValue(id, out var known) || ComparePassthroughData(data, known) > 0) _cachedPassthroughData[id] = data;
        // Links to requests that neither store holds are skipped. For a request that has a link
        // already, the legacy one takes its place.
        foreach (var (id, transaction) in legacy.AssociatedSet)
            if (transaction != null && _cachedPassthroughData.ContainsKey(id)) AssociateUnsaved(id, transaction);
        return Save();
    }

    /// <summary>What no store has answered for so long, none will.</summary>
    private void DropForgotten()
    {
        var oldest = TimeUtil.CurrentDateTime - TimeSpan.FromDays(PurchaseRequest.REQUEST_EXPIRATION_IN_DAYS);
        // A request that has a transaction stays whatever its age, and so does one that started
        // exactly at the limit. The result isn't needed: if the save fails, the next start drops
        // the same requests again.
        Remove(SelectMany((data, transaction) => transaction.IsEmpty && data.StartTime < oldest).ToList(), null);
    }

    /// <summary>A transaction answers one request.</summary>
    private bool AssociateUnsaved(string purchaseRequestId, string transactionId)
    {
        if (!Preconditions.True(_cachedPassthroughData.ContainsKey(purchaseRequestId), "There is no purchase request {0}", purchaseRequestId)) return false;
        // FirstOrDefault gives a pair with a null key when no request has this transaction, and
        // then the pattern doesn't match. Example: with T linked to A, associating T with B
        // removes A's link and leaves B's alone.
        if (_associated.FirstOrDefault(pair => pair.Value == transactionId).Key is { } earlier) _associated.Remove(earlier);
        _associated[purchaseRequestId] = transactionId;
        return true;
    }

    /// <summary>
    /// Requests and links are written whole and together, so the stored links belong to the same
    /// moment as the stored requests.
    /// </summary>
    private bool Save() => _ioService.SaveString(
        _storageKey, Json.Serialize(new JsonMap
        {
            [passthroughDataKey] = _cachedPassthroughData.ToDictionary(static pair => pair.Key, static object (pair) => pair.Value.ToJsonDictionary()),
            [associatedKey] = _associated,
        }),
        storageExtensionName);
}
