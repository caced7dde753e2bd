using System.Globalization;
using System.Text;
using Orvane.Qkit.Services.Common;

namespace Orvane.Payments.IAP.Impl;

public static class InAppPurchaserUtil
{
    public const string UserHashPrefix = "u-";
    public const string ProductUrlKey = "product_url";
    public const string ProductKey = "product";
    public const string ProductIdKey = "product_id";

    public static string? GetProductUrl(InAppPurchaseServiceResult? result) =>
        result?.Response is { } response ? CollectionsUtil.GetString(response, ProductUrlKey) : null;

    public static string? ProductToId(CatalogProduct? product) =>
        Preconditions.NotNull(product, "InAppPurchaserUtil.ProductToId - Invalid CatalogProduct provided. Value is null") ? product!.ProductId : null;

    /// <summary>Always the same for an account, so that a shop notices when one buys too much, without a name in it.</summary>
    public static string? ComputeUserHash(ServiceClientBase? serviceClient)
    {
        if (!Preconditions.NotNull(serviceClient, "Invalid service client input - service client cannot be null")) return null;
        if (!Preconditions.NotNull(serviceClient!.Session, "Invalid service client input - session cannot be null")) return null;
        var account = serviceClient.Session!.Qid.Value.ToString(CultureInfo.InvariantCulture);
        return UserHashPrefix + Convert.ToHexStringLower(CryptoUtil.ComputeSHA1Hash(Encoding.UTF8.GetBytes(account)));
    }
}
