/*
 * Makes the transactions of a simulated shop. The factory hands its purchaser, service, tracker
 * and settings to TransactionFactoryBase, and adds its own transaction type and a way to build
 * completed purchase data that carries a delay.
 */
namespace Orvane.Payments.IAP.Impl;

/// <summary>
/// Adds nothing to Transaction but a type of its own, by which a simulated purchase can be told
/// apart.
/// </summary>
public sealed class SimulationTransaction(TransactionData data, Option<PassthroughData> passthroughData) : Transaction(data, passthroughData);

public sealed class SimulationTransactionFactory(
    InAppPurchaserBase inAppPurchaser, InAppPurchaseServiceBase inAppPurchaseService, InAppPurchaseTracker tracker, InAppPurchaseSettings settings,
    Func<TimeSpan, CancellationToken, ThreadDispatcherBase?, Task>? delayFunc = null)
    : TransactionFactoryBase(inAppPurchaser, inAppPurchaseService, tracker, settings, delayFunc)
{
    public override Transaction Create(TransactionData data, Option<PassthroughData> passthroughData) => new SimulationTransaction(data, passthroughData);

    /// <summary>Paid, but the service says so only later.</summary>
    public TransactionData CreateSimulatorComplete(string? productId, string transactionId, string receiptData, string date, DateTime delayedUntil) => new(
        productId, Transaction.TransactionState.Completed, null,
        new TransactionData.PurchaseData(transactionId, receiptData, date, new TransactionData.SimulatorData(delayedUntil)));
}
