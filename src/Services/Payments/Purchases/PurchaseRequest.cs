using System.Collections.ObjectModel;
using System.Globalization;

namespace Orvane.Payments.IAP;

/// <summary>One wish to buy something. A second wish for the same thing is another request.</summary>
public sealed class PurchaseRequest : IEquatable<PurchaseRequest>
{
    public const int REQUEST_EXPIRATION_IN_DAYS = 30;

    public PurchaseRequest(string? productId, IDictionary<string, object>? metadata = null)
    {
        ProductId = productId;
        ReadOnlyMetadata = new ReadOnlyDictionary<string, object>(metadata ?? new JsonMap());
    }

    public PurchaseRequest(PurchasableItem item, IDictionary<string, object>? metadata = null) : this(item.ProductId, metadata) => PurchasableItem = item;

    public TimeSpan Expires { get; } = TimeSpan.FromDays(REQUEST_EXPIRATION_IN_DAYS);
    public string RequestId { get; internal set; } = Guid.NewGuid().ToString();

    /// <summary>The store's name for the purchase, once it has one.</summary>
    public string? TransactionId { get; set; }

    public PurchasableItem? PurchasableItem { get; set; }
    public string? ProductId { get; internal set; }

    /// <summary>The product's page, where it is paid on the web.</summary>
    public string? ProductUrl { get; set; }

    public string? MicrosoftCollectionsToken { get; set; }
    public IReadOnlyDictionary<string, object> ReadOnlyMetadata { get; }
    public DateTime StartTime { get; set; } = TimeUtil.CurrentDateTime;

    public bool IsProcessing => string.IsNullOrEmpty(TransactionId);
    public bool HasExpired => TimeUtil.CurrentDateTime - StartTime > Expires;

    public bool Equals(PurchaseRequest? other) => other != null && RequestId == other.RequestId;
    public override bool Equals(object? obj) => Equals(obj as PurchaseRequest);
    public override int GetHashCode() => RequestId.GetHashCode();

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"[RequestId={RequestId}, PurchasableItem={PurchasableItem}, ProductId={ProductId}, StartTime={StartTime}, Metadata={ReadOnlyMetadata}, Expires={Expires}, ProductUrl={ProductUrl}]");
}
