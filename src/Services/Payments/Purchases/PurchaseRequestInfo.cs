namespace Orvane.Payments.IAP;

/// <summary>What an outcome tells of the request that it answers, also when the game was closed in between.</summary>
public sealed class PurchaseRequestInfo
{
    public PurchaseRequestInfo(string requestId, IReadOnlyDictionary<string, object> metadata, PurchasableItem? purchasableItem)
    {
        Preconditions.NotNull(purchasableItem, "PurchasableItem is null when constructing PurchaseRequestInfo. RequestId={0}", requestId);
        RequestId = requestId;
        Metadata = metadata;
        PurchasableItem = purchasableItem;
    }

    public string RequestId { get; }
    public IReadOnlyDictionary<string, object> Metadata { get; }

    /// <summary>None when it was bought before the catalog was known.</summary>
    public PurchasableItem? PurchasableItem { get; }

    public override string ToString() => $"RequestId: {RequestId}, Metadata: {Metadata}, PurchasableItem: {PurchasableItem}";
}
