using Orvane.Qkit.Net;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What the publisher has on offer.</summary>
public abstract class CatalogServiceBase
{
    public abstract Task<FetchCatalogProductsResult> FetchProducts();

    /// <param name="webResult">How the text came here; null for one that came with the game.</param>
    public abstract FetchCatalogProductsResult ParseProducts(string? text, WebResult? webResult);
}
