using System.Collections;

/// <summary>For developers: begins a level from a script that is no part of the game yet, or the current one again.</summary>
public class DevLoadingManager : LevelCatalog
{
    private const float TimeOnMap = 0.5f;

    public static DevLoadingManager? Instance => JXGlobals.GetManager<DevLoadingManager>();

    /// <summary>Why the last wish could not be granted.</summary>
    public string ErrorString { get; private set; } = "";

    public bool LoadedFromDevScript { get; private set; }

    public static bool IsGameState => TransitionManager.Instance.OrNull()?.IsGameState == true;
    public static bool IsMapState => TransitionManager.Instance.OrNull()?.IsMapState == true;

    public void ClearErrors() => ErrorString = "";

    public static LevelLoadParameters? GetParametersForCurrentLevel() => TransitionManager.Instance.OrNull()?.LevelLoadParameters;

    /// <summary>They name a level, or a file.</summary>
    public static bool IsParametersLoadable(LevelLoadParameters? parameters) =>
        parameters != null && (parameters._level != null || parameters._devLevelScriptFilename != "");

    /// <summary>Each level's text is read anew from now on.</summary>
    public static void ClearScriptCache() => GameTuningManager.Instance.OrNull()?.ClearCache();

    public void LoadLevelFromScriptFile(string scriptFileName)
    {
        if (GetParametersForCurrentLevel() is not { } parameters) return;
        parameters.SetLevel(null, -1);
        parameters._devLevelScriptFilename = scriptFileName;
        LoadedFromDevScript = true;
        DebugRestartLevel();
    }

    /// <summary>Leaves whatever stands over the map or the running level, and exchanges that for the level.</summary>
    public void DebugRestartLevel()
    {
        if (JXGameStateManager.Instance.OrNull() is { } states)
            while (states.CurrentState.OrNull() is { } state && state is not MainState) states.PopGameState();
        TransitionManager.Instance.OrNull()?.TransitionToGame();
    }

    public bool DevRestartCurrentlLevel(bool newRandomSeed)
    {
        ClearErrors();
        if (GetParametersForCurrentLevel() is not { } parameters || !IsParametersLoadable(parameters))
        {
            ErrorString = "Can't get level info for loading";
            return false;
        }

        if (newRandomSeed) parameters._hintActualSeed = -1;
        parameters.ClearReplay();
        parameters._rackDefinition = null;
        DebugRestartLevel();
        return true;
    }

    /// <summary>The same board again, and on it the moves that were made so far.</summary>
    public bool DevReplayCurrentlLevel()
    {
        ClearErrors();
        if (GetParametersForCurrentLevel() is not { } parameters || !IsParametersLoadable(parameters))
        {
            ErrorString = "Can't get level info for replay";
            return false;
        }

        if (DevAiPlayManager.Instance.OrNull()?.DevMoveLog is not { } diary)
        {
            ErrorString = "Nobody has kept the moves of this board: \"set LogMoves true\" (F2: \"Keep the moves in a file\"), then play another one";
            return false;
        }

        parameters._moves = [.. diary.MoveHistory];
        DebugRestartLevel();
        return true;
    }

    protected override void OnFirstRun()
    {
        if (GameStateManager.GetGameStateManager()?.GetEnvironment("levelscript", "") is { Length: > 0 } script) StartRoutine(LoadFromMap(script));
    }

    /// <summary>Once the map has stood for a moment.</summary>
    private IEnumerator LoadFromMap(string script)
    {
        for (var time = 0f; time < TimeOnMap; time = IsMapState ? time + StageClock.Delta : 0) yield return null;
        LoadLevelFromScriptFile(script);
    }
}
