using Orvane.Core.Util;

/// <summary>
/// Counts everything that the player gets and gives, and tells apart what he has bought: that is spent first. Why something changed stands in the
/// reason of its transaction.
/// </summary>
public sealed class JXSOXManager : Manager<JXSOXManager>, IUserBlobCallbacks2
{
    private const string Bought = "qbill";

    private readonly List<string> _ignoredInventories = ["flags"];
    private int hardCashPurchased;

    public BlobSaveDictionary GetBlobDataToSave() => new() { { nameof(hardCashPurchased), hardCashPurchased } };

    public void RestoreFromBlobData(JsonMap data) => hardCashPurchased = OrvaneUtil.GetOrDefault(data, nameof(hardCashPurchased), hardCashPurchased);

    protected override void OnCreated()
    {
        base.OnCreated();
        JXTransaction.OnJXTransactionCommit += OnInventoryItemsCommit;
    }

    protected override void OnDestroyed() => JXTransaction.OnJXTransactionCommit -= OnInventoryItemsCommit;

    private void OnInventoryItemsCommit(
        SODictionary<List<JXTransaction.ItemAmount>> itemsToAdd, SODictionary<List<JXTransaction.ItemAmount>> itemsToRemove, string reason)
    {
        string?[] parts = [.. (reason ?? "").Split('/').Select(static part => part.Trim() is { Length: > 0 } text ? text : null), .. new string?[8]];
        TrackItems(itemsToAdd, parts, true);
        TrackItems(itemsToRemove, parts, false);
    }

    private void TrackItems(SODictionary<List<JXTransaction.ItemAmount>> items, string?[] reason, bool isCredit)
    {
        foreach (var (inventory, _) in items)
        {
            if (_ignoredInventories.Contains(inventory)) continue;
            foreach (var (item, amount) in items[inventory])
            {
                if (string.IsNullOrEmpty(item)) continue;
                var (flow, paid) = Split(item == GameProtoDatabase.GetHardCostCurrencyName(), amount, isCredit, reason[0] == Bought);
                var sign = isCredit ? 1 : -1;
                Packages.Track?.BatchedService?.LogEconomy(
                    sign * amount,
                    inventory.StartsWith("powerup", StringComparison.Ordinal) ? "powerup" : item,
                    new Taxonomy(reason[0], reason[1], reason[2], reason[3], reason[4]),
                    reason[5], reason[6], reason[7], flow, sign * paid, sign * (amount - paid), totalAmount: CountOf(inventory, item));
            }
        }
    }

    /// <summary>Power-ups are where the player uses them.</summary>
    private static int CountOf(string inventory, string item) => inventory.StartsWith("powerup", StringComparison.Ordinal)
        ? GamePowerupManager.Instance.OrNull()?.GetPowerupCount(item) ?? 0
        : JXInventoryManager.Instance.OrNull()?.GetCount(inventory, item) ?? 0;

    /// <summary>How much of it was paid for.</summary>
    private (string Flow, int Paid) Split(bool isHard, int amount, bool isCredit, bool isBought)
    {
        if (isCredit)
        {
            if (isBought && isHard) hardCashPurchased += amount;
            return isBought ? ("paid_credit", amount) : ("free_credit", 0);
        }

        var paid = isHard ? Math.Min(hardCashPurchased, amount) : 0;
        hardCashPurchased -= paid;
        return (paid == 0 ? "free_spend" : paid == amount ? "paid_spend" : "mixed_spend", paid);
    }
}
