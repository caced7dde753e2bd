/// <summary>A month of everything that came into the player's purse or left it, with what was in it afterwards.</summary>
public class PurchaseLogManager : Manager<PurchaseLogManager>, IUserBlobCallbacks2
{
    /// <summary>
    /// 30 days of 86,400 seconds. The limit is applied in Read, so older records drop out on
    /// restoring, not while the game runs.
    /// </summary>
    private const int THIRTY_DAYS_IN_SECONDS = 2592000;
    /// <summary>
    /// Holds for each list by itself and only on saving; in memory the lists may grow longer.
    /// </summary>
    private const int MAX_RECORDS_TO_SAVE = 90;
    /// <summary>
    /// These keys are shared by Write and Read: "p" and "s" name the two lists, the rest the fields
    /// of an entry. With a changed key, records saved before are no longer found under it.
    /// </summary>
    private const string PREMIUM = "p";
    private const string STANDARD = "s";
    private const string REASON = "r";
    private const string DELTA = "d";
    private const string RESULT = "f";
    private const string TIMESTAMP = "t";

    public List<PurchaseRecord> PremiumRecords { get; } = [];
    public List<PurchaseRecord> StandardRecords { get; } = [];

    /// <summary>
    /// The result is stored as given, not worked out from the delta, so the caller must pass the
    /// amount after the change.
    /// </summary>
    public void AddCurrencyRecord(string reason, int delta, int result, bool isPremium) =>
        (isPremium ? PremiumRecords : StandardRecords).Add(
            new PurchaseRecord(reason, delta, result, (TimeUtil.CurrentDateTime - DateTime.UnixEpoch).TotalSeconds));

    /// <summary>
    /// The amount is negated, so that what leaves the purse has a negative delta.
    /// </summary>
    public void OnInventoryRemoved(string inventory, string item, int amount, string reason) => Note(inventory, item, -amount, reason);

    public BlobSaveDictionary GetBlobDataToSave() => new() { { PREMIUM, Write(PremiumRecords) }, { STANDARD, Write(StandardRecords) } };

    public void RestoreFromBlobData(JsonMap data)
    {
        // Records are appended to what the list already holds; nothing is cleared first. They come
        // back newest first, ahead of those added later, so the list is not in order of time.
        PremiumRecords.AddRange(Read(data, PREMIUM));
        StandardRecords.AddRange(Read(data, STANDARD));
    }

    protected override void OnFirstRun()
    {
        JXTransaction.OnJXTransactionAdd += OnInventoryAdded;
        JXTransaction.OnJXTransactionRemove += OnInventoryRemoved;
    }

    protected override void OnDestroyed()
    {
        JXTransaction.OnJXTransactionAdd -= OnInventoryAdded;
        JXTransaction.OnJXTransactionRemove -= OnInventoryRemoved;
    }

    private static BlobSaveList Write(List<PurchaseRecord> records)
    {
        var list = new BlobSaveList();
        // Sorting comes before the cut, because restored and new records lie in different orders.
        // Of 100 records the newest 90 are saved.
        foreach (var record in records.OrderByDescending(static record => record.Timestamp).Take(MAX_RECORDS_TO_SAVE))
            list.Add(
                new BlobSaveDictionary
                {
                    { REASON, record.Reason },
                    { DELTA, record.Delta },
                    { RESULT, record.Result },
                    { TIMESTAMP, Math.Floor(record.Timestamp) }
                });
        return list;
    }

    private static IEnumerable<PurchaseRecord> Read(JsonMap data, string key)
    {
        var oldest = TimeUtil.CurrentTimestamp - THIRTY_DAYS_IN_SECONDS;
        return CollectionsUtil.GetListOrDefault<JsonMap>(data, key)
            .Select(static entry => new PurchaseRecord(
                CollectionsUtil.GetString(entry, REASON, ""), CollectionsUtil.GetInt(entry, DELTA), CollectionsUtil.GetInt(entry, RESULT),
                CollectionsUtil.GetDouble(entry, TIMESTAMP)))
            .Where(record => record.Timestamp > oldest);
    }

    private void OnInventoryAdded(string inventory, string item, int amount, string reason) => Note(inventory, item, amount, reason);

    /// <summary>Heard before it happens: the purse still holds what it held.</summary>
    private void Note(string inventory, string item, int delta, string reason)
    {
        // Only the currency inventory counts, and in it only the hard and the soft currency; all
        // else is passed over.
        if (inventory != JXInventoryManager.CurrencyInventoryName) return;
        var isPremium = item == GameProtoDatabase.GetHardCostCurrencyName();
        if (!isPremium && item != GameProtoDatabase.GetSoftCostCurrencyName()) return;
        // A purse of 100 that loses 30 gives a delta of -30 and a result of 70. Without a currency
        // inventory the count is 0, and the result equals the delta.
        AddCurrencyRecord(reason, delta, delta + (InventoryHelper.Currency?.GetCount(item) ?? 0), isPremium);
    }
}

/// <param name="Result">What was there afterwards.</param>
/// <param name="Timestamp">Seconds since 1970.</param>
public sealed record PurchaseRecord(string Reason, int Delta, int Result, double Timestamp);
