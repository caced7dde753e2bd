using System.Globalization;

/// <summary>Fetches the saved games of friends, so that one can visit them: a few by itself, others when somebody asks.</summary>
public sealed class JXBlobLoadingManager : Component
{
    private const string StoreName = "FriendBlob";

    private readonly OrderedDictionary<string, LoadingStatus> _preloadTable = [];
    private int _numBlobsToLoad = 5;

    /// <summary>Called with true when the game is there; not at all when it doesn't come.</summary>
    public delegate void LoadBlobHandler(bool isLoaded);

    public enum LoadingState
    {
        NOT,
        LOADING,
        FINISHED,
    }

    /// <param name="friends">Player ids, the most important first.</param>
    public void BeginLoadingBlobs(IEnumerable<string> friends)
    {
        foreach (var friend in friends) _preloadTable.TryAdd(friend, new LoadingStatus());
        ProcessBlobsForPreloading();
    }

    public void LoadUser(string playerId, LoadBlobHandler? handler)
    {
        if (!_preloadTable.TryGetValue(playerId, out var status)) _preloadTable[playerId] = status = new LoadingStatus();
        status.Handler = handler;
        if (status.State == LoadingState.NOT) InitFriendSyncAndBeginDownload(playerId, status);
        else if (status.State == LoadingState.FINISHED) handler?.Invoke(true);
    }

    private void ProcessBlobsForPreloading()
    {
        foreach (var (playerId, status) in _preloadTable.ToArray())
        {
            if (_numBlobsToLoad < 1) return;
            if (status.State != LoadingState.NOT) continue;
            _numBlobsToLoad--;
            LoadUser(playerId, null);
        }
    }

    private static void InitFriendSyncAndBeginDownload(string playerId, LoadingStatus status)
    {
        var own = JXGameManager.Instance.OrNull()?.CloudSyncInstance
            ?? throw new InvalidOperationException("Visit State requires a primary cloud sync instance (which is currently null).");
        status.State = LoadingState.LOADING;
        if (!long.TryParse(playerId, NumberStyles.None, CultureInfo.InvariantCulture, out _)) return; // it would become the name of a file
        var sync = own.New(() => playerId, own.BlobType, new JXBlobIO(StoreName + playerId, true));
        sync.IsVisited = true;
        sync.DownloadOnly(true, (result, _) =>
        {
            if (result != JXCloudSyncV2.SyncResult.Downloaded) return;
            status.State = LoadingState.FINISHED;
            status.Handler?.Invoke(true);
        });
    }

    private sealed class LoadingStatus
    {
        public LoadingState State { get; set; }
        public LoadBlobHandler? Handler { get; set; }
    }
}
