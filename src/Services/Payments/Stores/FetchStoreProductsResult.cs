/*
 * Carries the outcome of a product query: either two product lists, or an error code with its
 * message and cause.
 */
namespace Orvane.Payments.IAP.Impl;

/// <summary>What a store says about the products that it was asked for.</summary>
public sealed class FetchStoreProductsResult : Result<FetchStoreProductsError>
{
    public FetchStoreProductsResult(IReadOnlyList<StoreProduct> storeProducts, IReadOnlyList<StoreProduct> invalidStoreProducts) : base(null)
    {
        StoreProducts = storeProducts;
        InvalidStoreProducts = invalidStoreProducts;
    }

    public FetchStoreProductsResult(FetchStoreProductsError error, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
        : base(new ErrorInfo<FetchStoreProductsError>(error, message, innerError, exception))
    {
    }

    /// <summary>
    /// Both lists start empty, so after a failure a caller can still loop over them without a null
    /// check.
    /// </summary>
    public IReadOnlyList<StoreProduct> StoreProducts { get; } = [];
    public IReadOnlyList<StoreProduct> InvalidStoreProducts { get; } = [];
}

public enum FetchStoreProductsError
{
    EmptyResponse = -2210,
    InvalidResponse = -2220,
    CouldNotReachStore = -2230,
    InvalidRequest = -2240,
}
