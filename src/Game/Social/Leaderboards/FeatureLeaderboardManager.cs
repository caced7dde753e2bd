using System.Collections;

/// <summary>All boards of live events and squads, by the names of their records. It looks after those that a feature asks for, as long as it does.</summary>
public sealed class FeatureLeaderboardManager : Manager<FeatureLeaderboardManager>, IUserBlobCallbacks2
{
    private const float kUpdateDelay = 1;
    private const string Champion = "champion";

    private readonly Dictionary<string, AbstractLeaderboard> _leaderboards = [];
    private readonly List<AbstractLeaderboard> _observed = [];

    /// <summary>How often the player was the first of a ranking when it ended.</summary>
    public int TimesChampion { get; private set; }

    /// <summary>Null when the game's data have no such board.</summary>
    public AbstractLeaderboard? GetLeaderboardById(string? id) => id == null ? null : _leaderboards.GetValueOrDefault(id);

    public void ObserveLeaderboard(string leaderboardId)
    {
        if (GetLeaderboardById(leaderboardId) is not { } board || _observed.Contains(board)) return;
        _observed.Add(board);
        board.Initialize();
    }

    public void StopObservingLeaderboard(string leaderboardId)
    {
        if (GetLeaderboardById(leaderboardId) is { } board) _observed.Remove(board);
    }

    public void CountWon() => TimesChampion++;

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var boards = new BlobSaveDictionary();
        foreach (var (id, board) in _leaderboards) boards.Add(id, board.GetBlobDataToSave());
        return new BlobSaveDictionary { { "li", boards }, { Champion, TimesChampion } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        TimesChampion = OrvaneUtil.GetOrDefault(data, Champion, 0);
        if (OrvaneUtil.GetDictionary(data, "li") is not { } saved) return;
        foreach (var (id, board) in _leaderboards)
            if (OrvaneUtil.GetDictionary(saved, id) is { } section) board.RestoreFromBlobData(section);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (id, record) in JXProtoDatabase.GetDataByType<ProtoAbstractLeaderboard>(true) ?? [])
            _leaderboards[id] = record switch
            {
                ProtoSimplePeriodicLeaderboard players => new SimplePeriodicLeaderboard(players),
                ProtoSimplePeriodicNonPlayerLeaderboard squads => new SimplePeriodicNonPlayerLeaderboard(squads),
                _ => throw new NotSupportedException($"No board is made from a {record.GetType().Name}, which {id} is."),
            };
        SimplePeriodicLeaderboard.ProtoExpressionInit();
        JXEngineNotifications.Authenticate += OnAuthenticate;
        GameNotifications.PlayerFaceChanged += OnFaceChanged;
    }

    protected override void OnEnabled() => StartRoutine(Update());

    protected override void OnDestroyed()
    {
        JXEngineNotifications.Authenticate -= OnAuthenticate;
        GameNotifications.PlayerFaceChanged -= OnFaceChanged;
    }

    private void OnFaceChanged()
    {
        foreach (var board in _leaderboards.Values.OfType<SimplePeriodicLeaderboard>()) board.OnPlayerMetaUpdate();
    }

    /// <summary>Somebody else may play now.</summary>
    private void OnAuthenticate(Orvane.Qkit.Services.Common.ServiceSession session)
    {
        foreach (var board in _leaderboards.Values) board.ClearCachedPlayerMember();
    }

    private IEnumerator Update()
    {
        while (true)
        {
            yield return Wait.Seconds(kUpdateDelay);
            if (!JXEntityChunkManager.AllEntitiesLoaded || JXTime.CurrentServerTime < 1) continue;
            foreach (var board in _observed.ToArray())
                if (board.NextUpdate <= JXTime.CurrentServerTimeWithOffset) board.UpdateLeaderboard();
        }
    }
}
