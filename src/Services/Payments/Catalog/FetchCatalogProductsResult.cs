/*
 * Holds either the products with their timestamp or the error that prevented them; the constructor
 * used decides which, as the first passes no error to the base.
 */
namespace Orvane.Payments.IAP.Impl;

public sealed class FetchCatalogProductsResult : Result<FetchCatalogProductsError>
{
    public FetchCatalogProductsResult(List<CatalogProduct> catalogProducts, DateTime catalogTimestamp) : base(null)
    {
        CatalogProducts = catalogProducts;
        CatalogTimestamp = catalogTimestamp;
    }

    public FetchCatalogProductsResult(FetchCatalogProductsError error, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
        : base(new ErrorInfo<FetchCatalogProductsError>(error, message, innerError, exception))
    {
    }

    /// <summary>
    /// Stays an empty list after a failure, so it can be looped over without a null check; the
    /// timestamp is then the default DateTime.
    /// </summary>
    public List<CatalogProduct> CatalogProducts { get; } = [];
    public DateTime CatalogTimestamp { get; }
}

public enum FetchCatalogProductsError
{
    RequestFailed = -2100,
    EmptyResponse = -2110,
    InvalidResponse = -2120,
    InvalidDigest = -2130,
    NoProducts = -2140,
}
