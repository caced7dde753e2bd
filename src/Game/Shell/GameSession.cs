using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvane.Core.Util;

/// <summary>
/// The running attempt at a level. It builds the board and hands it to all who ask: there is one at a time. A new attempt
/// has a new session.
/// </summary>
public sealed class GameSession : RackBehaviour
{
    public const string RackTemplate = RackTemplates.Board;

    private const int DrawnSeeds = 100;

    /// <summary>
    /// The script that was read last, without faults: the same level is often played again and again. Its definition is kept for simulated games only,
    /// since the whole last board hangs on it.
    /// </summary>
    private static (string Text, RackScript? Reader, RackDef? Definition) _last = ("", null, null);

    /// <summary>
    /// The definition that was made last, if nobody needs it any more. Only simulated games take it over: it was made without what a player sees.
    /// </summary>
    private static RackDef? _free;

    private static (string Text, int Sum) _lastChecksum = ("", 0);

    private LevelLoadParameters? _parameters;

    public static GameSession? Instance { get; private set; }

    public static Rack? Rack
    {
        get => CoreRack.Rack.Shown;
        set => CoreRack.Rack.Shown = value;
    }

    public static RackView? RackView { get; set; }

    /// <summary>The running board once it stands.</summary>
    public static Rack? InitializedRack => Rack.Exists() && Rack.IsInitialized ? Rack : null;

    /// <summary>Where no board is shown, none holds anybody up.</summary>
    public static bool CanMoveRackView => !Rack.Exists() || !RackView.Exists() || RackView.CanMove;

    public static bool LevelRestarted
    {
        get => RackPlay.LevelRestarted;
        set => RackPlay.LevelRestarted = value;
    }

    /// <summary>The level follows another one directly: a restart, or one that was entered by force.</summary>
    public static bool TransitionToLevel
    {
        get => RackPlay.TransitionToLevel;
        set => RackPlay.TransitionToLevel = value;
    }

    /// <summary>The object of this session's board.</summary>
    public SceneObject? RackObject { get; private set; }

    public void CreateRackForLevel(LevelLoadParameters parameters)
    {
        _parameters = parameters;
        JXCrashReportingManager.LeaveBreadcrumb("CreateRackForLevel");
        RackNotifications.Shown.RaisePushGameSession(parameters._level?.name ?? parameters._devLevelScriptFilename);
        parameters._rackDefinition = LoadRackDef(); // first: a level that can't be read has no board, and whoever asks for one isn't misled
        parameters._hintActualSeed = GetInitialRandomSeed(parameters);
        if (parameters._rackDefinition == null) return; // the missing script has been reported

        RackObject = PlaceBoard();
        SwitchRack(RackObject);
        Rack!.Initialize(parameters);
        TrackStart(parameters);
        LoadRules(Rack);
    }

    public SceneObject InstantiateRackObject(string name)
    {
        var parent = GameFlow.GetGameFlow() is { } flow ? flow.Object : Object;
        var board = Templates.Copy(RackTemplate, parent);
        board.Name = name;
        return board;
    }

    /// <summary>Where nobody looks, it stands beside its session: no object is made for a game.</summary>
    private SceneObject PlaceBoard()
    {
        if (!RackPlay.IsUnseen) return InstantiateRackObject("MainRack");
        RackTemplates.AddBoard(Object);
        return Object;
    }

    /// <summary>Makes another board the running one.</summary>
    public static void SwitchRack(SceneObject board)
    {
        if (board.Get<Rack>() is not { } rack || board.Get<RackView>() is not { } view) throw new ArgumentException("The rack components are missing!!");
        Rack = rack;
        RackView = view;
    }

    public RackDef? LoadRackDef()
    {
        var parameters = TransitionManager.Instance.OrNull()?.LevelLoadParameters ?? _parameters!;
        if (parameters._level != null) return LevelScript.Instance.BuildRackDef(parameters._level, parameters.OverrideRackDef);
        if (parameters._devLevelScriptFilename == "") return null;
        var rackDef = RackScript.TryParse(File.ReadAllText(DataPath(parameters))).CreateRackDef(null);
        rackDef.Normalize();
        if (parameters._randomSeed < 0) parameters._randomSeed = rackDef.RandomSeed;
        return rackDef;
    }

    /// <summary>The seed asked for, or that of the last attempt, or the level's own, or any.</summary>
    public static int GetInitialRandomSeed(LevelLoadParameters parameters)
    {
        if (parameters._randomSeed >= 0) return parameters._randomSeed;
        if (parameters._hintActualSeed >= 0) return parameters._hintActualSeed;
        if (parameters._rackDefinition is { RandomSeed: >= 0 } rackDef) return rackDef.RandomSeed;
        return GetSystemTick() % DrawnSeeds;
    }

    public static int GetSystemTick() => Environment.TickCount & int.MaxValue;

    /// <summary>Scores of long chains, where the game's data has them.</summary>
    public static void LoadRules(Rack rack)
    {
        if (Templates.Find("Rules/ChainScores") is { } template && template.Sample.Get<ListOfInts>() is { } scores) rack.Rules.SetChainScores(scores.values);
    }

