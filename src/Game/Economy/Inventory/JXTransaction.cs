using Orvane.Core.Util;

/// <summary>
/// Several changes of the player's goods that happen together or not at all: they do only if he has everything that is
/// taken away.
/// </summary>
public class JXTransaction(JXInventoryManager invManager, string reason)
{
    public readonly record struct ItemAmount(string Item, int Amount);

    private readonly SODictionary<List<ItemAmount>> _itemsToAdd = [];
    private readonly SODictionary<List<ItemAmount>> _itemsToRemove = [];

    /// <summary>Inventory, item, amount and reason, when the change is planned; the batch may still be refused.</summary>
    public static event Action<string, string, int, string>? OnJXTransactionAdd;
    public static void RaiseJXTransactionAdd(string inventory, string item, int amount, string reason) =>
        OnJXTransactionAdd.Tell(inventory, item, amount, reason);

    public static event Action<string, string, int, string>? OnJXTransactionRemove;
    public static void RaiseJXTransactionRemove(string inventory, string item, int amount, string reason) =>
        OnJXTransactionRemove.Tell(inventory, item, amount, reason);

    /// <summary>What was added and what was taken away, by the names of the inventories.</summary>
    public static event Action<SODictionary<List<ItemAmount>>, SODictionary<List<ItemAmount>>, string>? OnJXTransactionCommit;
    public static void RaiseJXTransactionCommit(SODictionary<List<ItemAmount>> added, SODictionary<List<ItemAmount>> removed, string reason) =>
        OnJXTransactionCommit.Tell(added, removed, reason);

    public string Reason { get; set; } = reason;

    public JXTransaction Add(string inventory, string item, int amount, string? reason = null)
    {
        if (amount < 0) throw new ArgumentException("Cannot add a negative amount: " + amount);
        if (amount == 0) return this;
        Queue(_itemsToAdd, inventory, item, amount);
        RaiseJXTransactionAdd(inventory, item, amount, reason ?? Reason);
        return this;
    }

    public JXTransaction Remove(string inventory, string item, int amount, string? reason = null)
    {
        if (amount < 0) throw new ArgumentException("Cannot remove negative amount: " + amount);
        if (amount == 0) return this;
        Queue(_itemsToRemove, inventory, item, amount);
        RaiseJXTransactionRemove(inventory, item, amount, reason ?? Reason);
        return this;
    }

    public JXTransaction Credit(string currency, int amount) => Add(JXInventoryManager.CurrencyInventoryName, currency, amount);

    public JXTransaction Debit(string currency, int amount) => Remove(JXInventoryManager.CurrencyInventoryName, currency, amount);

    /// <summary>Adds, or takes away what is negative; nobody hears of it before it happens.</summary>
    public JXTransaction Adjust(string inventory, string item, int amount)
    {
        if (amount > 0) Queue(_itemsToAdd, inventory, item, amount);
        else if (amount < 0) Queue(_itemsToRemove, inventory, item, -amount);
        return this;
    }

    /// <summary>False when something that is to be taken away isn't there: then nothing has changed.</summary>
    /// <exception cref="KeyNotFoundException">There is no such inventory; nothing has changed either.</exception>
    public bool Commit(bool deferBlobSave = false)
    {
        foreach (var (name, _) in _itemsToAdd) _ = invManager.InventoryList[name];
        foreach (var (name, _) in _itemsToRemove)
        {
            var inventory = invManager.InventoryList[name];
            foreach (var wanted in _itemsToRemove[name].GroupBy(change => change.Item))
                if (inventory.GetCount(wanted.Key) < wanted.Sum(change => (long)change.Amount)) return false;
        }

        foreach (var (name, _) in _itemsToAdd)
            foreach (var change in _itemsToAdd[name]) invManager.InventoryList[name].Add(change.Item, change.Amount, Reason);
        foreach (var (name, _) in _itemsToRemove)
            foreach (var change in _itemsToRemove[name]) invManager.InventoryList[name].Remove(change.Item, change.Amount, Reason);

        RaiseJXTransactionCommit(_itemsToAdd, _itemsToRemove, Reason);
        if (!deferBlobSave) JXGameManager.SaveUserBlobImmediate();
        return true;
    }

    private static void Queue(SODictionary<List<ItemAmount>> queue, string inventory, string item, int amount)
    {
        if (!queue.TryGetValue(inventory, out var changes)) queue.Add(inventory, changes = []);
        changes.Add(new ItemAmount(item, amount));
    }
}
