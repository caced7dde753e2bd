using System.Globalization;

namespace Orvane.Payments.IAP;

/// <summary>A player's subscription as the payments service knows it. Two records are of the same subscription whatever their dates say.</summary>
public sealed class SubscriptionInfo : IEquatable<SubscriptionInfo>
{
    public long GameSkuId { get; private init; } = -1;

    /// <summary>The earliest date while nobody has cancelled it.</summary>
    public DateTime CancelledAt { get; private init; }

    public DateTime CreatedAt { get; private init; }
    public DateTime ExpiresAt { get; private init; }
    public DateTime RenewedAt { get; private init; }
    public DateTime StartedAt { get; private init; }
    public DateTime UpdatedAt { get; private init; }
    public string OriginalTransactionIdentifier { get; private init; } = "";
    public string PlayerId { get; private init; } = "";

    /// <summary>The player's account at the publisher.</summary>
    public string Qid { get; private init; } = "";

    public string ProductId { get; private init; } = "";
    public string VendorId { get; private init; } = "";

    public static SubscriptionInfo FromDictionary(JsonMap dictionary) => new()
    {
        GameSkuId = CollectionsUtil.GetLong(dictionary, SubscriptionInfoConstants.APP_ID_KEY, -1),
        CancelledAt = ToDate(CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.CANCELLED_AT_KEY)),
        CreatedAt = ToDate(CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.CREATED_AT_KEY)),
        ExpiresAt = ToDate(CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.EXPIRES_AT_KEY)),
        RenewedAt = ToDate(CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.RENEWED_AT_KEY)),
        StartedAt = ToDate(CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.STARTED_AT_KEY)),
        UpdatedAt = ToDate(CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.UPDATED_AT_KEY)),
        OriginalTransactionIdentifier = CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.ORIGINAL_TRANSACTION_IDENTIFIER_KEY, ""),
        PlayerId = CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.PLAYER_ID_KEY, ""),
        Qid = CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.QID_KEY, ""),
        ProductId = CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.PRODUCT_ID_KEY, ""),
        VendorId = CollectionsUtil.GetString(dictionary, SubscriptionInfoConstants.VENDOR_ID_KEY, ""),
    };

    /// <summary>The text's time as this machine's clock would show it; the earliest date for a text that is none.</summary>
    public static DateTime ToDate(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : DateTime.MinValue;

    public bool Equals(SubscriptionInfo? other) =>
        other is not null
            && ProductId == other.ProductId
            && OriginalTransactionIdentifier == other.OriginalTransactionIdentifier
            && VendorId == other.VendorId
            && PlayerId == other.PlayerId;

    public override bool Equals(object? obj) => Equals(obj as SubscriptionInfo);
    public override int GetHashCode() =>
        unchecked(ProductId.GetHashCode() + OriginalTransactionIdentifier.GetHashCode() + VendorId.GetHashCode() + PlayerId.GetHashCode());
    public static bool operator ==(SubscriptionInfo? one, SubscriptionInfo? other) => one?.Equals(other) ?? other is null;
    public static bool operator !=(SubscriptionInfo? one, SubscriptionInfo? other) => !(one == other);
}
