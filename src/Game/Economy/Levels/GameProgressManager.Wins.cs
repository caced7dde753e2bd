using System.Globalization;

/// <content>
/// What is won stays won. When the last goal is met, and again when the board rests, one save notes the win, what it pays, and what every event has
/// gathered (<see cref="GatheredInLevel"/>). All of that is counted together after the bonus round; if the game ends before, the next one does it as
/// soon as everybody is there.
/// </content>
public partial class GameProgressManager
{
    private const string WonLevelKey = "wonlevel";

    /// <summary>Until its end is counted.</summary>
    public WonLevel? WonLevel { get; private set; }

    public void NoteWin(WonLevel won)
    {
        WonLevel = won;
        SaveProgress(won.End.Level, won.Score, won.End.Stars);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The game ended before a win was counted.</summary>
    private void RestoreProgress()
    {
        EndContentManager.Instance.OrNull()?.GetLastLevelData(false); // before that, all levels but the first look locked
        if ((WonLevel ?? ReadSavedProgress()) is { } won && DevLoadingManager.GetLevelFromName(won.End.Level) is { } level)
        {
            JXGameManager.SaveTogether(() => CountRestored(won, level));
            return;
        }

        if (!Preferences.HasKey(kPrefsSavedProgress)) return;
        Preferences.DeleteKey(kPrefsSavedProgress);
        PlayerPrefsUtils.Save(nameof(RestoreProgress));
    }

    /// <summary>
    /// What was written down when the disk didn't take the save. It stays there until a save holds the level, which the next start finds out.
    /// </summary>
    private WonLevel? ReadSavedProgress() =>
        Preferences.GetString(kPrefsSavedProgress).Split('|') is [var name, var scoreText, var starsText]
        && DevLoadingManager.GetLevelFromName(name) is { levelNum: > 0 } level
        && GetLevelUnlocked(level) && GetMaxLevelPassed() < level.levelNum && int.TryParse(scoreText, CultureInfo.InvariantCulture, out var score)
        && float.TryParse(starsText, CultureInfo.InvariantCulture, out var stars) ? new(new(name, true, 0, true, stars), score, 1) : null;

    private void CountRestored(WonLevel won, ProtoArcadeLevel level)
    {
        LevelLives.For(null, level)?.GiveBack(won.End.Level);
        LevelCompleted(level, true);
        GetNextLevel(level, out var opensRegion);
        RackNotifications.Shown.RaiseLevelAttemptEnded(won.End);
        pendingLevelRewards.Restore(won);
        pendingLevelRewards.GrantRewards(true);
        if (AddLevelData(level, won.Score, won.End.Stars)) UpdateLevelWinCount(level);
        ResetEOCLevelDataPostWin(won.End.Level);
        if (opensRegion && level.Region is { } region && FindRegion(DevLoadingManager.GetRegionIndex(region, false)) is { FirstCompletion: true } record)
            record.DoCompletedVignette = true;
        EndContentManager.Instance.OrNull()?.CheckAndSetEndContent(level, won.Score);
        JXDebugLog.SplunkLog(
            "RestoreLevelSaveProgress", nameof(GameProgressManager),
            string.Create(CultureInfo.InvariantCulture, $"level={won.End.Level}&score={won.Score}&stars={won.End.Stars}"), JXDebugLog.LogLevel.INFO);
    }
}
