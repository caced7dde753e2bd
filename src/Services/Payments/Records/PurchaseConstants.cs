namespace Orvane.Payments.IAP;

/// <summary>What the service tells when a purchase on the web begins.</summary>
public static class PurchaseConstants
{
    public const string VENDORS_KEY = "vendors";
    public const string PRODUCT_PRICING_KEY = "product_pricing";
    public const string PLAYER_DATA_KEY = "player_data";
}

public static class PlayerDataConstants
{
    public const string SAVED_CARDS_KEY = "saved_cards";
    public const string RECEIPT_EMAIL_KEY = "receipt_email";
}

public static class CustomConstants
{
    public const string EMAIL_REQUIRED_KEY = "email_required";
    public const string ZIP_REQUIRED_KEY = "zip_required";
    public const string TOKEN_KEY = "token";
    public const string ENVIRONMENT_KEY = "environment";
}
