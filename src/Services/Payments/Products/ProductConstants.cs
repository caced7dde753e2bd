/*
 * Names the keys and values under which products are read from maps and written to them.
 * CatalogProduct and PurchasableItem use the same constants in both directions, so a changed text
 * makes that member unreadable in records written before.
 */
namespace Orvane.Payments.IAP;

/// <summary>The members of products in the catalog, in what stores tell about them, and in what is kept of both.</summary>
public static class ProductConstants
{
    /// <summary>
    /// Only read, as the fallback for "product_code"; AsDictionary and ToDictionary don't write it.
    /// </summary>
    public const string ID_KEY = "id";
    public const string PRODUCT_CODE_KEY = "product_code";
    public const string PRODUCT_ID_KEY = "product_id";
    public const string TYPE_KEY = "type";
    public const string GAME_SKU_ID_KEY = "game_sku_id";
    public const string NAME_KEY = "name";
    public const string DESCRIPTION_KEY = "description";
    public const string DISPLAY_PRICE_KEY = "display_price";
    public const string PRICE_AMOUNT_KEY = "price_amount";
    public const string CURRENCY_KEY = "currency";
    public const string CATEGORY_KEY = "category";
    public const string PRIORITY_KEY = "priority";
    public const string ADJUSTMENTS_KEY = "adjustments";
    public const string METADATA_KEY = "metadata";
    public const string TAGS_KEY = "tags";
    public const string CATALOG_INFO_KEY = "catalog_info";
    /// <summary>
    /// The map under this key has the member names of StoreProduct.DefaultKeySchema, such as
    /// "productId", and not the ones listed here.
    /// </summary>
    public const string STORE_INFO_KEY = "store_info";
    public const string USD_AMOUNT_KEY = "usd_amount";
    public const string SUBSCRIPTION_KEY = "subscription";
    public const string BILLING_PERIOD_KEY = "billing_period";
    /// <summary>
    /// The text says "icon_url", unlike the constant's name; the text is what records hold.
    /// </summary>
    public const string IMAGE_URL_KEY = "icon_url";
}

public static class ProductTypeConstants
{
    public const string CONSUMABLE = "consumable";
    /// <summary>
    /// A value of "type". SUBSCRIPTION_KEY has the same text but is the key of a separate flag.
    /// </summary>
    public const string SUBSCRIPTION = "subscription";
    public const string DURABLE = "durable";
}

public static class SubscriptionProductConstants
{
    public const string DURATION_KEY = "duration";
    public const string UNIT_OF_TIME_KEY = "unit_of_time";
    public const string INTRODUCTORY_PRICING_KEY = "introductory_pricing";
    public const string INTRODUCTORY_TYPE_PRICE_KEY = "price";
    public const string INTRODUCTORY_TYPE_KEY = "type";
}

public static class ProductPricingConstants
{
    public const string CURRENCY_KEY = "currency";
    public const string DESCRIPTION_KEY = "description";
    public const string PRICE_KEY = "price";
    public const string PRODUCT_ID_KEY = "product_id";
    public const string TAX_KEY = "tax";
    public const string TOTAL_KEY = "total";
    public const string CHARGED_AMOUNT_KEY = "charge_amount";
}
