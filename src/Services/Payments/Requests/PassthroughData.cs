/*
 * Holds one purchase request while a store works on it, and turns it into a JSON map and back. The
 * key names come from a schema, so one reader serves both the repository's layout and the legacy
 * serializer's. Reading answers with a Result instead of throwing, which lets a caller leave out a
 * bad record and go on with the rest. A request is identified by its request id and product id;
 * the metadata can be replaced later and takes no part in equality.
 */
using System.Collections.ObjectModel;
using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// What is kept of a request while the store works on it: a store knows only products and transactions, the game must know what it asked for.
/// </summary>
public sealed class PassthroughData : IEquatable<PassthroughData>
{
    /// <summary>
    /// The round-trip format keeps the fraction of a second and the offset or UTC mark, so a stored
    /// time reads back as the same instant.
    /// </summary>
    public const string ISO8601_DATE_FORMAT = "o";

    public PassthroughData(
        string purchaseRequestId, string? productId, DateTime startTime, IReadOnlyDictionary<string, object> metadata, PurchasableItem? purchasableItem)
    {
        Preconditions.NotNull(purchasableItem, "PurchasableItem is null when constructing PassthroughData. ProductId={0}", productId);
        PurchaseRequestId = purchaseRequestId;
        ProductId = productId;
        StartTime = startTime;
        Metadata = metadata;
        PurchasableItem = purchasableItem;
    }

    /// <summary>
    /// The repository stores its records under these keys. Renaming a required one makes the
    /// records already stored fail to load.
    /// </summary>
    public static PassthroughDataKeySchema DefaultKeySchema => new("request_id", "product_id", "start_time", "metadata", "item");

    public string PurchaseRequestId { get; }
    public string? ProductId { get; }
    public DateTime StartTime { get; }
    /// <summary>
    /// Can be set because the service may return other attributes when a transaction is created.
    /// Equals and GetHashCode leave it out, so replacing it doesn't disturb a set or dictionary
    /// that holds the request.
    /// </summary>
    public IReadOnlyDictionary<string, object> Metadata { get; set; }
    public PurchasableItem? PurchasableItem { get; }
    /// <summary>
    /// Clamped before the cast because an int holds only about 24.8 days of milliseconds: a request
    /// 30 days old has 2592000000 of them and gives 2147483647. It is negative when the clock
    /// stands before the start time.
    /// </summary>
    public int MillsecondsSinceStartTime => (int)Math.Clamp((TimeUtil.CurrentDateTime - StartTime).TotalMilliseconds, int.MinValue, int.MaxValue);

    public static Result<PassthroughData, ErrorInfo> FromJsonDict(JsonMap dictionary, PassthroughDataKeySchema? schema = null)
    {
        var keys = schema ?? DefaultKeySchema;
        try
        {
            // A time with an offset is converted to UTC, and one without is taken as UTC: 10:00 at
            // +02:00 becomes 08:00.
            var isDate = DateTime.TryParseExact(
                CollectionsUtil.GetStringOrThrow(dictionary, keys.StartTimeKey), ISO8601_DATE_FORMAT, CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var startTime);
            // A start time that is there but can't be parsed becomes the current time, so the
            // repository doesn't drop the request as too old straight away.
            return Result<PassthroughData, ErrorInfo>.Success(new PassthroughData(
                CollectionsUtil.GetStringOrThrow(dictionary, keys.PurchaseRequestIdKey), CollectionsUtil.GetStringOrThrow(dictionary, keys.ProductIdKey),
                isDate ? startTime : TimeUtil.CurrentDateTime,
                new ReadOnlyDictionary<string, object>(CollectionsUtil.GetDictionaryOrThrow(dictionary, keys.MetadataKey)),
                PurchasableItem.FromDictionary(CollectionsUtil.GetDictionaryOrDefault(dictionary, keys.PurchasableItemKey))));
        }
        catch (Exception error)
        {
            var cause = new ErrorInfo(null, error.Message, null, error);
            return Result<PassthroughData, ErrorInfo>.Error(
                cause, $"PassthroughData JSON parsing. Unable to create an object from json. json={Json.Serialize(dictionary)}", cause, error);
        }
    }

    public PurchaseRequestInfo ToPurchaseRequestInfo() => new(PurchaseRequestId, Metadata, PurchasableItem);

    /// <summary>
    /// The counterpart of FromJsonDict when both get the same schema. A missing item is written as
    /// an empty map, so its key is there either way.
    /// </summary>
    public IReadOnlyDictionary<string, object> ToJsonDictionary(PassthroughDataKeySchema? schema = null)
    {
        var keys = schema ?? DefaultKeySchema;
        return new JsonMap
        {
            [keys.PurchaseRequestIdKey] = PurchaseRequestId,
            [keys.ProductIdKey] = ProductId!,
            [keys.StartTimeKey] = StartTime.ToString(ISO8601_DATE_FORMAT, CultureInfo.InvariantCulture),
            [keys.MetadataKey] = Metadata,
            [keys.PurchasableItemKey] = PurchasableItem?.ToDictionary() ?? [],
        };
    }

    public bool Equals(PassthroughData? other) => other != null && PurchaseRequestId == other.PurchaseRequestId && ProductId == other.ProductId;
    public override bool Equals(object? obj) => Equals(obj as PassthroughData);
    /// <summary>
    /// Built from the same two fields as Equals, so equal requests get equal hashes. A null product
    /// id counts as 0, and unchecked lets the product wrap instead of throwing.
    /// </summary>
    public override int GetHashCode() => unchecked((PurchaseRequestId.GetHashCode() * 397) ^ (ProductId?.GetHashCode() ?? 0));

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"PurchaseRequestId: {PurchaseRequestId}, ProductId: {ProductId}, StartTime: {StartTime}, Metadata: {Metadata}, PurchasableItem: {PurchasableItem}");
}

public sealed record PassthroughDataKeySchema(
    string PurchaseRequestIdKey, string ProductIdKey, string StartTimeKey, string MetadataKey, string PurchasableItemKey);
