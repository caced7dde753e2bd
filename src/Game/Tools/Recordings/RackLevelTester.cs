using System.Collections;

/// <summary>
/// Plays a recorded level again and compares the board with the recording after each turn: does it still play the same way?
/// </summary>
public sealed class RackLevelTester : Component
{
    public enum TestState
    {
        IDLE = 0,
        RECORDING = 1,
        PLAYING = 2,
    }

    public const string kRecordingFolder = "/LevelTests/";

    private static RackLevelTester? _instance;

    private TestState _testState;
    private List<JsonMap> _rackStates = [];
    private int _turnIndex;
    private Rack? _heard;

    /// <summary>A recording was played, and somebody shows what came of it.</summary>
    public event Action? WantRepaint;

    public static RackLevelTester? Instance => _instance.OrNull() ?? (_instance = World.Find(TesselSimulator.ObjectName)?.GetOrAdd<RackLevelTester>());

    /// <summary>Meanwhile new fruit comes as it was drawn, without help for the player.</summary>
    public static bool IsWorking => _instance.OrNull() is { _testState: not TestState.IDLE };

    public List<TestFile> FileList { get; } = [];

    /// <summary>What the last comparison said.</summary>
    public bool TestPassed { get; private set; }

    /// <summary>The first difference; null while there is none.</summary>
    public string? Difference { get; private set; }

    public void StartRecording()
    {
        if (_testState != TestState.IDLE) return;
        _testState = TestState.RECORDING;
        _rackStates = [GetState()];
        Hear(OnRecordedPing);
    }

    /// <summary>The recording so far: the inputs, and the board after each turn.</summary>
    public JsonList GetRecording() => [$"{RackInputLog.Instance}", new JsonList(_rackStates)];

    public void EndRecording()
    {
        if (_testState != TestState.RECORDING) return;
        StopHearing(OnRecordedPing);
        if (GameSession.Rack.Exists()) _rackStates.Add(GetState()); // the player may have left it
        _testState = TestState.IDLE;
    }

    public static JsonList? LoadFromJson(string filename) => Json.Deserialize(File.ReadAllText(filename)) as JsonList;

    public static void SaveToJson(JsonList objList, string fileName) => File.WriteAllText(fileName, Json.SerializeHumanReadable(objList));

    /// <summary>Plays those that are selected, one after the other.</summary>
    public void LoadFileList(List<TestFile> fileList) => StartRoutine(PlayFiles(fileList));

    public bool LoadReplayFromFile(string filename)
    {
        if (LoadFromJson(filename) is not { } recording) return false;
        StartRoutine(ProcessLoadedRecording(recording));
        return true;
    }

    public IEnumerator ProcessLoadedRecording(JsonList recording)
    {
        if (_testState != TestState.IDLE || recording.Count != 2 || recording[1] is not JsonList states) yield break;
        (TestPassed, Difference, _turnIndex) = (true, null, 0);
        _rackStates = [.. states.Select(static state => state as JsonMap ?? [])];
        _testState = TestState.PLAYING;
        RackNotifications.Shown.RackLoaded += OnRackLoaded;
        try
        {
            for (var moves = StartRoutine(RackInputReplay.PlayMoves(recording[0] as string ?? "", false)); !moves.IsDone;) yield return null;
            CheckEnd();
        }
        finally
        {
            RackNotifications.Shown.RackLoaded -= OnRackLoaded;
            StopHearing(OnPlayedPing);
            _testState = TestState.IDLE;
        }
    }

    private IEnumerator PlayFiles(List<TestFile> fileList)
    {
        foreach (var file in fileList) file.tested = false;
        foreach (var file in fileList.FindAll(static file => file.selected))
        {
            if (LoadFromJson(file.filename) is not [_, JsonList] recording) continue;
            JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
            for (var playing = StartRoutine(ProcessLoadedRecording(recording)); !playing.IsDone;) yield return null;
            (file.passed, file.tested) = (TestPassed, true);
            WantRepaint?.Invoke();
        }
    }

    private void Hear(EventHandler<GamePingEventArgs> listener)
    {
        _heard = GameSession.Rack;
        _heard!.GamePing += listener;
    }

    private void StopHearing(EventHandler<GamePingEventArgs> listener)
    {
        if (_heard.Exists()) _heard.GamePing -= listener;
        _heard = null;
    }

    private void OnRecordedPing(object? sender, GamePingEventArgs ping)
    {
        if (IsTurn(ping)) _rackStates.Add(GetState());
        else if (ping.Type == GamePingType.GameOver) EndRecording();
    }

    private void OnRackLoaded()
    {
        RackNotifications.Shown.RackLoaded -= OnRackLoaded;
        Compare();
        Hear(OnPlayedPing);
    }

    private void OnPlayedPing(object? sender, GamePingEventArgs ping)
    {
        if (IsTurn(ping)) Compare();
    }

    /// <summary>The opening ends like a turn, too, but a recording may begin after it.</summary>
    private static bool IsTurn(GamePingEventArgs ping) => ping.Type == GamePingType.TurnComplete && GameSession.Rack!.MoveCount > 0;

    /// <summary>Once it differs, it stays another game.</summary>
    private void Compare()
    {
        if (_turnIndex >= _rackStates.Count) return;
        var comparison = new StateComparison();
        TestPassed &= comparison.IsSame(_rackStates[_turnIndex], GetState());
        Difference ??= comparison.Difference is { } difference ? $"turn {_turnIndex}: {difference}" : null;
        _turnIndex++;
    }

    /// <summary>A game whose moves are missing isn't the recorded one. The last board of a recording is that of its end, which no turn shows.</summary>
    private void CheckEnd()
    {
        if (_turnIndex >= Math.Max(1, _rackStates.Count - 1)) return;
        TestPassed = false;
        Difference ??= $"it ended after {_turnIndex} of {_rackStates.Count} boards";
    }

    /// <summary>As it would be read from a file, so that both sides hold the same kinds of values.</summary>
    private static JsonMap GetState()
    {
        var state = new Dictionary<string, object?>();
        GameSession.Rack!.Serialize(state);
        return (JsonMap)Json.Deserialize(Json.Serialize(state))!;
    }
}
