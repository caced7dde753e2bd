using Xunit;

namespace Tests;

public class LevelCheckerTests
{
    [Theory]
    [InlineData("level_winRate", .5, .45, "HARDER")]
    [InlineData("level_winRate", .5, .4501, "NA")]
    [InlineData("level_medianScore", 1000, 1100, "EASIER")]
    [InlineData("seed_7_moveUsage", .8, .6, "EASIER")]
    [InlineData("level_winRate", 0, 0, "NA")]
    [InlineData("level_winRate", 0, .2, "EASIER")]
    public void AChangeOfATenthIsTold(string name, double before, double after, string expected)
    {
        var checker = new SimulatorLevelChecker(new(), new(), .1f, 1);
        Assert.Equal(expected != "NA", checker.meetsErrorThreshold(name, before, after));
        Assert.Equal(expected, checker.levelDifficultyChange.ToString());
    }

    [Fact]
    public void WhatWas0MustStay0() => Assert.True(new SimulatorLevelChecker(new(), new(), 2, 1).meetsErrorThreshold("level_winRate", 0, .1));

    [Theory]
    [InlineData(ReportMode.CHECK_WIN_RATES, 9, 9, false)]
    [InlineData(ReportMode.CHECK_WIN_RATES, 9, 5, true)]
    [InlineData(ReportMode.VERIFY_WINNABLE, 9, 1, false)]
    [InlineData(ReportMode.VERIFY_WINNABLE, 9, 0, true)]
    public void AReportSaysWhetherSomebodyShouldLook(ReportMode mode, int wonBefore, int wonNow, bool expected)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Results(wonBefore).Write(SimulatorLevelData.GetTargetPath(4, folder));
        Results(wonNow).Write(SimulatorLevelData.GetCurrentPath(4, folder));
        var settings = new SimulatorSettings(folder) { levelsStr = "4", targetPath = folder, reportMode = mode };
        settings.Initialize();
        Assert.Equal(expected, new SimulatorReporter(settings).ProcessRun()!.HasErrors);
        Directory.Delete(folder, true);

        static SimulatorLevelData Results(int won)
        {
            var data = new SimulatorLevelData { level = 4 };
            for (var seed = 0; seed < 10; seed++) data.Add(new() { seed = seed, isWin = seed < won, score = 100 });
            data.PostProcessStats(1, null);
            return data;
        }
    }

    [Fact]
    public void OnlyPlayedGamesCount()
    {
        var data = new SimulatorLevelData();
        foreach (var (isWin, score) in new[] { (true, 5), (true, 1), (true, 3), (false, 2) }) data.Add(new() { isWin = isWin, score = score });
        data.Add(new() { wasSkipped = true, seed = 9 });
        data.PostProcessStats(1, null);
        Assert.Equal((.75, 3, 2), (data.winRate, data.medianScore, data.averageScore));
        Assert.Equal([9], data.GetSkippedSeeds());
    }
}
