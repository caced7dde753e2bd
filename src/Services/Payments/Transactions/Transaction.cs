/*
 * Joins a store's TransactionData to the passthrough data of the request behind it, and gives out
 * both through one set of properties; TransactionEventArgs carries the pair to event handlers.
 * Either side may lack its details, in which case ids, receipt, date and error message read as
 * empty texts. GetSanitizedProductId also serves TransactionData.
 */
using Orvane.Payments.IAP.Impl;

namespace Orvane.Payments.IAP;

/// <summary>A store's purchase together with the request that it answers.</summary>
public abstract class Transaction(TransactionData data, Option<PassthroughData> passthroughData)
{
    /// <summary>
    /// Counted in characters, after the pieces have been turned round.
    /// </summary>
    private const int LongestSanitizedId = 45;

    private string? _sanitizedProductId;

    public enum TransactionState
    {
        Unknown = 0,
        Failed = 1,
        Pending = 2,
        PendingApproval = 3,
        Cancelled = 4,
        Warning = 5,
        Completed = 6,
    }

    /// <summary>
    /// The numbers must match those of TransactionData.FailedData.ErrorType, because Error converts
    /// by number: -4000 becomes ReceiptValidationError, while -7005 has no partner here and gives
    /// an empty option. Only -3001 has a case of its own and becomes RiskScreenFailed.
    /// </summary>
    public enum TransactionError
    {
        NotInitialized = -1000,
        RiskScreenFailed = -3000,
        PurchaseAlreadyInProgress = -3100,
        ReceiptValidationError = -4000,
        PurchaseError = -5000,
        FinishRetryExceeded = -6000,
    }

    public TransactionData Data { get; } = data;
    public Option<PassthroughData> PassthoughData { get; } = passthroughData;

    /// <summary>For whoever keeps the transaction.</summary>
    public int RetryCount { get; set; }

    public string RequestId => PassthoughData.Value?.PurchaseRequestId ?? "";
    public PurchasableItem? PurchasableItem => PassthoughData.Value?.PurchasableItem;
    public string? ProductId => Data.ProductId;
    public string? SanitizedProductId => _sanitizedProductId ??= GetSanitizedProductId(Data.ProductId);
    /// <summary>
    /// Read from Data at each call, so an id that SetTransactionId fills in later shows up here.
    /// </summary>
    public string TransactionId => Data.Purchase.Value?.TransactionId ?? "";
    public string ReceiptData => Data.Purchase.Value?.ReceiptData ?? "";
    public string Date => Data.Purchase.Value?.Date ?? "";
    public TransactionState State => Data.State;
    public JsonMap Metadata => PassthoughData.Value is { } request ? new JsonMap(request.Metadata) : [];

    /// <summary>Empty also for what only shops on the web report.</summary>
    public Option<TransactionError> Error => Data.Failed.Value?.Error switch
    {
        null => default,
        TransactionData.FailedData.ErrorType.PrePurchaseAuthFailed => Option<TransactionError>.Some(TransactionError.RiskScreenFailed),
        { } error when Enum.IsDefined((TransactionError)(int)error) => Option<TransactionError>.Some((TransactionError)(int)error),
        _ => default,
    };

    public string ErrorMessage => Data.Failed.Value?.ErrorMessage ?? "";
    public string RecoveryMessage => "";

    /// <summary>The product's name as it is counted: "com.example.gems" is "gems.example.com".</summary>
    public static string? GetSanitizedProductId(string? productId)
    {
        // Null stays null. Reversing comes before cutting, so an overlong name loses what stood at
        // the front of the product id.
        if (productId == null) return null;
        var pieces = productId.Split('.');
        Array.Reverse(pieces);
        var name = string.Join('.', pieces);
        return name.Length > LongestSanitizedId ? name[..LongestSanitizedId] : name;
    }

    /// <summary>
    /// Equality and hash both rest on TransactionId, so two objects with the same id are equal even
    /// if their states differ.
    /// </summary>
    public override bool Equals(object? obj) => obj is Transaction other && TransactionId == other.TransactionId;
    public override int GetHashCode() => TransactionId.GetHashCode();
    public override string ToString() =>
        $"[RequestId={RequestId}, PurchasableItem={PurchasableItem}, ProductId={ProductId}, TransactionId={TransactionId}, State={State}]";
}

public sealed class TransactionEventArgs(Transaction transaction) : EventArgs
{
    public Transaction Transaction { get; } = transaction;
}
