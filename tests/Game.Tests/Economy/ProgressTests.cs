using Stage;
using Xunit;

namespace Tests;

public class ProgressTests : SavedGameTest
{
    private static GameProgressManager Progress => GameProgressManager.Instance!;

    public ProgressTests() => Start();

    [Fact]
    public void AWonLevelOpensTheNext()
    {
        Assert.Equal((1, 0), (Progress.GetLastUnlockedLevelNum(), Progress.GetMaxLevelPassed()));
        Win(1, 900);
        Assert.Equal((2, 1, 1f), (Progress.GetLastUnlockedLevelNum(), Progress.GetMaxLevelPassed(), Progress.GetLevelStars("1")));
        Win(1, 500, 3);
        Assert.Equal((900, 3f), (Progress.GetLevelHighScore("1"), Progress.GetLevelStars("1")));
        Assert.False(Progress.AddLevelData(Level(1), 500, 2));
        Save();
        Start();
        Assert.Equal((2, 900, 3f), (Progress.GetLastUnlockedLevelNum(), Progress.GetLevelHighScore("1"), Progress.GetLevelStars("1")));
    }

    [Fact]
    public void TheLevelsEndWhereThisVersionEnds()
    {
        var last = EndContentManager.Instance!.MaxLevelPossible;
        Assert.Equal(last, Progress.GetLastLevelBeforeOutOfContent());
        for (var level = 1; level <= last; level++) Win(level);
        Assert.Equal(last, Progress.GetLastUnlockedLevelNum());
        Assert.True(EndContentManager.Instance.hasCompletedLastLevel());
        Assert.True(EndContentManager.Instance.CheckAndSetEndContent(Level(last), 10));
        Assert.False(EndContentManager.Instance.CheckAndSetEndContent(Level(last), 10));
        Save();

        // The next version has more levels: the player goes on.
        Start(() => JXProtoDatabase.GetSettingRedirect = name => name == "base_hardlock" ? new ProtoSetting { stringValue = $"{last - 5}|region" } : null);
        Assert.Equal(last - 5, Progress.GetLastUnlockedLevelNum());
        Start();
        Assert.Equal(last, Progress.GetLastUnlockedLevelNum());

        // What a publisher has mistyped counts as not said.
        Start(() => JXProtoDatabase.GetSettingRedirect = name =>
            name == "base_hardlock" ? new ProtoSetting { stringValue = "sixty|region", UsualValue = $"{last}|region" } : null);
        Assert.Equal(last, EndContentManager.Instance!.MaxLevelPossible);
    }

    [Fact]
    public void WinsInARowAreCounted()
    {
        foreach (var (level, won, expected) in ((int, bool, int)[])[(7, true, 1), (8, true, 2), (9, true, 3), (5, true, 1), (6, false, 0), (7, true, 1)])
        {
            Progress.LevelCompleted(Level(level), won);
            Assert.Equal(expected, Progress.ConsecutiveWins);
        }

        Win(1);
        Progress.LevelCompleted(Level(1), true);
        Assert.False(Progress.FirstTimeWonPreviousLevel);
    }

    [Fact]
    public void ADayIsRememberedUntilTheWindowIsFull()
    {
        var average = new DailyMovingAverage(3);
        for (var day = 1; day <= 5; day++) average.AddAtDate(day * 2, 2026 * 65536 + day);
        average.Purge();
        Assert.Equal(8, average.GetAverage());
        Assert.Equal(570_268_307_110_756_357, new DailyMovingAverage(1, new() { [132_775_937] = 5 }).ToPackedList()[0]);
        var again = new DailyMovingAverage(3);
        again.Setup(average.ToPackedList());
        Assert.Equal(average.ToPackedList(), again.ToPackedList());
    }

    [Fact]
    public void WhatWasPlayedIsAddedUp()
    {
        Win(1, stars: 3);
        Win(2);
        foreach (var level in (string[])["1", "1", "2"]) Progress.UpdateLevelPlayCount(level);
        var index = Progress.GetLevelIndexInRegion(Level(1).Region!, Level(2));
        Assert.Equal((3, 4, 1), (Progress.GetTotalPlayCount(), Progress.GetStarsCompletedForRegion(0), index));
        var chapters = ProtoChapter.GetChapters()!.Take(2).Select(static chapter => Level(chapter.firstLevel)).ToArray();
        Assert.Equal((false, true), (Progress.IsNextLevelNewChapter(Level(1), Level(2)), Progress.IsNextLevelNewChapter(chapters[0], chapters[1])));
    }

    private static ProtoArcadeLevel Level(int number) => DevLoadingManager.GetLevelFromNumber(number)!;

    private static void Win(int level, int score = 1000, float stars = 1) => GameNotifications.RaiseGameProgress(Level(level), score, stars);
}
