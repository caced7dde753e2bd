namespace Orvane.Payments.IAP.Impl;

/// <summary>What the page shows on which the player pays by card.</summary>
public sealed class StripeDisplayParameters
{
    public StripeDisplayParameters(
        IReadOnlyList<WebStoreCardInfo> savedCards, string displayPrice, float chargeAmount, string taxDescription, string email, string currency)
    {
        Preconditions.NotNull(savedCards, "StripeDisplayParameters: input saved cards cannot be null");
        SavedCards = savedCards;
        DisplayPrice = displayPrice;
        ChargeAmount = chargeAmount;
        TaxDescription = taxDescription;
        Email = email;
        Currency = currency;
    }

    public IReadOnlyList<WebStoreCardInfo> SavedCards { get; }
    public string Email { get; }
    public string IconUrl { get; set; } = "";
    public string DisplayPrice { get; }
    public float ChargeAmount { get; }
    public string Currency { get; }
    public string TaxDescription { get; }

    public static StripeDisplayParameters? FromDictionary(JsonMap? dictionary)
    {
        if (!Preconditions.NotNull(dictionary, "StripeDisplayParameters.FromDictionary: Input dictionary cannot be null")) return null;
        var pricing = CollectionsUtil.GetDictionaryOrDefault(dictionary!, PurchaseConstants.PRODUCT_PRICING_KEY);
        var player = CollectionsUtil.GetDictionaryOrDefault(dictionary!, PurchaseConstants.PLAYER_DATA_KEY);
        return new StripeDisplayParameters(
            [.. CollectionsUtil.GetListOrDefault<JsonMap>(player, PlayerDataConstants.SAVED_CARDS_KEY)
                .Select(static card => WebStoreCardInfo.FromDictionary(card, WebStoreCardInfo.ServerKeySchema))],
            CollectionsUtil.GetString(pricing, ProductPricingConstants.TOTAL_KEY, ""),
            CollectionsUtil.GetFloat(pricing, ProductPricingConstants.CHARGED_AMOUNT_KEY),
            CollectionsUtil.GetString(pricing, ProductPricingConstants.DESCRIPTION_KEY, ""),
            CollectionsUtil.GetString(player, PlayerDataConstants.RECEIPT_EMAIL_KEY, ""),
            CollectionsUtil.GetString(pricing, ProductPricingConstants.CURRENCY_KEY, ""));
    }
}
