/*
 * Carries the outcome of asking for products: either items with a status, or an error from
 * FetchProductsError. The first constructor gives the base no error; the second wraps one and
 * leaves both lists empty.
 */
namespace Orvane.Payments.IAP;

/// <summary>What can be bought now, and how current that is.</summary>
public sealed class FetchProductsResult : Result<FetchProductsError>
{
    /// <summary>
    /// A null invalidProductIds becomes an empty list, while purchasableItems is kept just as it is
    /// passed.
    /// </summary>
    public FetchProductsResult(
        IReadOnlyList<PurchasableItem> purchasableItems, IReadOnlyList<string>? invalidProductIds, PurchasableItemsStatus status) : base(null)
    {
        PurchasableItems = purchasableItems;
        InvalidProductIds = invalidProductIds ?? [];
        Status = status;
    }

    public FetchProductsResult(FetchProductsError error, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
        : base(new ErrorInfo<FetchProductsError>(error, message, innerError, exception))
    {
    }

    public IReadOnlyList<PurchasableItem> PurchasableItems { get; } = [];

    /// <summary>What the catalog offers but the store doesn't know.</summary>
    public IReadOnlyList<string> InvalidProductIds { get; } = [];

    /// <summary>
    /// The error constructor doesn't set it, so a failed result shows the zero value,
    /// CatalogAndStoreProductsNotFetched.
    /// </summary>
    public PurchasableItemsStatus Status { get; }
}

public enum FetchProductsError
{
    NotInitialized = -1000,
    FetchingProductsAlreadyInProgress = -2000,
    FetchCatalogFailed = -2100,
    FetchStoreProductsFailed = -2200,
}

public enum PurchasableItemsStatus
{
    CatalogAndStoreProductsNotFetched = 0,
    StoreProductsNotFetched = 1,
    CatalogProductsNotFetched = 2,
    Successful = 3,
    Unknown = 4,
}
