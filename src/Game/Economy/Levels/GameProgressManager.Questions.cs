public partial class GameProgressManager
{
    public int GetLevelHighScore(string? level) => Find(level)?.HighScore ?? 0;

    public float GetLevelStars(string? level) => Find(level)?.Stars ?? 0;

    /// <summary>Who has won it in the player's place; "-1" when nobody has.</summary>
    public string GetLevelCompletedByID(string? level) => Find(level)?.LevelCompletedById ?? ProgressLevelData.NotCompletedByFriend;

    public bool IsLevelComplete(string? level) => GetLevelStars(level) >= 1;

    public bool IsLevelOmitFromProgression(ProtoArcadeLevel? level) => level?.Region?.omitFromProgression ?? false;

    public bool IsLevelOmitFromProgression(string? level) => IsLevelOmitFromProgression(DevLoadingManager.GetLevelFromName(level));

    /// <summary>This version lets the player come as far as that level.</summary>
    public bool IsLevelInsideHardLock(ProtoArcadeLevel level) =>
        IsLevelOmitFromProgression(level)
            || EndContentManager.Instance.OrNull() is { } end && int.TryParse(level.name, out var number) && number <= end.MaxLevelPossible;

    public bool IsLevelInsideHardLock(string level) =>
        IsLevelOmitFromProgression(level)
            || EndContentManager.Instance.OrNull() is { } end && int.TryParse(level, out var number) && number <= end.MaxLevelPossible;

    /// <summary>The first level of a region opens by itself when the one before was won.</summary>
    public bool GetLevelUnlocked(ProtoArcadeLevel? level)
    {
        if (level?.name is not { } name || IsGated(level) || Find(name) is not { } record || level.Region?.levels is not [{ } first, ..]) return false;
        if (!record.Unlocked && first.name == name && VerifyValidLevelUnlock(name))
        {
            record.Unlocked = true;
            GameNotifications.RaiseLevelUnlocked(name);
        }

        return record.Unlocked;
    }

    public bool GetLevelUnlocked(string? level) => GetLevelUnlocked(DevLoadingManager.GetLevelFromName(level));

    /// <summary>He has never played a level.</summary>
    public bool IsNew => TotalLevelsPlayed == 0 && GetLastUnlockedLevelNum() == kDefaultMinLevelNumber;

    /// <summary>The last level that is open, and to which all levels of its region lead.</summary>
    public ProtoArcadeLevel? GetLastUnlockedLevel()
    {
        if (_cachedLastUnlockedLevel != null) return _cachedLastUnlockedLevel;
        if (!EndContentManager.Instance.Exists()) return null;
        ProtoArcadeLevel? last = null;
        foreach (var region in DevLoadingManager.getRegions() ?? [])
        {
            if (region is not { omitFromProgression: false, levels: { } levels }) continue;
            foreach (var level in levels)
            {
                if (IsGated(level)) continue;
                if (!GetLevelUnlocked(level)) break;
                last = level;
            }
        }

        if (EndContentManager.Instance.IsLastLevelDataInitialized) _cachedLastUnlockedLevel = last;
        return last;
    }

    public int GetLastUnlockedLevelNum()
    {
        if (GetLastUnlockedLevel() is { } level) return level.levelNum;
        JXDebugLog.SplunkLog(
            $"GameProgressManager::GetLastUnlockedLevelNum tried to get last unlocked level, but it was null! Returning a default of {kDefaultMinLevelNumber} instead...",
            JXDebugLog.ErrorType.DLCSystem);
        return kDefaultMinLevelNumber;
    }

    public static string GetLastUnlockedLevelName() => Instance.OrNull()?.GetLastUnlockedLevel()?.name ?? "";

    public ProtoRegion? GetLastUnlockedRegion() => GetLastUnlockedLevel()?.Region;

    /// <summary>The highest number among the won levels.</summary>
    public int GetMaxLevelPassed()
    {
        if (_cachedLastPassedLevel is { } known) return known;
        var best = GetHighest(record => record.Stars > 0);
        if (EndContentManager.Instance.OrNull()?.IsLastLevelDataInitialized == true) _cachedLastPassedLevel = best;
        return best;
    }

    public int GetMaxLevelUnlocked() => GetHighest(record => record.Unlocked);

    /// <summary>After the last level of a region comes the first of the next one.</summary>
    public ProtoArcadeLevel? GetNextLevel(ProtoArcadeLevel? currentLevel, out bool isNewRegion)
    {
        isNewRegion = false;
        if (currentLevel == null) return null;
        if (currentLevel.Region is not { levels: { Length: > 0 } levels } region)
        {
            JXCrashReportingManager.LeaveBreadcrumb(" Game Progress Manager GetNextLevel currentRegion is null ");
            return null;
        }

        var index = Array.FindIndex(levels, level => level.name == currentLevel.name);
        if (index + 1 < levels.Length) return levels[index + 1];
        if (MapRegionManager.InEventRegion) return currentLevel;
        if (!currentLevel.Kind.IsOnTheWay) return null;
        isNewRegion = true;
        var regions = DevLoadingManager.getRegions() ?? [];
        foreach (var next in regions.SkipWhile(other => other.id != region.id).Skip(1))
            if (!next.omitFromProgression) return next.levels?.FirstOrDefault();
        return _outOfContentRegionEnabled ? regions.ElementAtOrDefault(_outOfContentRegionIndex)?.levels?.FirstOrDefault() : null;
    }

    /// <summary>The sum of all best scores.</summary>
    public long GetTotalScore(out int highScore, out string levelName)
    {
        (highScore, levelName) = (0, "");
        foreach (var (name, record) in _levelData)
            if (record.HighScore > highScore || levelName == "") (highScore, levelName) = (record.HighScore, name);
        return _levelData.Values.Sum(record => (long)record.HighScore);
    }

    /// <summary>-1 for a level of another region.</summary>
    public int GetLevelIndexInRegion(ProtoRegion region, ProtoArcadeLevel level) =>
        Array.FindIndex(region.levels ?? [], one => one.name == level.name);

    public bool IsNextLevelNewChapter(ProtoArcadeLevel? currLevel, ProtoArcadeLevel? nextLevel) =>
        currLevel?.GetChapter() is { } chapter && nextLevel?.GetChapter() is { } next && chapter.id != next.id;

    public int GetFinalRegionFinalLevel() => GetLastLevelBeforeOutOfContent();

    public int GetLastLevelBeforeOutOfContent() =>
        (DevLoadingManager.getRegions() ?? []).LastOrDefault(region => region is { omitFromProgression: false, levels.Length: > 0 })?.levels![^1].levelNum
            ?? -1;

    private bool IsGated(ProtoArcadeLevel level) => EndContentManager.Instance.Exists() && !IsLevelInsideHardLock(level);

    private int GetHighest(Func<ProgressLevelData, bool> counts)
    {
        var best = 0;
        foreach (var (name, record) in _levelData)
            if (int.TryParse(name, out var number) && number > best && counts(record) && !IsLevelOmitFromProgression(name)
                && (!EndContentManager.Instance.Exists() || IsLevelInsideHardLock(name))) best = number;
        return best;
    }
}
