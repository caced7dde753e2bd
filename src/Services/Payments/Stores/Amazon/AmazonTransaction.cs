/*
 * Carries Amazon's user id and sandbox flag along with a purchase. The factory's
 * CreateAmazonComplete puts both into the record's AmazonData, and Create builds a transaction
 * whose constructor reads them back out.
 */
namespace Orvane.Payments.IAP.Impl;

public sealed class AmazonTransaction : Transaction
{
    public AmazonTransaction(TransactionData data, Option<PassthroughData> passthroughData) : base(data, passthroughData)
    {
        // A record without a purchase or without Amazon data leaves UserId null and Sandbox false.
        if (data.Purchase.Value?.Amazon.Value is { } amazon) (UserId, Sandbox) = (amazon.UserId, amazon.Sandbox);
    }

    public string? UserId { get; }
    public bool Sandbox { get; }
}

public class AmazonTransactionFactory(
    InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
    Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayFunc = null)
    : TransactionFactoryBase(inAppPurchaser, inAppPurchaseService, tracker, settings, delayFunc)
{
    public override Transaction Create(TransactionData data, Option<PassthroughData> passthroughData) => new AmazonTransaction(data, passthroughData);

    /// <summary>
    /// Builds only completed records; cancelled and failed ones come from the base factory's
    /// methods.
    /// </summary>
    public virtual TransactionData CreateAmazonComplete(
        string? productId, string? transactionId, string? receiptData, string? date, string? userId, bool sandbox) => new(
        productId, Transaction.TransactionState.Completed, null,
        new TransactionData.PurchaseData(transactionId, receiptData, date, new TransactionData.AmazonData(userId, sandbox)));
}
