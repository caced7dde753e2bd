namespace Orvane.Payments.IAP.Impl;

/// <summary>What a store may need beyond the request itself, as the payments service told it when the purchase was opened.</summary>
public sealed class AdditionalPurchaseParams
{
    public AdditionalPurchaseParams(string? userHash, JsonMap response)
    {
        UserHash = userHash;
        StripeDisplayParams = StripeDisplayParameters.FromDictionary(response);
        ParseVendors(response);
    }

    /// <summary>Names the player to the store without telling who he is; none when the game doesn't want that.</summary>
    public string? UserHash { get; set; }

    public Dictionary<string, Vendor> Vendors { get; set; } = [];
    public StripeDisplayParameters? StripeDisplayParams { get; set; }

    /// <summary>The first of a name counts; what is no vendor is left out.</summary>
    public void ParseVendors(JsonMap response)
    {
        Vendors = [];
        foreach (var vendor in CollectionsUtil.GetListOrDefault<JsonMap>(response, PurchaseConstants.VENDORS_KEY))
        {
            var name = CollectionsUtil.GetString(vendor, VendorConstants.NAME_KEY, "");
            Vendors.TryAdd(name, new Vendor(
                name,
                CollectionsUtil.GetBool(vendor, VendorConstants.PREFERRED_KEY),
                CollectionsUtil.GetDictionaryOrDefault(vendor, VendorConstants.METADATA_KEY),
                CollectionsUtil.GetDictionaryOrDefault(vendor, VendorConstants.ATTRIBUTES_KEY),
                CollectionsUtil.GetDictionaryOrDefault(vendor, VendorConstants.PRODUCT_PRICING_KEY)));
        }
    }
}
