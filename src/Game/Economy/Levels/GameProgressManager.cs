/// <summary>The player's way through the levels: what was won, with how many stars, and what is open now.</summary>
public partial class GameProgressManager : Component
{
    public const string kPrefsSavedProgress = "SavedProgress";

    public static GameProgressManager? Instance { get; private set; }

    /// <summary>An attempt at a level was counted.</summary>
    public static event Action? onUpdatedLevelPlayCount;
    private static void RaiseUpdatedLevelPlayCount() => onUpdatedLevelPlayCount?.Invoke();

    /// <summary>Ids of the power-ups that the player takes along into the coming level.</summary>
    public List<string>? activatedPreLevelPowerUps;

    public int ConsecutiveWins { get; private set; }
    public int LastLevelCompletedIndex { get; private set; }
    public bool FirstTimeWonPreviousLevel { get; private set; }
    public int TotalLevelsPlayed { get; set; }
    public bool DataLoaded { get; private set; }
    public PendingLevelRewards pendingLevelRewards { get; } = new();
    public PendingZoneRewards pendingZoneRewards { get; } = new();

    public bool AddLevelData(ProtoArcadeLevel? level, int score, float stars) => throw new NotImplementedException();
    public void LevelCompleted(ProtoArcadeLevel? level, bool won) => throw new NotImplementedException();
    public bool NewLevelBeaten(string name) => throw new NotImplementedException();
    public void SaveProgress(string levelName, int score, float stars) => throw new NotImplementedException();
    public void UpdateLevelPlayCount(string levelName) => throw new NotImplementedException();
    public int GetLevelPlayedCount(string? levelName) => throw new NotImplementedException();
    public int GetTotalPlayCount() => throw new NotImplementedException();
    public void ResetEOCLevelDataPostWin(string level) => throw new NotImplementedException();
    public void ResetEOC_CCLevelDataPostWin(string level) => throw new NotImplementedException();

    public void UnlockLevel(string? level, bool disableProgress, bool bValidate) => throw new NotImplementedException();
    public void UnlockNextLevel(ProtoArcadeLevel? level) => throw new NotImplementedException();
    public void ResetLevelData(string level, int levelPlayCount) => throw new NotImplementedException();
    public void SetMaxCompletionRatio(string level, float ratio) => throw new NotImplementedException();
    public float GetMaxCompletionRatio(string level) => throw new NotImplementedException();

    public int GetLevelHighScore(string? level) => throw new NotImplementedException();
    public float GetLevelStars(string? level) => throw new NotImplementedException();
    public bool IsLevelComplete(string? level) => throw new NotImplementedException();
    public bool GetLevelUnlocked(ProtoArcadeLevel? level) => throw new NotImplementedException();
    public bool GetLevelUnlocked(string? level) => throw new NotImplementedException();
    public bool IsLevelOmitFromProgression(ProtoArcadeLevel? level) => throw new NotImplementedException();
    public bool IsLevelInsideHardLock(ProtoArcadeLevel level) => throw new NotImplementedException();
    public int GetLevelIndexInRegion(ProtoRegion region, ProtoArcadeLevel level) => throw new NotImplementedException();
    public bool IsNextLevelNewChapter(ProtoArcadeLevel? current, ProtoArcadeLevel? next) => throw new NotImplementedException();

    public ProtoArcadeLevel? GetLastUnlockedLevel() => throw new NotImplementedException();
    public int GetLastUnlockedLevelNum() => throw new NotImplementedException();
    public static string GetLastUnlockedLevelName() => throw new NotImplementedException();
    public ProtoRegion? GetLastUnlockedRegion() => throw new NotImplementedException();
    public int GetMaxLevelPassed() => throw new NotImplementedException();
    public int GetMaxLevelUnlocked() => throw new NotImplementedException();
    public ProtoArcadeLevel? GetNextLevel(ProtoArcadeLevel? currentLevel, out bool isNewRegion) => throw new NotImplementedException();
    public int GetLastLevelBeforeOutOfContent() => throw new NotImplementedException();
    public int GetLastRegion(bool testForComplete) => throw new NotImplementedException();
    public bool IsRegionComplete(int index) => throw new NotImplementedException();
    public bool IsRegionUnlocked(int index) => throw new NotImplementedException();
    public ProtoArcadeLevel? GetLastUnlockedLevelForRegion(ProtoRegion? region, bool checkUnlockNextLevel) => throw new NotImplementedException();
    public bool IsCurrentRegionIn3DRoomProgress() => throw new NotImplementedException();

    public void DoCompletedVignetteFlow(int inRegionIndex, bool inDoCompletedVignette) => throw new NotImplementedException();
    public bool GetDoCompletedVignetteFlow(int inRegionIndex) => throw new NotImplementedException();
    public bool GetFirstCompletion(int inRegionIndex) => throw new NotImplementedException();
    public void RewardCollected(int inRegionIndex) => throw new NotImplementedException();
}
