namespace Orvane.Payments.IAP;

/// <summary>A card that the player has saved: enough to recognise it, not enough to pay with it.</summary>
public sealed class WebStoreCardInfo(string id, string brand, string cardNumber)
{
    /// <summary>For the page on which the player pays.</summary>
    public static WebStoreCardInfoKeySchema JsKeySchema => new("id", "brand", "cardNumber");

    /// <summary>As the payments service writes cards.</summary>
    public static WebStoreCardInfoKeySchema ServerKeySchema => new("id", "brand", "card_number");

    public string Id { get; } = id;
    public string Brand { get; } = brand;
    public string CardNumber { get; } = cardNumber;

    public static WebStoreCardInfo FromDictionary(JsonMap dictionary, WebStoreCardInfoKeySchema schema) => new(
        CollectionsUtil.GetString(dictionary, schema.IdKey, ""), CollectionsUtil.GetString(dictionary, schema.BrandKey, ""),
        CollectionsUtil.GetString(dictionary, schema.CardNumber, ""));

    public JsonMap ToDictionary(WebStoreCardInfoKeySchema schema) => new() { [schema.IdKey] = Id, [schema.BrandKey] = Brand, [schema.CardNumber] = CardNumber };
}

public sealed record WebStoreCardInfoKeySchema(string IdKey, string BrandKey, string CardNumber);
