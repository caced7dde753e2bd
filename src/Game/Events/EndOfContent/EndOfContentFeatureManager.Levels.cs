/// <summary>The levels come one after the other, and again from the first.</summary>
public sealed partial class EndOfContentFeatureManager
{
    private const string RegionId = "EOC";

    /// <summary>Counts all wins, and the weeks.</summary>
    public int LevelNumber { get; private set; }

    public ProtoArcadeLevel? CurrentLevel =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(RegionId)?.levels is { Length: > 0 } levels ? levels[LevelNumber % levels.Length] : null;

    /// <summary>Which of the course's levels stands there: the next one, or one that he has just won.</summary>
    public int GetNumberInCourse(int place)
    {
        var count = Math.Max(1, JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(RegionId)?.levels?.Length ?? 0);
        return Math.Max(1, RecipeProgressManager.CurrentLevelInTier + 1 - ((LevelNumber - place) % count + count) % count);
    }

    /// <summary>False when there is nothing to cook, or no life to cook with.</summary>
    public bool TryStartLevel()
    {
        if (State != RecipeState.Active || CurrentLevel is not { } level) return false;
        if (!ModeDialogs.TryStart(level)) return false;
        if (BoxManager.IsEndlessMode)
            StatManager.TrackCount(
                "gameplay", level.name ?? "", "level_started", "eoc_endless", "",
                $"{GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level.name)}", "", 1);
        return true;
    }

    public void IncrementLevelProgress(int count)
    {
        LevelNumber += count;
        RecipeProgressManager.AddLevelsToProgress(count);
        AssignCurrentTierProgressToActiveItem();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The pot, and the star that the win pays, stand in one save; a game that ends before leaves both to the next one.</summary>
    private void OnLevelAttemptEnded(LevelEnd end)
    {
        if (end.IsWon && DevLoadingManager.GetLevelFromName(end.Level)?.Kind == EndOfContentLevels.Kind) IncrementLevelProgress(1);
    }
}
