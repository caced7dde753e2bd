/*
 * Describes a product in a store's terms and moves it to and from maps whose key names the caller
 * may choose. FromDictionary and ToDictionary take a StoreProductKeySchema, or DefaultKeySchema
 * when none is given, and a map must be read with the schema it was written with. Reading rejects
 * nothing: IsValid tells whether a needed text is null, and ValidationErrorInfo and
 * GetErrorReasonString say which.
 */
using System.Globalization;
using System.Text;

namespace Orvane.Payments.IAP;

/// <summary>A product as a store describes it to this player: in his language and at his price.</summary>
public class StoreProduct(string? productId, string? name, string? description, string? displayPrice, string? currency, decimal priceAmount)
{
    /// <summary>
    /// The ISO 4217 code for "no currency". It replaces a null or empty currency, so Currency is
    /// never null and the validity checks needn't ask for it.
    /// </summary>
    private const string NoCurrency = "XXX";

    /// <summary>
    /// PurchasableItem stores its store_info under these names, so changing one makes that member
    /// of older records unreadable.
    /// </summary>
    public static StoreProductKeySchema DefaultKeySchema => new("productId", "name", "description", "displayPrice", "currency", "priceAmount");

    public string? ProductId { get; } = productId;
    public string? Name { get; } = name;
    public string? Description { get; } = description;
    public string? DisplayPrice { get; } = displayPrice;
    public string Currency { get; } = string.IsNullOrEmpty(currency) ? NoCurrency : currency;
    public decimal PriceAmount { get; } = priceAmount;

    /// <summary>
    /// Only null fails: empty texts and a price of 0 pass.
    /// </summary>
    public virtual bool IsValid => ProductId != null && Name != null && Description != null && DisplayPrice != null;

    /// <summary>
    /// Put together anew at each reading, with one sentence per missing text, each on its own line.
    /// A valid product gives an ErrorInfo with an empty message, not null, so ask IsValid first.
    /// </summary>
    public virtual ErrorInfo ValidationErrorInfo
    {
        get
        {
            var missing = new List<string>(4);
            if (ProductId == null) missing.Add("Product Id was null.");
            if (Name == null) missing.Add("Name was null.");
            if (Description == null) missing.Add("Description was null.");
            if (DisplayPrice == null) missing.Add("DisplayPrice was null.");
            return new ErrorInfo(null, string.Join('\n', missing));
        }
    }

    /// <summary>
    /// Only null selects the default schema. A default(StoreProductKeySchema) is a value, and its
    /// key names are null.
    /// </summary>
    public static StoreProduct FromDictionary(JsonMap dictionary, StoreProductKeySchema? keySchema = null)
    {
        var keys = keySchema ?? DefaultKeySchema;
        return new StoreProduct(
            CollectionsUtil.GetString(dictionary, keys.ProductIdKey), CollectionsUtil.GetString(dictionary, keys.NameKey),
            CollectionsUtil.GetString(dictionary, keys.DescriptionKey),
            CollectionsUtil.GetString(dictionary, keys.DisplayPriceKey), CollectionsUtil.GetString(dictionary, keys.CurrencyKey),
            CollectionsUtil.GetDecimal(dictionary, keys.PriceAmountKey));
    }

    /// <summary>
    /// A product that came without a currency is written with "XXX" and reads back the same. The
    /// price goes out as a double.
    /// </summary>
    public JsonMap ToDictionary(StoreProductKeySchema? keySchema = null)
    {
        var keys = keySchema ?? DefaultKeySchema;
        return new JsonMap
        {
            [keys.ProductIdKey] = ProductId!,
            [keys.NameKey] = Name!,
            [keys.DescriptionKey] = Description!,
            [keys.DisplayPriceKey] = DisplayPrice!,
            [keys.CurrencyKey] = Currency,
            [keys.PriceAmountKey] = (double)PriceAmount,
        };
    }

    /// <summary>
    /// Tests the same four members as IsValid, but in one line of text, and empty when none is
    /// null. It isn't virtual, so a subclass with further rules can't add its reasons here.
    /// </summary>
    public string GetErrorReasonString()
    {
        var reason = new StringBuilder();
        if (ProductId == null) reason.Append("ProductId is invalid. ");
        if (Name == null) reason.Append("Name is invalid. ");
        if (Description == null) reason.Append("Description is invalid. ");
        if (DisplayPrice == null) reason.Append("DisplayPrice is invalid.");
        return reason.ToString();
    }

    /// <summary>
    /// A subclass instance with the same six values counts as equal, too.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is StoreProduct other && ProductId == other.ProductId && Name == other.Name && Description == other.Description
        && DisplayPrice == other.DisplayPrice
        && Currency == other.Currency && PriceAmount == other.PriceAmount;

    /// <summary>
    /// Uses the same six members as Equals; a member added to one belongs in the other.
    /// </summary>
    public override int GetHashCode()
    {
        // The products overflow on purpose. Unchecked lets them wrap even in a build that checks
        // arithmetic, where they would throw.
        unchecked
        {
            var hash = ((ProductId?.GetHashCode() ?? 0) ^ 84696351) * 16777619;
            foreach (var text in (string?[])[Name, Description, DisplayPrice, Currency]) hash = (hash ^ (text?.GetHashCode() ?? 0)) * 16777619;
            return hash ^ PriceAmount.GetHashCode();
        }
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"[ ProductId={ProductId}, Name={Name}, Description={Description}, DisplayPrice={DisplayPrice}, Currency={Currency}, PriceAmount={PriceAmount}");
}

/// <summary>What a store calls the members of its products.</summary>
public readonly record struct StoreProductKeySchema(
    string ProductIdKey, string NameKey, string DescriptionKey, string DisplayPriceKey, string CurrencyKey, string PriceAmountKey);
