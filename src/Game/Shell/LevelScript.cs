/// <summary>Keeps the definition of the level that was read last, so that all who prepare a level read it once.</summary>
public sealed class LevelScript
{
    private static LevelScript? _instance;

    private string _currentLevelName = "";
    private RackDef? _currentRackDef;

    public static LevelScript Instance => _instance ??= new LevelScript();

    public RackDef? BuildRackDef(ProtoArcadeLevel? level, string? overrideLevelScript)
    {
        if (level == null) return null;
        if (level.name == _currentLevelName)
        {
            if (GameSession.Rack.Exists() && GameSession.Rack.RackDef is { IsPanelLevel: true } running) running.WinLose.ResetWinConditions();
            if (!TesselSimulator.IsSimulating) return _currentRackDef;
        }

        _currentLevelName = level.name ?? "";
        return _currentRackDef = GameSession.CreateRackDefFromLevel(level, overrideLevelScript);
    }

    /// <summary>The next one is read anew.</summary>
    public void ClearCachedLevel() => _currentLevelName = "";

    public void Reset()
    {
        _currentLevelName = "";
        _currentRackDef = null;
    }
}
