using System.Collections;

/// <summary>Which paid purchases the player has got, so that none is given twice. One that the shop hasn't finished stays, however old it is.</summary>
public class JXInAppPurchaseHistory : Manager<JXInAppPurchaseHistory>, IUserBlobCallbacks2
{
    private const string kBlobPurchaseHistory = "inAppPurchaseHistory";
    private const string kBlobRequestId = "requestId";
    private const string kBlobtimestamp = "timestamp";
    private const string kBlobOpen = "open";
    private const int kMaxLogDays = 30;
    private const int kMaxlogRequests = 100;
    private const int kDayInSeconds = 86400;

    private readonly List<RequestEntry> _requests = [];
    private int _maxLogRequests = kMaxlogRequests;
    private int _maxLogDays = kMaxLogDays;

    /// <summary>With the next save.</summary>
    public void AddRecord(string? id)
    {
        if (!string.IsNullOrEmpty(id)) _requests.Add(new RequestEntry(id, JXTime.CurrentUnix()) { IsOpen = true });
    }

    public bool ContainsRecord(string? id) => !string.IsNullOrEmpty(id) && _requests.Exists(entry => entry.RequestId == id);

    /// <summary>Those of the last seconds.</summary>
    public int CountLatest(long seconds) => _requests.Count(entry => JXTime.CurrentUnix() - entry.Timestamp is >= 0 and var ago && ago < seconds);

    /// <summary>The shop won't bring it again.</summary>
    public void MarkFinished(string id)
    {
        foreach (var entry in _requests)
            if (entry.RequestId == id) entry.IsOpen = false;
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var entries = new BlobSaveList();
        foreach (var entry in _requests.OrderByDescending(static entry => entry.IsOpen).ThenByDescending(static entry => entry.Timestamp).Take(_maxLogRequests))
        {
            var record = new BlobSaveDictionary { { kBlobRequestId, entry.RequestId }, { kBlobtimestamp, entry.Timestamp } };
            if (entry.IsOpen) record.Add(kBlobOpen, true);
            entries.Add(record);
        }
        return new BlobSaveDictionary { { kBlobPurchaseHistory, entries } };
    }

    /// <summary>What is known already stays: a purchase may have been given while the saved game was still on its way.</summary>
    public void RestoreFromBlobData(JsonMap data)
    {
        var oldest = JXTime.CurrentUnix() - (long)_maxLogDays * kDayInSeconds;
        foreach (var record in CollectionsUtil.GetListOrDefault<JsonMap>(data, kBlobPurchaseHistory))
        {
            var entry = new RequestEntry(
                CollectionsUtil.GetString(record, kBlobRequestId, ""),
                CollectionsUtil.GetLong(record, kBlobtimestamp))
            { IsOpen = CollectionsUtil.GetBool(record, kBlobOpen) };
            if ((entry.IsOpen || entry.Timestamp > oldest) && entry.RequestId != "" && !ContainsRecord(entry.RequestId)) _requests.Add(entry);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQRuntime));
    }

    private IEnumerator StartupInitializer()
    {
        _maxLogDays = JXQRuntime.GetOrDefault("IAPMaxLogDays", kMaxLogDays);
        _maxLogRequests = JXQRuntime.GetOrDefault("IAPMaxLogRequests", _maxLogRequests);
        yield break;
    }

    private sealed class RequestEntry(string requestId, long timestamp)
    {
        public string RequestId { get; } = requestId;
        public long Timestamp { get; } = timestamp;
        public bool IsOpen { get; set; }
    }
}
