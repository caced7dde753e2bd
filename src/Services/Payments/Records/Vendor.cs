namespace Orvane.Payments.IAP;

/// <summary>Through whom a card can be charged on the web.</summary>
public sealed class Vendor(string name, bool preferred, JsonMap metadata, JsonMap attributes, JsonMap productPricing)
{
    public string Name { get; } = name;
    public bool Preferred { get; } = preferred;
    public JsonMap Metadata { get; } = metadata;
    public JsonMap Attributes { get; } = attributes;
    public JsonMap ProductPricing { get; } = productPricing;
}

public static class VendorConstants
{
    public const string NAME_KEY = "name";
    public const string PREFERRED_KEY = "preferred";
    public const string METADATA_KEY = "metadata";
    public const string ATTRIBUTES_KEY = "attributes";
    public const string PRODUCT_PRICING_KEY = "product_pricing";
}