    public static RackDef? CreateRackDefFromLevel(LevelLoadParameters parameters, string? overrideLevelScript) =>
        CreateRackDefFromLevel(parameters._level!, overrideLevelScript);

    public static RackDef? CreateRackDefFromLevel(ProtoArcadeLevel level, string? overrideLevelScript)
    {
        var stored = GameTuningManager.Instance.OrNull()?.GetLevel(level.scriptName);
        var script = string.IsNullOrEmpty(overrideLevelScript) ? stored : overrideLevelScript;
        if (string.IsNullOrEmpty(script))
        {
            JXDebugLog.SplunkLog($"Unable to load level script! For level={level.name}", JXDebugLog.ErrorType.GameEngine);
            JXEngineNotifications.RaiseDLCPerformDataConsistencyCheckOnReload();
            return null;
        }

        CoreRack.Rack.LevelScript = script;
        CoreRack.Rack.LevelScriptName = level.scriptName ?? "";
        if (RackPlay.IsSimulating && _free is { } played && script == _last.Text && played.Level == level)
        {
            _free = null;
            return played;
        }

        var reader = script == _last.Text ? _last.Reader! : RackScript.TryParse(script);
        var rackDef = reader.CreateRackDef(level);
        if (script != _last.Text && LevelFaults.Find(rackDef, reader).FirstOrDefault(static fault => !fault.IsForMaker) is { } fault)
            throw new FormatException($"{fault.Key}: {fault.Problem}");
        (_last, _free) = ((script, reader, RackPlay.IsSimulating ? rackDef : null), null);
        rackDef.Level = level;
        if (stored != _lastChecksum.Text) _lastChecksum = (stored ?? "", ChecksumOf(stored ?? ""));
        rackDef.ScriptChecksum = _lastChecksum.Sum;
        return rackDef;
    }

    /// <summary>The board is gone for good: the next one of the same level gets its definition in the place of a new one.</summary>
    public static void Release(RackDef played)
    {
        if (played != _last.Definition) return;
        played.GetFeature<RackFeatureBalloonDrops>()?.ForgetVisits();
        _free = played;
    }

    /// <summary>The same on every machine and in every run, so that recordings can be compared by it.</summary>
    public static int ChecksumOf(string script) => BinaryPrimitives.ReadInt32BigEndian(SHA1.HashData(Encoding.UTF8.GetBytes(script)));

    /// <summary>What makers call the running level: its name, or the number in that of its file, or else the file's.</summary>
    public static string GetLevelNameHint()
    {
        if (!Rack.Exists() || Instance.OrNull()?._parameters is not { } parameters) return "";
        if (parameters._level != null) return parameters._level.name ?? "";
        var file = Path.GetFileNameWithoutExtension(parameters._devLevelScriptFilename);
        return LevelCatalog.ExtractTrailingInt(file)?.ToString(CultureInfo.InvariantCulture) ?? file;
    }

    public static GameHudControl? GetGameHudControl() => GameHudControl.Instance.OrNull();

    protected override void OnCreated()
    {
        Instance = this;
        Reset();
        RackNotifications.Shown.LeaveGameState += OnLeavingMainState;
        RackNotifications.Shown.RestartLevel += OnRestartLevel;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.LeaveGameState -= OnLeavingMainState;
        RackNotifications.Shown.RestartLevel -= OnRestartLevel;
        StopAllRoutines();
        RackNotifications.Shown.RaisePopGameSession();
        Reset();
        if (RackObject != Object && RackObject.Exists()) RackObject.Destroy();
    }

    private static string DataPath(LevelLoadParameters parameters) => Path.Combine(AppContext.BaseDirectory, parameters._devLevelScriptFilename);

    /// <summary>Takes the running board away.</summary>
    public static void Reset()
    {
        RackNotifications.Shown.RaisePopGameSession();
        if (!Rack.Exists()) return;
        // At once: what the old board takes back must not meet what the next one sets up.
        Rack.DestroyNow();
        Rack = null;
        RackNotifications.Shown.RaiseRackReset();
    }

    private static void OnRestartLevel() => LevelRestarted = true;

    private void OnLeavingMainState()
    {
        RackNotifications.Shown.LeaveGameState -= OnLeavingMainState;
        LevelCosts.Forget();
        Reset();
        Destroy();
    }

    private static void TrackStart(LevelLoadParameters parameters)
    {
        if (!GameProgressManager.Instance.Exists() || parameters._rackDefinition is not { Level.name: { Length: > 0 } levelName } rackDef) return;
        var playCount = GameProgressManager.Instance.GetLevelPlayedCount(levelName).ToString(CultureInfo.InvariantCulture);
        StatManager.TrackCount("gameplay", levelName, "level_started", "level_seed", "", playCount, "", parameters._hintActualSeed);
        StatManager.TrackCount("gameplay", levelName, "level_started", "move_count", "", playCount, "", rackDef.WinLose.GetMoves());
    }
}
