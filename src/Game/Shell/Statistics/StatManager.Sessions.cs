using System.Collections;

/// <summary>Counts how often the player comes back, and for how long.</summary>
public partial class StatManager : IUserBlobCallbacks2
{
    private const string kSessionStartField = "ssdt";
    private const string kSessionCountField = "sc";

    private bool _gameLoaded;
    private DateTime _lastSessionStartDateTime;

    /// <summary>Whether the session ended, and how many there were today.</summary>
    public static event Action<bool, int>? OnStatSessionEvent;

    public int SessionCountToday { get; private set; } = 1;

    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { kSessionStartField, (_lastSessionStartDateTime - DateTime.UnixEpoch).TotalMilliseconds },
        { kSessionCountField, SessionCountToday },
    };

    public void RestoreFromBlobData(JsonMap data)
    {
        if (data.ContainsKey(kSessionStartField)) _lastSessionStartDateTime = DateTime.UnixEpoch.AddMilliseconds(OrvaneUtil.GetOrDefault(data, kSessionStartField, 0.0));
        SessionCountToday = OrvaneUtil.GetOrDefault(data, kSessionCountField, SessionCountToday);
    }

    protected override void OnCreated()
    {
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQKITInitializer));
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        JXEntityChunkManager.LoadAddedEntitiesComplete += OnGameLoaded;
    }

    protected override void OnDestroyed() => JXEntityChunkManager.LoadAddedEntitiesComplete -= OnGameLoaded;

    protected override void OnPause(bool isPaused)
    {
        if (_gameLoaded) TrackSession(!isPaused, "warm");
    }

    private static IEnumerator StartupInitializer()
    {
        yield break;
    }

    private void OnGameLoaded()
    {
        _gameLoaded = true;
        TrackSession(true, "cold");
    }

    private void TrackSession(bool isStart, string mode)
    {
        var now = OrvaneUtil.CurrentTime;
        if (isStart)
        {
            SessionCountToday = now.Date == _lastSessionStartDateTime.Date ? SessionCountToday + 1 : 1;
            _lastSessionStartDateTime = now;
            JXGameManager.RequestSaveUserBlob();
            TrackCount("session", "started", mode + "_start", 1);
        }
        else
        {
            TrackCount("session", "ended", mode + "_close", (int)(now - _lastSessionStartDateTime).TotalSeconds);
        }

        OnStatSessionEvent.Tell(!isStart, SessionCountToday);
    }
}
