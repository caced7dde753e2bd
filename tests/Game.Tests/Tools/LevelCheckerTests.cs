using System.Net;
using System.Net.Sockets;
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

    [Fact]
    public async Task WhatTheLastRunsHaveFoundIsMailed()
    {
        using var post = new TcpListener(IPAddress.Loopback, 0);
        post.Start();
        var letter = Task.Run(() => TakeLetter(post), TestContext.Current.CancellationToken);
        var folder = Directory.CreateTempSubdirectory().FullName;
        var data = new SimulatorLevelData
        {
            level = 7,
            winRate = .25,
            seeds = [.. Enumerable.Range(0, 100).Select(static seed => new SimulatorSeedData { seed = seed })]
        };
        data.Write(SimulatorLevelData.GetCurrentPath(7, folder));
        (data.level, data.seeds) = (8, data.seeds[1..]); // too few games to say anything
        data.Write(SimulatorLevelData.GetCurrentPath(8, folder));
        var reporter = new SimulatorReporter(
            new SimulatorSettings(folder)
            {
                emailList = "mira@example.org, tom@example.org",
                mailServer = $"127.0.0.1:{((IPEndPoint)post.LocalEndpoint).Port}"
            });
        Assert.Contains("Win Rates\nLevel: 7 Win Rate: 0.25\n====", reporter.CreateWeeklyReport().ReplaceLineEndings("\n"));
        var lines = await letter;
        Assert.Equal(["RCPT TO:<mira@example.org>", "RCPT TO:<tom@example.org>"], lines.Where(static line => line.StartsWith("RCPT")));
        Assert.Contains("Subject: Marzel Match-Simulator Weekly Report", lines);
        Directory.Delete(folder, true);
    }

    /// <summary>Says yes to everything, as a post office does.</summary>
    private static List<string> TakeLetter(TcpListener post)
    {
        using var stream = post.AcceptTcpClient().GetStream();
        using var reader = new StreamReader(stream);
        using var writer = new StreamWriter(stream) { AutoFlush = true, NewLine = "\r\n" };
        var lines = new List<string>();
        writer.WriteLine("220 here");
        for (var isText = false; reader.ReadLine() is { } line;)
        {
            lines.Add(line);
            if (line == "QUIT") break;
            isText = line == "DATA" || isText && line != ".";
            if (!isText) writer.WriteLine("250 yes");
            else if (line == "DATA") writer.WriteLine("354 go on");
        }

        return lines;
    }
}
