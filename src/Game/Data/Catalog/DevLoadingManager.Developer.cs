/// <summary>For developers: begins a level from a script that is no part of the game yet, or the current one again.</summary>
public partial class DevLoadingManager
{
    /// <summary>Why the last wish could not be granted.</summary>
    public string ErrorString { get; private set; } = "";

    public bool LoadedFromDevScript { get; private set; }

    public void ClearErrors() => ErrorString = "";

    public static LevelLoadParameters? GetParametersForCurrentLevel() => TransitionManager.Instance.OrNull()?.LevelLoadParameters;

    /// <summary>They name a level, or a file.</summary>
    public static bool IsParametersLoadable(LevelLoadParameters? parameters) => parameters != null && (parameters._level != null || parameters._devLevelScriptFilename != "");

    public void LoadLevelFromScriptFile(string scriptFileName)
    {
        if (GetParametersForCurrentLevel() is not { } parameters) return;
        parameters.SetLevel(null, -1);
        parameters._devLevelScriptFilename = scriptFileName;
        LoadedFromDevScript = true;
        DebugRestartLevel();
    }

    /// <summary>Back to the map, and from there into the level.</summary>
    public void DebugRestartLevel()
    {
        if (JXGlobals.GetManager<JXGameStateManager>() is { } states)
            while (states.CurrentState.OrNull() is { } state && state is not MapState) states.PopGameState();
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
}
