/*
 * Adds a console command that lists the newest purse changes from the log, then the state of the
 * shop, then the purchases that the publisher reports. The first two are written at once; the
 * purchases come later, when the request has ended, and are posted to the main thread.
 */
using System.Globalization;
using Orvane.Payments.IAP;
using MessageTypes = JXDebugConsole.MessageTypes;

/// <summary>What the console knows of the shop.</summary>
public static class ShopWords
{
    private const int Latest = 12;

    public static void Teach() => JXDebugConsole.RegisterCommand("purchases", static _ =>
    {
        // Both kinds are joined before sorting, so the twelve newest may all be of one. A Delta of
        // 5 shows as +5, and 0 as +0.
        foreach (var record in (PurchaseLogManager.Instance.OrNull() is { } log ? log.PremiumRecords.Concat(log.StandardRecords) : [])
            .OrderByDescending(static record => record.Timestamp)
            .Take(Latest))
            Say(string.Create(
                CultureInfo.InvariantCulture, $"{JXTime.ToLocalDateTime((long)record.Timestamp):g} {record.Delta,6:+0;-0} = {record.Result,6}  {record.Reason}"));
        if (Packages.InAppPurchase?.InAppPurchaser is not { } shop) return;
        Say($"{shop.GetDiagnosticInfo()}");
        shop.FetchTransactionHistory(new TransactionHistoryRequest()).Callback(static ended => MainThread.Post(() =>
        {
            // The task's own success is tested first, because reading Result of a failed task
            // throws.
            if (ended is not { IsCompletedSuccessfully: true, Result.IsSuccessful: true }) Say("The publisher doesn't say now what was bought.");
            else if (ended.Result.TransactionsHistory.Count == 0) Say("The publisher knows of no purchase.");
            else foreach (var purchase in ended.Result.TransactionsHistory) Say($"{purchase.TransactionDate:g} {purchase.ProductId} {purchase.TransactionId}");
        }));
    }, "how the shop is, what the publisher remembers of purchases, and the last moves of gold and stars in the player's purses");

    private static void Say(string text) => JXDebugConsole.Log(text, MessageTypes.System);
}
