using CoreRack;
using CoreRack.Tests;
using Stage;
using Xunit;
using static TesselStats.Stats;

namespace Tests;

public class StatisticsTests : PlayTest
{
    [Theory]
    [InlineData(0, Score_0to999)]
    [InlineData(999, Score_0to999)]
    [InlineData(10_000, Score_10000to19999)]
    [InlineData(1_000_000, Score_1000000to)]
    [InlineData(-1, Stars0)]
    public void AScoreFallsIntoItsBucket(int score, TesselStats.Stats bucket) => Assert.Equal(bucket, TesselStats.FindBucket(Score_0to999, score));

    [Fact]
    public void AGameThatWasBrokenOffIsNeitherWonNorLost()
    {
        var stats = new TesselStats();
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo");
        stats.CloseGame(rack, new SimulatedGame(new SimulatorSeedData(rack, skipped: true), 0, 0, 0));
        Assert.Equal((0, 0), ((int)stats.GetValue(GamesWon, -1), (int)stats.GetValue(GamesLost, -1)));
    }

    [Fact]
    public void GamesAreCountedOneByOneAndTogether()
    {
        var managers = new SceneObject("Managers");
        managers.Add<GameTuningManager>()
            .SetLevel(
                "small",
                "row = RRRRR\nrow = RRRRR\nrow = RRRRR\nrow = RRRRR\nrow = RRRRR\nnew = rgb\ncolor.r = Red\ncolor.g = Green\ncolor.b = Blue\nwin = Score 1000\nlose = Moves 3\nlumaraLevel = false");
        JXGlobals.Register(managers);
        var player = new LevelPlayer(new MovesB()) { Stats = new TesselStats() };
        var games = Enumerable.Range(0, 4).Select(seed => player.Play(new ProtoArcadeLevel { name = "7", scriptName = "small" }, seed)).ToList();
        Assert.InRange(TesselSimulator.Instance!.MovesPlayed, 1, 3); // of the last game
        var stats = player.Stats!;
        var won = games.Count(static game => game.IsWon);
        Assert.Equal((won, 4 - won), ((int)stats.GetValue(GamesWon, -1), (int)stats.GetValue(GamesLost, -1)));
        Assert.Equal(games.Average(static game => game.Score), stats.GetValue(TesselStats.Stats.RackScore, -1), .1);
        Assert.Equal(
            games.ConvertAll(static game => game.Score),
            Enumerable.Range(0, 4).Select(game => (int)stats.GetValue(TesselStats.Stats.RackScore, game)));
        Assert.Equal("1000", stats.GetValueAsText(GoalTotal, -1)); // also when the last game was lost
        Assert.True(stats.GetValue(Red, -1) > 0 && stats.GetValue(Other, -1) == 0);

        var report = stats.GetStatsReport();
        Assert.Contains($"  Games Won %                 {stats.GetValueAsText(GamesWonPcnt, -1)}\n", report);
        var file = Path.GetTempFileName();
        stats.SaveStatsCSV(file);
        var lines = File.ReadAllLines(file);
        File.Delete(file);
        Assert.Equal(3 + 4, lines.Length);
        Assert.All(lines.Where(static line => line != ""), static line => Assert.Equal((int)NumStats, line.Split(',').Length));
    }

    [Fact]
    public void WhatPeopleHaveNotPlayedYetIsEstimated()
    {
        var simulator = new Dictionary<int, double> { [7] = .2, [8] = .4, [9] = .6 };
        Assert.Equal(
            ["7,0.3,0.2,-0.1,0.3,0", "8,0.5,0.4,-0.1,0.5,0", "9,,0.6,,0.7,"],
            WinRates.CreateWinRateReport(simulator, new Dictionary<int, double> { [7] = .3, [8] = .5 }).Split('\n')[1..^1]);
        // One level says nothing about others.
        Assert.Equal("8,0.5,0.4,-0.1,,", WinRates.CreateWinRateReport(simulator, new Dictionary<int, double> { [8] = .5 }).Split('\n')[2]);
    }

    [Fact]
    public void OfParticlesOnlyTheLastFramesCount()
    {
        var stalls = new ParticleStallTracker();
        for (var frame = 0; frame < 60; frame++)
        {
            Tick();
            stalls.LogQueryTimeInMS(frame < 30 ? 4 : 3);
        }

        Assert.Equal((10, true), (stalls.numStallsInHistory, stalls.HasStalled));
        stalls.Reset();
        Assert.Equal((0, false), (stalls.numStallsInHistory, stalls.HasStalled));
    }

    [Fact]
    public void ALongGameIsBrokenOff()
    {
        var managers = new SceneObject("Managers");
        managers.Add<GameTuningManager>()
            .SetLevel(
                "long",
                "row = RRRRR\nrow = RRRRR\nrow = RRRRR\nrow = RRRRR\nrow = RRRRR\nnew = rgb\ncolor.r = Red\ncolor.g = Green\ncolor.b = Blue\nwin = Score 100000000\nlose = Moves 9000\nlumaraLevel = false");
        JXGlobals.Register(managers);
        var game = new LevelPlayer(new SimulatePlayer()) { MostMoves = 5 }.Play(new ProtoArcadeLevel { name = "7", scriptName = "long" }, 1);
        Assert.Equal(SimulatePlayer.PlayState.Playing, SimulatePlayer.GetState(game));
    }
}
