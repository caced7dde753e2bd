/*
 * Holds one store report: product, state, and optional failure and purchase details, with
 * store-specific extras inside the purchase. State is fixed at construction, so completing a
 * purchase goes through ToCompleted, which makes a new record. The purchase's transaction id,
 * however, can be filled in later, and records made from one another share the PurchaseData
 * object, so an id set through one shows in the other.
 */
using System.Globalization;

namespace Orvane.Payments.IAP.Impl;

/// <summary>What a store reported of a purchase.</summary>
public sealed class TransactionData(
    string? productId, Transaction.TransactionState state, Option<TransactionData.FailedData> failed,
    Option<TransactionData.PurchaseData> purchase) : IEquatable<TransactionData>
{
    private string? _sanitizedProductId;

    /// <summary>
    /// Lets callers hand over plain objects or null; both are wrapped in options before the primary
    /// constructor gets them.
    /// </summary>
    public TransactionData(string? productId, Transaction.TransactionState state, FailedData? failed, PurchaseData? purchase)
        : this(productId, state, Option<FailedData>.Create(failed), Option<PurchaseData>.Create(purchase))
    {
    }

    public string? ProductId { get; } = productId;
    public Transaction.TransactionState State { get; } = state;
    public Option<FailedData> Failed { get; } = failed;
    public Option<PurchaseData> Purchase { get; } = purchase;
    /// <summary>
    /// Worked out at first use and then kept, which is right because ProductId can't change.
    /// </summary>
    public string? SanitizedProductId => _sanitizedProductId ??= Transaction.GetSanitizedProductId(ProductId);

    /// <summary>
    /// Completing needs a purchase. A Pending record with one gives a new Completed record that
    /// shares its Failed and Purchase; a Pending record without one comes back unchanged, still
    /// Pending, so callers must not take the result for completed unseen.
    /// </summary>
    public TransactionData ToCompleted() =>
        State == Transaction.TransactionState.Completed || Purchase.IsEmpty
            ? this
            : new TransactionData(ProductId, Transaction.TransactionState.Completed, Failed, Purchase);

    /// <summary>False when it has one already, or nothing was bought.</summary>
    public bool SetTransactionId(string? id) => Purchase.Value?.SetTransactionId(id) ?? false;

    public bool Equals(TransactionData? other) =>
        other != null && ProductId == other.ProductId && State == other.State && Failed == other.Failed && Purchase == other.Purchase;

    public override bool Equals(object? obj) => Equals(obj as TransactionData);

    /// <summary>
    /// The multiplications overflow as a matter of course; unchecked makes them wrap round even
    /// where the project checks arithmetic. The values used are the same four that Equals compares,
    /// and have to stay so.
    /// </summary>
    public override int GetHashCode() =>
        unchecked(((((((ProductId?.GetHashCode() ?? 0) * 397) ^ (int)State) * 397) ^ Failed.GetHashCode()) * 397) ^ Purchase.GetHashCode());

    public override string ToString() =>
        $"SanitizedProductId: {_sanitizedProductId}, ProductId: {ProductId}, State: {State}, Failed: {Failed}, Complete: {Purchase}, SanitizedProductId: {SanitizedProductId}";

    public sealed class FailedData(FailedData.ErrorType error, string? errorMessage)
    {
        /// <summary>
        /// Transaction.Error and EventArgErrorType pass these codes on by number, so renumbering
        /// one here changes what they report, without an error from the compiler.
        /// </summary>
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
            InvalidWebRequest = -7003,
            InvalidWebResponse = -7004,
            StripeJsError = -7005,
            StripePurchaseFailed = -7006,
        }

        public ErrorType Error { get; } = error;
        public string? ErrorMessage { get; } = errorMessage;
        /// <summary>
        /// A cast between enums checks nothing: a code that the target has no name for goes through
        /// as a bare number instead of throwing.
        /// </summary>
        public PurchaseFailedEventArgs.ErrorType EventArgErrorType => (PurchaseFailedEventArgs.ErrorType)(int)Error;

        public override string ToString() => $"Error: {Error}, ErrorMessage: {ErrorMessage}";
    }

    public sealed class PurchaseData(string? transactionId, string? receiptData, string? date)
    {
        /// <summary>
        /// This constructor and the two below run the common one first and then fill one option
        /// each. A purchase so carries the extras of one store at most, and none when the common
        /// constructor is called directly, as TransactionFactoryBase does.
        /// </summary>
        public PurchaseData(string? transactionId, string? receiptData, string? date, AmazonData amazon) : this(transactionId, receiptData, date) =>
            Amazon = Option<AmazonData>.Some(amazon);

        public PurchaseData(string? transactionId, string? receiptData, string? date, GooglePlayData googlePlay) : this(transactionId, receiptData, date) =>
            GooglePlay = Option<GooglePlayData>.Some(googlePlay);

        public PurchaseData(string? transactionId, string? receiptData, string? date, SimulatorData simulator) : this(transactionId, receiptData, date) =>
            Simulator = Option<SimulatorData>.Some(simulator);

        public string? TransactionId { get; private set; } = transactionId;
        public string? ReceiptData { get; } = receiptData;
        public string? Date { get; } = date;
        public Option<AmazonData> Amazon { get; }
        public Option<GooglePlayData> GooglePlay { get; }
        public Option<SimulatorData> Simulator { get; }

        public bool SetTransactionId(string? id)
        {
            // An id that holds text is never replaced: with "A1" set, a call with "B2" returns
            // false and "A1" stays. This keeps the store's own id when the payments service sends
            // one after validation.
            if (!string.IsNullOrEmpty(TransactionId)) return false;
            TransactionId = id;
            return true;
        }

        public override string ToString() =>
            $"TransactionId: {TransactionId}, ReceiptData: {ReceiptData}, Date: {Date}, Amazon: {Amazon}, GooglePlay: {GooglePlay}, Simulator: {Simulator}";
    }

    public sealed class AmazonData(string? userId, bool sandbox)
    {
        public string? UserId { get; } = userId;
        public bool Sandbox { get; } = sandbox;

        public override string ToString() => $"UserId: {UserId}, Sandbox: {Sandbox}";
    }

    public sealed class GooglePlayData(string? signature, string? packageName, long purchaseTime, string? purchaseToken)
    {
        public string? Signature { get; } = signature;
        public string? PackageName { get; } = packageName;
        public long PurchaseTime { get; } = purchaseTime;
        public string? PurchaseToken { get; } = purchaseToken;

        public override string ToString() =>
            $"Signature: {Signature}, PackageName: {PackageName}, PurchaseTime: {PurchaseTime}, PurchaseToken: {PurchaseToken}";
    }

    /// <param name="delayedUntil">When the service will call the purchase paid.</param>
    public sealed class SimulatorData(DateTime delayedUntil)
    {
        public DateTime DelayedUntil { get; } = delayedUntil;

        /// <summary>
        /// The 'Z' is literal text and nothing is converted, so DelayedUntil has to be in UTC
        /// already for the text to be true. The invariant culture keeps the year Gregorian and the
        /// colons as they are on any device.
        /// </summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"DelayedUntil: {DelayedUntil:yyyy-MM-dd'T'HH:mm:ss'Z'}");
    }
}
