/*
 * Holds one catalog product, read from a loose map by FromDictionary and written back by
 * AsDictionary under the keys of ProductConstants. Members can't be reassigned after construction,
 * but Tags, Metadata and Adjustments are collections whose contents can still change.
 * PurchasableItem copies these members and also calls ReadProductCode and ReadAdjustments for its
 * own records, so a change in either helper changes how both kinds of record are read. Reading
 * rejects nothing; IsValid tells afterwards whether both names are there.
 */
namespace Orvane.Payments.IAP;

/// <summary>A product as the publisher's catalog has it.</summary>
public sealed class CatalogProduct
{
    /// <summary>The game's own name for the product; a store knows it by <see cref="ProductId"/>.</summary>
    public string? ProductCode { get; private init; }

    public string? Id => ProductCode;
    public string? Name { get; private init; }
    public decimal UsdAmount { get; private init; }
    public int GameSkuId { get; private init; }
    public string? ProductId { get; private init; }

    /// <summary>One of <see cref="ProductTypeConstants"/>.</summary>
    public string? Type { get; private init; }

    public string? Category { get; private init; }
    public string? ImageUrl { get; private init; }
    public int Priority { get; private init; }
    public List<string>? Tags { get; private init; }
    public JsonMap Metadata { get; private init; } = [];
    public Dictionary<string, long> Adjustments { get; private init; } = [];
    /// <summary>
    /// Read from its own key and not derived from Type, so the two can disagree.
    /// </summary>
    public bool Subscription { get; private init; }
    public BillingPeriod? BillingPeriod { get; private init; }

    /// <summary>
    /// Only null fails: an empty code or store id passes.
    /// </summary>
    public bool IsValid => ProductCode != null && ProductId != null;

    /// <summary>
    /// The code falls back to "id" only when "product_code" gives null. {"product_code": 7, "id":
    /// "gold"} therefore has no code, because 7 is found first and is no string; the object is
    /// still built, and IsValid is false.
    /// </summary>
    public static CatalogProduct FromDictionary(JsonMap dictionary) => new()
    {
        ProductCode = ReadProductCode(dictionary),
        Name = CollectionsUtil.GetString(dictionary, ProductConstants.NAME_KEY),
        UsdAmount = CollectionsUtil.GetDecimal(dictionary, ProductConstants.USD_AMOUNT_KEY),
        GameSkuId = CollectionsUtil.GetInt(dictionary, ProductConstants.GAME_SKU_ID_KEY),
        ProductId = CollectionsUtil.GetString(dictionary, ProductConstants.PRODUCT_ID_KEY),
        Type = CollectionsUtil.GetString(dictionary, ProductConstants.TYPE_KEY),
        Category = CollectionsUtil.GetString(dictionary, ProductConstants.CATEGORY_KEY),
        ImageUrl = CollectionsUtil.GetString(dictionary, ProductConstants.IMAGE_URL_KEY),
        Priority = CollectionsUtil.GetInt(dictionary, ProductConstants.PRIORITY_KEY),
        Tags = CollectionsUtil.GetList<string>(dictionary, ProductConstants.TAGS_KEY),
        Metadata = CollectionsUtil.GetDictionaryOrDefault(dictionary, ProductConstants.METADATA_KEY),
        Adjustments = ReadAdjustments(dictionary),
        Subscription = CollectionsUtil.GetBool(dictionary, ProductConstants.SUBSCRIPTION_KEY),
        BillingPeriod = BillingPeriod.FromDictionary(CollectionsUtil.GetDictionary(dictionary, ProductConstants.BILLING_PERIOD_KEY)),
    };

    /// <summary>
    /// The code goes out under "product_code" even if it was read from "id": {"id": "gold"} comes
    /// back as {"product_code": "gold"}.
    /// </summary>
    public JsonMap AsDictionary()
    {
        // The exclamation marks only quiet the compiler, so a null Name is handed on as null under
        // its key. The amount goes out as a double, which holds fewer digits than a decimal.
        var dictionary = new JsonMap
        {
            [ProductConstants.NAME_KEY] = Name!,
            [ProductConstants.USD_AMOUNT_KEY] = (double)UsdAmount,
            [ProductConstants.GAME_SKU_ID_KEY] = GameSkuId,
            [ProductConstants.PRODUCT_ID_KEY] = ProductId!,
            [ProductConstants.TYPE_KEY] = Type!,
            [ProductConstants.CATEGORY_KEY] = Category!,
            [ProductConstants.IMAGE_URL_KEY] = ImageUrl!,
            [ProductConstants.PRIORITY_KEY] = Priority,
            [ProductConstants.PRODUCT_CODE_KEY] = ProductCode!,
            [ProductConstants.SUBSCRIPTION_KEY] = Subscription,
        };
        // The list itself goes out, not a copy, so a change made through the map reaches this
        // product.
        if (Tags != null) dictionary[ProductConstants.TAGS_KEY] = Tags;
        // New containers keep additions and removals in the result away from this product; maps or
        // lists nested in the metadata stay shared.
        dictionary[ProductConstants.METADATA_KEY] = new JsonMap(Metadata);
        dictionary[ProductConstants.ADJUSTMENTS_KEY] = new Dictionary<string, long>(Adjustments);
        if (BillingPeriod != null) dictionary[ProductConstants.BILLING_PERIOD_KEY] = BillingPeriod.AsDictionary();
        return dictionary;
    }

    /// <summary>Older records call it "id". A number is no code.</summary>
    internal static string? ReadProductCode(JsonMap dictionary) =>
        (CollectionsUtil.GetObject(dictionary, ProductConstants.PRODUCT_CODE_KEY) ?? CollectionsUtil.GetObject(dictionary, ProductConstants.ID_KEY)) as string;

    /// <summary>
    /// Accepts two shapes: the typed dictionary that AsDictionary puts into a map, and the general
    /// map.
    /// </summary>
    internal static Dictionary<string, long> ReadAdjustments(JsonMap dictionary)
    {
        var adjustments = new Dictionary<string, long>();
        // Copied, so that two products never share one dictionary.
        if (CollectionsUtil.GetObject(dictionary, ProductConstants.ADJUSTMENTS_KEY) is Dictionary<string, long> same) return new Dictionary<string, long>(same);
        CollectionsUtil.SafeForEach<long>(CollectionsUtil.GetDictionary(dictionary, ProductConstants.ADJUSTMENTS_KEY), (name, value) =>
            adjustments[name] = value);
        return adjustments;
    }
}
