public partial class GameProgressManager
{
    /// <param name="disableProgress">The map doesn't show how the level opens.</param>
    /// <param name="bValidate">Only when the level before was won.</param>
    public void UnlockLevel(string? level, bool disableProgress, bool bValidate)
    {
        if (string.IsNullOrEmpty(level) || bValidate && !VerifyValidLevelUnlock(level)) return;
        var record = Find(level) ?? (_levelData[level] = new ProgressLevelData(0, 0, false, 0, 0, ProgressLevelData.NotCompletedByFriend));
        if (!record.Unlocked)
        {
            if (!IsLevelOmitFromProgression(level)) StatManager.OnLevelUp(level);
            record.Unlocked = true;
            if (!disableProgress && TransitionManager.Instance.OrNull() is { } transitions) transitions.LevelNowUnlocked = level;
        }

        ForgetLastLevels();
        GameNotifications.RaiseLevelUnlocked(level);
    }

    public void UnlockNextLevel(ProtoArcadeLevel? level)
    {
        if (GetNextLevel(level, out _) is { } next) UnlockLevel(next.name, false, true);
    }

    public void UnlockNextLevel(string name) => UnlockNextLevel(DevLoadingManager.GetLevelFromName(name));

    public bool VerifyValidLevelUnlock(string level) =>
        !int.TryParse(level, out var number) || number >= 1 && Find(Name(number - 1)) is { Stars: > 0 };

    public void SetUnlockStatus(string level, bool unlocked)
    {
        if (Find(level) is { } record) record.Unlocked = unlocked;
    }

    public void AddDefaultProgressLevelData(string level) =>
        _levelData.TryAdd(level, new ProgressLevelData(0, 0, true, 0, 0, ProgressLevelData.NotCompletedByFriend));

    /// <summary>For modes in which a level is played anew.</summary>
    public void ResetLevelData(string level, int levelPlayCount)
    {
        _levelData[level] = new ProgressLevelData(0, 0, false, levelPlayCount, 0, ProgressLevelData.NotCompletedByFriend);
        GameNotifications.RaiseLevelUnlocked(level);
    }

    public void SetMaxCompletionRatio(string? level, float ratio)
    {
        if (Find(level) is not { } record) return;
        record.MaxCompletionRatio = ratio;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public float GetMaxCompletionRatio(string? level)
    {
        if (Find(level) is not { } record) return 0;
        if (record is { Stars: > 0, MaxCompletionRatio: < 1 }) SetMaxCompletionRatio(level, 1);
        return record.MaxCompletionRatio;
    }

    /// <summary>For developers: wins all levels before that number.</summary>
    public void DebugUnlockLevelsUpTo(int levelNum)
    {
        foreach (var region in DevLoadingManager.getRegions() ?? [])
            foreach (var level in (region.levels ?? []).TakeWhile(level => level.levelNum != 0 && level.levelNum < levelNum))
            {
                AddLevelData(level, GetLevelHighScore(level.name), MathF.Max(1, GetLevelStars(level.name)));
                UnlockLevel(level.name, false, true);
            }

        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void Debug_AddConsecutiveWin() => ConsecutiveWins++;

    private static string Name(int number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
