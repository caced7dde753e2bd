/// <summary>The levels come one after the other, and again from the first.</summary>
public sealed partial class EndOfContentFeatureManager
{
    private const string RegionId = "EOC";

    /// <summary>Counts all wins, and the weeks.</summary>
    public int LevelNumber { get; private set; }

    public ProtoArcadeLevel? CurrentLevel => JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(RegionId)?.levels is { Length: > 0 } levels ? levels[LevelNumber % levels.Length] : null;

    /// <summary>False when there is nothing to cook, or no life to cook with.</summary>
    public bool TryStartLevel()
    {
        if (State != RecipeState.Active || CurrentLevel is not { } level) return false;
        return ModeDialogs.TryStart(level);
    }

    public void AddWins(int count)
    {
        for (; count > 0; count--, LevelNumber++) RecipeProgressManager.AddLevel();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private void OnLevelAttemptEnded(string level, bool won, int movesRemaining, bool isNewWin, float stars)
    {
        if (won && GameSession.Rack.OrNull()?.RackDef.Level?.Kind == EndOfContentLevels.Kind) AddWins(1);
    }
}
