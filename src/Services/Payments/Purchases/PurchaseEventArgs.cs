namespace Orvane.Payments.IAP;

/// <summary>What became of a purchase.</summary>
public class PurchaseEventArgs(string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo) : EventArgs
{
    /// <summary>The store's name for what was bought.</summary>
    public string? ProductId { get; } = productId;

    /// <summary>Empty when nobody knows any more who asked for it.</summary>
    public Option<PurchaseRequestInfo> PurchaseRequestInfo { get; } = purchaseRequestInfo;

    public override string ToString() => $"ProductId: {ProductId}, PurchaseRequestInfo: {PurchaseRequestInfo}";
}

/// <summary>Paid and checked. It is told again until the game has finished the transaction.</summary>
public class PurchaseCompleteEventArgs(
    string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo, string? transactionId, string? receiptData, string? date, string? signature = null)
    : PurchaseEventArgs(productId, purchaseRequestInfo)
{
    public string? TransactionId { get; } = transactionId;
    public string? ReceiptData { get; } = receiptData;
    public string? Date { get; } = date;
    public Option<GooglePlayData> GooglePlay { get; } = string.IsNullOrEmpty(signature) ? default : Option<GooglePlayData>.Some(new GooglePlayData(signature));

    public override string ToString() =>
        $"{base.ToString()}, TransactionId: {TransactionId}, ReceiptData: {ReceiptData}, Date: {Date}, GooglePlay: {GooglePlay}";

    /// <param name="signature">The store's signature of the receipt.</param>
    public sealed class GooglePlayData(string signature)
    {
        public string Signature { get; } = signature;
    }
}

/// <summary>Paid, but not checked yet.</summary>
public sealed class PurchasePendingEventArgs(
    string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo, string? transactionId, string? receiptData, string? date, string? signature,
    bool willComplete)
    : PurchaseCompleteEventArgs(productId, purchaseRequestInfo, transactionId, receiptData, date, signature)
{
    /// <summary>Its outcome will be told without anybody asking.</summary>
    public bool WillComplete { get; } = willComplete;
}

/// <summary>Somebody else has to allow it first.</summary>
public sealed class PurchasePendingApprovalEventArgs(
    string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo, string? transactionId, string? receiptData, string? date, string? signature = null)
    : PurchaseCompleteEventArgs(productId, purchaseRequestInfo, transactionId, receiptData, date, signature);

public sealed class PurchaseFailedEventArgs(
    string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo, PurchaseFailedEventArgs.ErrorType error, string? errorMessage)
    : PurchaseEventArgs(productId, purchaseRequestInfo)
{
    public enum ErrorType
    {
        NotInitialized = -1000,
        RiskScreenFailed = -3000,
        PrePurchaseAuthFailed = -3001,
        PurchaseAlreadyInProgress = -3100,
        ReceiptValidationError = -4000,
        PurchaseError = -5000,
        FinishRetryExceeded = -6000,
        StripeAuthenticationError = -7001,
        StripeKeyNotFound = -7002,
        InvalidStripeRequest = -7003,
        InvalidStripeResponse = -7004,
        StripeJsError = -7005,
        StripePurchaseFailed = -7006,
    }

    public ErrorType Error { get; } = error;
    public string? ErrorMessage { get; } = errorMessage;

    public override string ToString() => $"{base.ToString()}, Error: {Error}, ErrorMessage: {ErrorMessage}";
}

public sealed class PurchaseCanceledEventArgs(string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo)
    : PurchaseEventArgs(productId, purchaseRequestInfo);

/// <summary>Something went wrong on the way, and it is tried again.</summary>
public sealed class PurchaseWarningEventArgs(string? productId, Option<PurchaseRequestInfo> purchaseRequestInfo)
    : PurchaseEventArgs(productId, purchaseRequestInfo);

/// <summary>What the player had bought before was looked for.</summary>
public sealed class PurchaseRestoredEventArgs(bool restored, IReadOnlyList<PurchaseRestored>? restoredProductIds) : EventArgs
{
    public bool Restored { get; } = restored;
    public IReadOnlyList<PurchaseRestored>? RestoredProductIds { get; } = restoredProductIds;
}

public readonly record struct PurchaseRestored(string ProductId, string Type, string TransactionId);

/// <summary>Other things can be bought now, or at other prices.</summary>
public sealed class CatalogEventArgs(
    IReadOnlyList<PurchasableItem>? oldPurchasableItems, IReadOnlyList<PurchasableItem> newPurchasableItems, PurchasableItemsStatus status) : EventArgs
{
    public IReadOnlyList<PurchasableItem>? OldPurchasableItems { get; } = oldPurchasableItems;
    public IReadOnlyList<PurchasableItem> NewPurchasableItems { get; } = newPurchasableItems;
    public PurchasableItemsStatus Status { get; } = status;
}
