using System.Globalization;

/// <summary>
/// Keeps the latest changes of the player's currencies in the saved game, and what he bought for the house, so that a complaint can be looked into.
/// </summary>
public class JXInventoryTransactionLogger : Component, IUserBlobCallbacks2
{
    public const string kMaxTransactionsSettingKey = "TransactionLogger_MaxInventoryTracked";
    public const string kMaxTaxonomySettingKey = "TransactionLogger_MaxTaxonomyDepth";

    private const string kInventoryKey = "inv";
    private const string kDecorationKey = "dec";
    private const string kProgressKey = "progress";

    /// <summary>After each save the newest second first; within it the changes in their order.</summary>
    private List<TrackedInventoryItem> _trackedInventory = [];
    private readonly List<object?> _trackedDecorations = [];
    private int maxTransactionsTracked = 100;
    private int maxTaxonomyDepth = 3;

    public static JXInventoryTransactionLogger? Instance { get; private set; }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        _trackedInventory = [.. _trackedInventory.OrderByDescending(static item => item.timestamp)]; // what is equal keeps its order
        Merge();
        var inventory = new BlobSaveList();
        foreach (var item in _trackedInventory.Take(Math.Max(1, maxTransactionsTracked)))
            inventory.Add(
                new BlobSaveDictionary
                {
                    { "t", item.timestamp },
                    { "r", item.reason },
                    { "c", item.currency },
                    { "a", item.amount },
                    { "ta", item.totalAmount }
                });
        return new BlobSaveDictionary { { kInventoryKey, inventory }, { kDecorationKey, new BlobSaveList(_trackedDecorations.GetEnumerator(), true) } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        foreach (var item in (data.GetValueOrDefault(kInventoryKey) as JsonList ?? []).OfType<JsonMap>())
            _trackedInventory.Add(new TrackedInventoryItem
            {
                timestamp = OrvaneUtil.GetOrDefault(item, "t", 0L),
                reason = OrvaneUtil.GetOrDefault(item, "r", "")!,
                currency = OrvaneUtil.GetOrDefault(item, "c", "")!,
                amount = OrvaneUtil.GetOrDefault(item, "a", 0),
                totalAmount = OrvaneUtil.GetOrDefault(item, "ta", 0),
            });
        _trackedDecorations.AddRange(data.GetValueOrDefault(kDecorationKey) as JsonList ?? []);
    }

    protected override void OnCreated()
    {
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        Instance = this;
    }

    protected override void OnFirstRun()
    {
        maxTransactionsTracked = JXProtoDatabase.GetSetting(kMaxTransactionsSettingKey);
        maxTaxonomyDepth = JXProtoDatabase.GetSetting(kMaxTaxonomySettingKey);
        JXEngineNotifications.ResourceChanged += OnResourceChanged;
        SocketManager.OnDecoPurchased += OnDecoPurchased;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.ResourceChanged -= OnResourceChanged;
        SocketManager.OnDecoPurchased -= OnDecoPurchased;
        if (Instance == this) Instance = null;
    }

    private void OnResourceChanged(string inventoryName, string itemName, int amount, int delta, string reason)
    {
        if (inventoryName != JXInventoryManager.CurrencyInventoryName || itemName == kProgressKey) return;
        _trackedInventory.Add(new TrackedInventoryItem
        {
            timestamp = JXTime.CurrentUnix(),
            amount = delta,
            totalAmount = amount,
            reason = string.IsNullOrEmpty(reason) ? "unknown" : reason,
            currency = itemName,
        });
    }

    private void OnDecoPurchased(string decoName, string location) =>
        _trackedDecorations.Add(new JsonMap { ["t"] = JXTime.CurrentUnix(), ["d"] = decoName, ["l"] = location });

    /// <summary>Changes of one second that have the same reason become one.</summary>
    private void Merge()
    {
        var known = new Dictionary<string, TrackedInventoryItem>();
        _trackedInventory.RemoveAll(item =>
        {
            var reason = Shorten(item.reason);
            var key = string.Create(CultureInfo.InvariantCulture, $"{item.timestamp}_{reason}_{item.currency}");
            if (known.TryGetValue(key, out var first))
            {
                first.amount += item.amount;
                first.totalAmount = item.totalAmount;
                return true;
            }

            item.reason = reason;
            known.Add(key, item);
            return false;
        });
    }

    private string Shorten(string reason) =>
        reason == "" ? "REASON MISSING" : reason.Contains('/') ? string.Join('/', reason.Split('/').Take(maxTaxonomyDepth)) : reason;

    private sealed class TrackedInventoryItem
    {
        public long timestamp;
        public string reason = "";
        public string currency = "";
        public int amount;
        public int totalAmount;
    }
}
