/*
 * Reads purchase requests from an older layout: a JSON list whose entries hold a request and,
 * where there is one, its transaction id. Load sorts them into the two dictionaries that the
 * repository merges, and the repository calls Delete after its own save has succeeded.
 */
namespace Orvane.Payments.IAP.Impl;

/// <summary>Requests as earlier versions of the kit kept them.</summary>
public interface IPurchaseRequestLegacySerializer
{
    /// <summary>Null when there is nothing that can be read.</summary>
    PassthroughDataLoadResult? Load();

    bool Exists();
    void Delete();
}

public sealed class PurchaseRequestLegacySerializer(IOServiceBase ioService, string storageKey) : IPurchaseRequestLegacySerializer
{
    /// <summary>
    /// Only the keys for the start time and the item differ from the default schema;
    /// PassthroughData does the reading for both.
    /// </summary>
    private static PassthroughDataKeySchema KeySchema => new("request_id", "product_id", "start_time_8601", "metadata", "purchasable_item");

    public PassthroughDataLoadResult? Load()
    {
        // Null keeps the repository from merging and deleting. An empty list is no failure: it
        // gives an empty result, and the old store can go.
        if (ioService.LoadString(storageKey) is not { IsSuccessful: true } text || Json.Deserialize(text.SuccessValue) is not JsonList requests) return null;
        var (read, transactions) = (new Dictionary<string, PassthroughData>(), new Dictionary<string, string?>());
        foreach (var request in requests.OfType<JsonMap>())
        {
            if (PassthroughData.FromJsonDict(request, KeySchema) is not { IsSuccessful: true } data) continue;
            var id = data.SuccessValue.PurchaseRequestId;
            // The first entry with an id wins. Links are added separately, so a later entry with
            // the same id can still supply a transaction that the first one lacked.
            read.TryAdd(id, data.SuccessValue);
            if (CollectionsUtil.GetString(request, "transaction_id") is { Length: > 0 } transaction) transactions.TryAdd(id, transaction);
        }
        return new PassthroughDataLoadResult(read, transactions);
    }

    public bool Exists() => ioService.Exists(storageKey);
    public void Delete() => ioService.Delete(storageKey);
}
