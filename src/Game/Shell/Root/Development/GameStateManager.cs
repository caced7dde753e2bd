using System.Collections;
using System.Globalization;

/// <summary>
/// Lets a developer drive the game by commands: "set NAME VALUE" for what board settings ask for, "load LEVEL SEED" for a level, "again" for another
/// board of this one, "replay" for its moves. A build for developers runs the file DevScript/startup.txt in the player's folder when it starts.
/// </summary>
public class GameStateManager : Component
{
    private const float Pause = 2;

    private static readonly Dictionary<string, string> _does = new()
    {
        ["set * *"] = "what board settings ask for, as in: set ShowPreview true",
        ["load *"] = "begins a level; a number behind it is the seed of its chance",
        ["simulate *"] = "plays this board as often, by somebody who takes any move",
        ["again"] = "another board of this level",
        ["replay"] = "the same board, with the moves that were made",
    };

    private readonly Commands commands = new();

    public static GameStateManager? Instance => JXGlobals.GetManager<GameStateManager>();

    public DevSettings DevSettings { get; } = new();

    public static string StartupPath => UserFolder.At("DevScript/startup.txt") ?? "";

    /// <summary>Each with what it does.</summary>
    public static IEnumerable<string> CommandPatterns => GetGameStateManager().OrNull()?.commands.Patterns.Select(static one => $"{one}  # {_does[one]}") ?? [];

    public static GameStateManager? GetGameStateManager() => GameStateManager.Instance;

    /// <summary>Null when nobody knows the command.</summary>
    public string? Command(string line) => commands.Run(line);

    public string GetEnvironment(string key, string defaultValue) => DevSettings.Get(key, defaultValue);

    public void SetEnvironment(string key, string value) => DevSettings.Set(key, value);

    public void LoadLevel(string levelName, int seed) => StartRoutine(Load(levelName, seed));

    protected override void OnCreated()
    {
        commands.Define("set * *", words =>
        {
            if (words.Count < 3)
                return DevSettings.SerializeDictionary(DevSettings.Dictionary) is { Length: > 0 } all ? all
                    : "A name and a value are due, as in: set ShowPreview true";
            SetEnvironment(words[1], words[2]);
            return "";
        });
        commands.Define("load *", words =>
        {
            if (words.Count < 2) return "A level is due, as in: load 13";
            if (DevLoadingManager.GetLevelFromName(words[1]) == null) return $"There is no level {words[1]}.";
            LoadLevel(words[1], words.Count == 2 ? -1 : int.Parse(words[2], CultureInfo.InvariantCulture));
            return "";
        });
        commands.Define("simulate *", static words =>
        {
            if (!GameSession.Rack.Exists()) return "There is no board.";
            if (words.Count > 1) DevAiPlayManager.Instance.OrNull()?.BeginSimulations(int.Parse(words[1], CultureInfo.InvariantCulture));
            return "";
        });
        commands.Define("again", static _ =>
            DevLoadingManager.Instance.OrNull() is { } levels && !levels.DevRestartCurrentlLevel(true) ? levels.ErrorString : "");
        commands.Define("replay", static _ => DevLoadingManager.Instance.OrNull() is { } levels && !levels.DevReplayCurrentlLevel() ? levels.ErrorString : "");
#if DEBUG
        Object.Add<DeveloperTools>();
        _ = new ScriptCommands(StartupPath, Command);
#endif
    }

    private static IEnumerator Load(string levelName, int seed)
    {
        if (DevLoadingManager.GetLevelFromName(levelName) is not { } level || TransitionManager.Instance.OrNull() is not { } transitions) yield break;
        yield return Wait.Seconds(Pause);
        if (GameSession.Rack.Exists())
        {
            transitions.LoadLevels = true;
            transitions.ToggleBetweenGameAndOtherStates(null);
            yield return Wait.Seconds(Pause);
        }

        var parameters = transitions.LevelLoadParameters;
        parameters.SetLevel(level, seed);
        parameters.ClearLevelLoadBoosts(); // those of the level before
        if (LevelLoadDebugBoosts.HaveAnyDebugBoosts && LevelNodesBarState.BuildRackDef(level) is { } rackDef)
            LevelLoadDebugBoosts.SetLevelLoadParams(rackDef, parameters);
        if (level.Region is { } region) transitions.CurrentRegionIndex = DevLoadingManager.GetRegionIndex(region, false);
        transitions.TransitionToGame();
    }
}
