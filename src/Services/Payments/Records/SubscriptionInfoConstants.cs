namespace Orvane.Payments.IAP;

/// <summary>The members of a subscription record.</summary>
public static class SubscriptionInfoConstants
{
    public const string APP_ID_KEY = "appId";
    public const string CANCELLED_AT_KEY = "cancelled_at";
    public const string CREATED_AT_KEY = "created_at";
    public const string EXPIRES_AT_KEY = "expires_at";
    public const string RENEWED_AT_KEY = "renewed_at";
    public const string STARTED_AT_KEY = "started_at";
    public const string UPDATED_AT_KEY = "updatedAt";
    public const string ORIGINAL_TRANSACTION_IDENTIFIER_KEY = "original_transaction_id";
    public const string PLAYER_ID_KEY = "playerId";
    public const string QID_KEY = "qid";
    public const string PRODUCT_ID_KEY = "product_id";
    public const string VENDOR_ID_KEY = "vendor_id";
}
