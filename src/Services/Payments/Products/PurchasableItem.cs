/*
 * Joins a catalog product with what the store says of it into one offer. The constructor with a
 * CatalogProduct takes name, price and store id from the store product if there is one, and from
 * the catalog otherwise; FromDictionary rebuilds an item from a map such as ToDictionary makes.
 * Both sources are kept whole in CatalogInfo and StoreInfo and are written as nested maps.
 * Equality compares the merged members and leaves those two out.
 */
using System.Globalization;

namespace Orvane.Payments.IAP;

/// <summary>Something the player can buy: the catalog's entry, with the store's own words and price as soon as the store has told them.</summary>
public sealed class PurchasableItem : IEquatable<PurchasableItem>
{
    /// <summary>
    /// Sets the store's id and nothing else; FromDictionary fills in the rest through the private
    /// init setters. An item made by this constructor alone has no ProductCode.
    /// </summary>
    public PurchasableItem(string? productId) => ProductId = productId;

    /// <summary>
    /// The catalog product must not be null. The store product is taken whole or not at all: there
    /// is no falling back member by member, so a store product without a name gives an item without
    /// a name.
    /// </summary>
    public PurchasableItem(CatalogProduct catalogProduct, StoreProduct? storeProduct)
    {
        CatalogInfo = catalogProduct;
        ProductCode = catalogProduct.ProductCode;
        GameSkuId = catalogProduct.GameSkuId;
        Category = catalogProduct.Category;
        Priority = catalogProduct.Priority;
        // Tags, Metadata and Adjustments are the catalog product's own objects here, not copies,
        // so a change through one shows in the other. FromDictionary, in contrast, makes new ones.
        Tags = catalogProduct.Tags;
        Metadata = catalogProduct.Metadata;
        Adjustments = catalogProduct.Adjustments;
        Subscription = catalogProduct.Subscription;
        BillingPeriod = catalogProduct.BillingPeriod;
        Type = catalogProduct.Type;
        StoreInfo = storeProduct;
        // With a catalog amount of 4.99 and no store product the item shows "$4.99", 4.99 and
        // "USD". With a store product priced at 5.49 in EUR, text, amount and currency all come
        // from the store, so the three belong together.
        if (storeProduct == null)
        {
            Name = catalogProduct.Name;
            Currency = "USD";
            DisplayPrice = catalogProduct.UsdAmount.ToString("C", UnitedStates);
            PriceAmount = catalogProduct.UsdAmount;
            ProductId = catalogProduct.ProductId;
        }
        else
        {
            Name = storeProduct.Name;
            Description = storeProduct.Description;
            DisplayPrice = storeProduct.DisplayPrice;
            PriceAmount = storeProduct.PriceAmount;
            Currency = storeProduct.Currency;
            // The store's id wins over the catalog's, which can still be read from CatalogInfo.
            ProductId = storeProduct.ProductId;
        }
    }

    /// <summary>The game's own name for it, by which its packages are found.</summary>
    public string? ProductCode { get; private init; }

    public string? Id => ProductCode;
    public int GameSkuId { get; private init; }
    public string? Name { get; private init; }
    public string? Description { get; private init; }

    /// <summary>Until the store has answered this is the catalog's price in dollars, which nobody may be asking: see <see cref="StoreInfo"/>.</summary>
    public string? DisplayPrice { get; private init; }

    /// <summary>
    /// Counted in Currency. An item rebuilt by FromDictionary has 0 here if the stored text was no
    /// number.
    /// </summary>
    public decimal PriceAmount { get; private init; }
    public string? Currency { get; private init; }

    /// <summary>The store's name for it.</summary>
    public string? ProductId { get; private init; }

    /// <summary>One of <see cref="ProductTypeConstants"/>.</summary>
    public string? Type { get; private init; }

    public string? Category { get; private init; }
    public int Priority { get; private init; }
    public List<string>? Tags { get; private init; }
    public JsonMap? Metadata { get; private init; }
    public Dictionary<string, long> Adjustments { get; private init; } = [];
    public bool Subscription { get; private init; }
    public BillingPeriod? BillingPeriod { get; private init; }

    /// <summary>None until the store has told its details.</summary>
    public StoreProduct? StoreInfo { get; private init; }

    public CatalogProduct? CatalogInfo { get; private init; }

    /// <summary>
    /// A fresh NumberFormatInfo is independent of the device's culture: two decimals, a point, and
    /// commas between thousands, so 1234.5 becomes "$1,234.50" everywhere.
    /// </summary>
    private static NumberFormatInfo UnitedStates => new() { CurrencySymbol = "$" };

