/// <summary>The row of levels, and where in it the bar begins.</summary>
public partial class LevelNodesBarState
{
    /// <summary>Its number.</summary>
    private int _lastLevel;

    private void MakeRow()
    {
        ProtoArcadeLevels = [];
        DelayedVelocity = 0;
        CurrentProtoArcadeLevelIndex = 0;
        var isReveal = IsRevealRegion && RevealRegionData != null;
        var last = EndContentManager.Instance.OrNull()?.MaxLevelPossible ?? int.MaxValue;
        var start = StartingLevel?.levelNum ?? StartNumber(isReveal);
        var levels = isReveal ? (IEnumerable<ProtoArcadeLevel>)(RevealRegionData!.levels ?? []) : DevLoadingManager.GetAllLevels();
        _lastLevel = 0;
        foreach (var level in levels)
        {
            if (!isReveal && level.levelNum > last) continue;
            ProtoArcadeLevels.Add(level);
            _lastLevel = level.levelNum;
            if (level.levelNum == start) CurrentProtoArcadeLevelIndex = ProtoArcadeLevels.Count - 1;
            if (!isReveal
                && level.levelNum == GoldenTicketManager.GoldenTicketLevelLock
                && level.levelNum >= start
                && GoldenTicketManager.IsGoldenTicketFeatureEnabled
                && Packages.IsOnline)
                ProtoArcadeLevels.Add(new() { name = $"00{level.name}.5", Region = level.Region, IsDummyMBNode = true });
        }

        LoadExperimentalLevels();
        ProtoArcadeLevels.Add(new() { name = $"{_lastLevel + 1}", IsEndOfContent = true });
        if (!isReveal && StartingLevel == null && EndContentManager.Instance.OrNull() is { IsOutOfContent: true })
            CurrentProtoArcadeLevelIndex = ProtoArcadeLevels.Count - 1;
        if (!isReveal && AfterLastLevel.Resting != null) ProtoArcadeLevels.Add(new() { name = $"{_lastLevel + 2}", IsDummyEocNode = true });
        if (!DoDelayedProgress || CurrentProtoArcadeLevelIndex == 0) return;
        CurrentProtoArcadeLevelIndex--; // it begins on the level that was just won
        DelayedVelocity = 1;
    }

    /// <summary>
    /// While levels are tested, records say which of them are played with another script. The first one for a level counts. One that isn't there keeps
    /// nobody from his level.
    /// </summary>
    private void LoadExperimentalLevels()
    {
        if (!JXProtoDatabase.GetSetting("level_ab_testing_enabled")) return;
        var tests = JXProtoDatabase.EnumerateDataByType(typeof(ProtoLevelABTesting))
            .Cast<ProtoLevelABTesting>()
            .ToLookup(static test => test.levelName, static test => test.overrideScriptName);
        foreach (var level in ProtoArcadeLevels)
            if (tests[level.name].FirstOrDefault() is { } script && GameTuningManager.Instance.OrNull()?.GetLevel(script) != null) level.scriptName = script;
    }

    private int StartNumber(bool isReveal)
    {
        if (!_gamePM.Exists()) return 0;
        return isReveal ? _gamePM.GetLastUnlockedLevelForRegion(RevealRegionData, false)?.levelNum ?? 0 : _gamePM.GetLastUnlockedLevelNum();
    }
}
