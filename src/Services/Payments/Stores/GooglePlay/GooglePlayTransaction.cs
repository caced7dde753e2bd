/*
 * Adds Google Play's receipt details to the shared transaction type. The factory's
 * CreateGooglePlayComplete stores them in the transaction data, and Create later builds a
 * GooglePlayTransaction whose constructor reads them back out.
 */
namespace Orvane.Payments.IAP.Impl;

public sealed class GooglePlayTransaction : Transaction
{
    public GooglePlayTransaction(TransactionData data, Option<PassthroughData> passthroughData) : base(data, passthroughData)
    {
        // Data without a purchase, or without its Google Play part, leaves the texts null and
        // PurchaseTime at 0.
        if (data.Purchase.Value?.GooglePlay.Value is { } googlePlay)
            (Signature, PackageName, PurchaseTime, PurchaseToken) =
                (googlePlay.Signature, googlePlay.PackageName, googlePlay.PurchaseTime, googlePlay.PurchaseToken);
    }

    public string? Signature { get; }
    public string? PackageName { get; }
    public long PurchaseTime { get; }
    public string? PurchaseToken { get; }
}

public class GooglePlayTransactionFactory(
    InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
    Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayFunc = null)
    : TransactionFactoryBase(inAppPurchaser, inAppPurchaseService, tracker, settings, delayFunc)
{
    public override Transaction Create(TransactionData data, Option<PassthroughData> passthroughData) => new GooglePlayTransaction(data, passthroughData);

    /// <summary>
    /// GooglePlayStore.FinishPurchase later takes the purchase token from this data; without a
    /// token it refuses to finish the transaction.
    /// </summary>
    public virtual TransactionData CreateGooglePlayComplete(
        string? productId, string? transactionId, string? receiptData, string? date, string? signature, string? packageName, long purchaseTime,
        string? purchaseToken) => new(
        productId, Transaction.TransactionState.Completed, null,
        new TransactionData.PurchaseData(
            transactionId, receiptData, date, new TransactionData.GooglePlayData(signature, packageName, purchaseTime, purchaseToken)));
}
