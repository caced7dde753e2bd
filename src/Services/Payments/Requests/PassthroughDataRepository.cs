using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

public sealed class PassthroughDataRepository : IPassthroughDataRepository
{
    private const string passthroughDataKey = "passthroughData";
    private const string associatedKey = "associated";
    private const string storageExtensionName = "json";

    private readonly IOServiceBase ioService;
    private readonly string storageKey;
    private readonly Dictionary<string, PassthroughData> cachedPassthroughData = [];
    private readonly Dictionary<string, string?> associated = [];

    public PassthroughDataRepository(IOServiceBase ioService, string storageKey, IPurchaseRequestLegacySerializer? legacySerializer = null)
    {
        this.ioService = ioService;
        this.storageKey = storageKey;
        if (Load() is { } stored)
        {
            foreach (var (id, data) in stored.PassthroughDataSet) cachedPassthroughData[id] = data;
            foreach (var (id, transaction) in stored.AssociatedSet) associated[id] = transaction;
        }
        if (legacySerializer?.Exists() == true && legacySerializer.Load() is { } legacy && Merge(legacy)) legacySerializer.Delete();
        DropForgotten();
    }

    public bool Add(PassthroughData data)
    {
        if (!Preconditions.NotNull(data, "data")) return false;
        cachedPassthroughData[data.PurchaseRequestId] = data;
        return Save();
    }

    public bool Remove(string purchaseRequestId)
    {
        if (!Preconditions.True(purchaseRequestId != null && cachedPassthroughData.Remove(purchaseRequestId), "There is no purchase request {0}", purchaseRequestId)) return false;
        associated.Remove(purchaseRequestId!);
        return Save();
    }

    public bool Remove(IEnumerable<PassthroughData> data, Action<PassthroughData>? onRemove)
    {
        var removed = data.Where(one => cachedPassthroughData.ContainsKey(one.PurchaseRequestId)).ToList();
        foreach (var one in removed)
        {
            onRemove.Tell(one);
            cachedPassthroughData.Remove(one.PurchaseRequestId);
            associated.Remove(one.PurchaseRequestId);
        }
        return removed.Count > 0 && Save();
    }

    public bool Associate(string purchaseRequestId, string transactionId)
    {
        if (!AssociateUnsaved(purchaseRequestId, transactionId)) return false;
        if (Save()) return true;
        associated.Remove(purchaseRequestId); // it counts as never made, so no later save may bring it
        return false;
    }

    public Option<PassthroughData> FindByPurchaseRequestId(string? purchaseRequestId) =>
        !string.IsNullOrEmpty(purchaseRequestId) && cachedPassthroughData.TryGetValue(purchaseRequestId, out var data) ? Option<PassthroughData>.Some(data) : default;

    public Option<PassthroughData> FindByTransactionId(string? transactionId) => string.IsNullOrEmpty(transactionId)
        ? default
        : associated.Where(pair => pair.Value == transactionId && cachedPassthroughData.ContainsKey(pair.Key)).Select(pair => cachedPassthroughData[pair.Key]).FirstOption();

    public Option<string> FindTransactionId(string purchaseRequestId) => Option<string>.Create(associated.GetValueOrDefault(purchaseRequestId));

    public Option<PassthroughData> Select(Func<PassthroughData, Option<string>, bool> matcher) => SelectMany(matcher).FirstOption();

    public IEnumerable<PassthroughData> SelectMany(Func<PassthroughData, Option<string>, bool> matcher) =>
        cachedPassthroughData.Where(pair => matcher(pair.Value, FindTransactionId(pair.Key))).Select(static pair => pair.Value);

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
        foreach (var fact in facts)
            if (fact.One != fact.Other) return fact.One ? 1 : -1;
        return 0;
    }

    private PassthroughDataLoadResult? Load()
    {
        if (!ioService.Exists(storageKey, storageExtensionName)) return null;
        var text = ioService.LoadString(storageKey, storageExtensionName);
        if (!text.IsSuccessful || Json.Deserialize(text.SuccessValue) is not JsonMap root || CollectionsUtil.GetDictionary(root, passthroughDataKey) is not { } records)
        {
            LoggerFactory.Instance.ForType<PassthroughDataRepository>().Warn("What was being bought can't be read: {0}", text.ErrorInfo);
            return null;
        }
        var read = new Dictionary<string, PassthroughData>();
        foreach (var (id, record) in records)
            if (record is JsonMap map && PassthroughData.FromJsonDict(map) is { IsSuccessful: true } data) read[id] = data.SuccessValue;
        return new PassthroughDataLoadResult(
            read, CollectionsUtil.GetDictionaryOrDefault(root, associatedKey).ToDictionary(static pair => pair.Key, static pair => pair.Value as string));
    }

    /// <summary>False when what was taken over couldn't be stored here.</summary>
    private bool Merge(PassthroughDataLoadResult legacy)
    {
        foreach (var (id, data) in legacy.PassthroughDataSet)
            if (!cachedPassthroughData.TryGetValue(id, out var known) || ComparePassthroughData(data, known) > 0) cachedPassthroughData[id] = data;
        foreach (var (id, transaction) in legacy.AssociatedSet)
            if (transaction != null && cachedPassthroughData.ContainsKey(id)) AssociateUnsaved(id, transaction);
        return Save();
    }

    /// <summary>What no store has answered for so long, none will.</summary>
    private void DropForgotten()
    {
        var oldest = TimeUtil.CurrentDateTime - TimeSpan.FromDays(PurchaseRequest.REQUEST_EXPIRATION_IN_DAYS);
        Remove(SelectMany((data, transaction) => transaction.IsEmpty && data.StartTime < oldest).ToList(), null);
    }

    /// <summary>A transaction answers one request.</summary>
    private bool AssociateUnsaved(string purchaseRequestId, string transactionId)
    {
        if (!Preconditions.True(cachedPassthroughData.ContainsKey(purchaseRequestId), "There is no purchase request {0}", purchaseRequestId)) return false;
        if (associated.FirstOrDefault(pair => pair.Value == transactionId).Key is { } earlier) associated.Remove(earlier);
        associated[purchaseRequestId] = transactionId;
        return true;
    }

    private bool Save() => ioService.SaveString(
        storageKey, Json.Serialize(new JsonMap
        {
            [passthroughDataKey] = cachedPassthroughData.ToDictionary(static pair => pair.Key, static object (pair) => pair.Value.ToJsonDictionary()),
            [associatedKey] = associated,
        }),
        storageExtensionName);
}