    /// <summary>None without a code or a store's id: such an item can't be bought.</summary>
    public static PurchasableItem? FromDictionary(JsonMap? dictionary)
    {
        if (dictionary == null) return null;
        // The price is read as text and parsed with the invariant culture: "4.99" gives 4.99,
        // while "$4.99" gives 0, as NumberStyles.Number allows no currency sign. Metadata, tags
        // and adjustments go into new containers, so the item doesn't hang on the map it was read
        // from.
        var item = new PurchasableItem(CollectionsUtil.GetString(dictionary, ProductConstants.PRODUCT_ID_KEY))
        {
            ProductCode = CatalogProduct.ReadProductCode(dictionary),
            Category = CollectionsUtil.GetString(dictionary, ProductConstants.CATEGORY_KEY),
            Priority = CollectionsUtil.GetInt(dictionary, ProductConstants.PRIORITY_KEY),
            Type = CollectionsUtil.GetString(dictionary, ProductConstants.TYPE_KEY),
            GameSkuId = CollectionsUtil.GetInt(dictionary, ProductConstants.GAME_SKU_ID_KEY),
            Name = CollectionsUtil.GetString(dictionary, ProductConstants.NAME_KEY),
            Description = CollectionsUtil.GetString(dictionary, ProductConstants.DESCRIPTION_KEY),
            DisplayPrice = CollectionsUtil.GetString(dictionary, ProductConstants.DISPLAY_PRICE_KEY),
            PriceAmount = decimal.TryParse(
                CollectionsUtil.GetString(dictionary, ProductConstants.PRICE_AMOUNT_KEY, "0"), NumberStyles.Number, CultureInfo.InvariantCulture, out var price)
                ? price
                : 0,
            Currency = CollectionsUtil.GetString(dictionary, ProductConstants.CURRENCY_KEY),
            Subscription = CollectionsUtil.GetBool(dictionary, ProductConstants.SUBSCRIPTION_KEY),
            Adjustments = CatalogProduct.ReadAdjustments(dictionary),
            Metadata = CollectionsUtil.GetDictionary(dictionary, ProductConstants.METADATA_KEY) is { } metadata ? new JsonMap(metadata) : null,
            Tags = CollectionsUtil.GetList<string>(dictionary, ProductConstants.TAGS_KEY) is { } tags ? [.. tags] : null,
            CatalogInfo = CollectionsUtil.GetDictionary(dictionary, ProductConstants.CATALOG_INFO_KEY) is { } catalog
                ? CatalogProduct.FromDictionary(catalog)
                : null,
            StoreInfo = CollectionsUtil.GetDictionary(dictionary, ProductConstants.STORE_INFO_KEY) is { } store ? StoreProduct.FromDictionary(store) : null,
            BillingPeriod = BillingPeriod.FromDictionary(CollectionsUtil.GetDictionary(dictionary, ProductConstants.BILLING_PERIOD_KEY)),
        };
        // Checked only once the item is built, since the code may come from either of two keys.
        // Empty strings pass.
        return item.ProductCode != null && item.ProductId != null ? item : null;
    }

    public JsonMap ToDictionary()
    {
        // The price stays a decimal here, whereas the nested catalog map has its amount as a
        // double. Adjustments are copied, but Metadata and Tags go out as the same objects, and a
        // null one keeps its key.
        var dictionary = new JsonMap
        {
            [ProductConstants.PRODUCT_CODE_KEY] = ProductCode!,
            [ProductConstants.PRODUCT_ID_KEY] = ProductId!,
            [ProductConstants.TYPE_KEY] = Type!,
            [ProductConstants.GAME_SKU_ID_KEY] = GameSkuId,
            [ProductConstants.NAME_KEY] = Name!,
            [ProductConstants.DESCRIPTION_KEY] = Description!,
            [ProductConstants.DISPLAY_PRICE_KEY] = DisplayPrice!,
            [ProductConstants.PRICE_AMOUNT_KEY] = PriceAmount,
            [ProductConstants.CURRENCY_KEY] = Currency!,
            [ProductConstants.CATEGORY_KEY] = Category!,
            [ProductConstants.PRIORITY_KEY] = Priority,
            [ProductConstants.SUBSCRIPTION_KEY] = Subscription,
            [ProductConstants.ADJUSTMENTS_KEY] = new Dictionary<string, long>(Adjustments),
            [ProductConstants.METADATA_KEY] = Metadata!,
            [ProductConstants.TAGS_KEY] = Tags!,
        };
        // These three are left out when null, not written as null.
        if (BillingPeriod != null) dictionary[ProductConstants.BILLING_PERIOD_KEY] = BillingPeriod.AsDictionary();
        if (CatalogInfo != null) dictionary[ProductConstants.CATALOG_INFO_KEY] = CatalogInfo.AsDictionary();
        // Written with the store product's default key schema. FromDictionary reads it with that
        // default too, so both sides have to change together.
        if (StoreInfo != null) dictionary[ProductConstants.STORE_INFO_KEY] = StoreInfo.ToDictionary();
        return dictionary;
    }

    /// <summary>The same offer to the player. What a store says about it, and where it came from, takes no part.</summary>
    public bool Equals(PurchasableItem? other) =>
        other != null && ProductCode == other.ProductCode && GameSkuId == other.GameSkuId && Name == other.Name && DisplayPrice == other.DisplayPrice
        && PriceAmount == other.PriceAmount
        && Currency == other.Currency && ProductId == other.ProductId && Type == other.Type && Priority == other.Priority && Subscription == other.Subscription
        && AreSame(Tags, other.Tags) && AreSame(Metadata, other.Metadata) && AreSame(Adjustments, other.Adjustments) && BillingPeriod == other.BillingPeriod;

    /// <summary>
    /// Another type or null turns into null and gives false. No == operator is defined, so == on
    /// two items compares references. In the comparison itself null and empty Tags count as
    /// different, and Description and Category aren't looked at.
    /// </summary>
    public override bool Equals(object? obj) => Equals(obj as PurchasableItem);
    /// <summary>
    /// Equal items have equal store ids, so the id alone is enough for a valid hash. Items that
    /// differ only in price get the same hash, and Equals tells them apart.
    /// </summary>
    public override int GetHashCode() => ProductId?.GetHashCode() ?? 0;
    public override string ToString() => $"{ProductCode} ({ProductId})";

    /// <summary>By their text: metadata may hold maps and lists of its own.</summary>
    private static bool AreSame(object? one, object? other) =>
        ReferenceEquals(one, other) || (one != null && other != null && Json.Serialize(one) == Json.Serialize(other));
}
