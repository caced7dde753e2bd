using System.Numerics;
using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The diary of a level maker, and what he expects of his boards.</summary>
public class MoveLogTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("moves").FullName;

    [Theory]
    [InlineData("swap", "3 4", "swap  3 4")]
    [InlineData("swap", "", "swap  ")]
    [InlineData("drag", "2.9 -1.7 5 6", "drag  2 -1   5 6")]
    public void AMoveIsALineOfText(string command, string coords, string line)
    {
        var cells = Playback.DecodePlaybackString("x " + coords).Coords;
        Assert.Equal(line, Playback.EncodePlaybackString(command, cells));
        var read = Playback.DecodePlaybackString(line);
        Assert.Equal((command, cells.Count), (read.Command, read.Coords.Count));
    }

    [Theory]
    [InlineData("  drag 1 2 x 4 5 6 7 ", "drag <1, 2> <5, 6>")]
    [InlineData("  ", "")]
    public void WhatIsNoCellIsLeftOut(string line, string expected)
    {
        var (command, cells) = Playback.DecodePlaybackString(line);
        Assert.Equal(expected, string.Join(' ', [command, .. cells.Select(static cell => $"{cell}")]));
    }

    [Fact]
    public void WhatWasPlayedIsWrittenDownAndPlaysAgain()
    {
        UserFolder.Path = _folder;
        StartGame();
        GameStateManager.GetGameStateManager()!.Command("set LogMoves true");
        Click("Play");
        StartLevel(1);
        Play("2");
        UntilPlayable();
        var played = new CoreRackTestResult();
        var file = DevAiPlayManager.Instance!.DevMoveLog!.Filename;
        Assert.Equal(["swap", "swap"], File.ReadLines(file).Where(static line => line.Contains("   ")).Select(static line => line.Split(' ')[0]));

        var board = GameSession.Rack;
        Assert.Equal("", GameStateManager.GetGameStateManager()!.Command("replay"));
        Until(() => GameSession.Rack.Exists() && GameSession.Rack != board && GameSession.Rack.MoveCount == 2, 20_000);
        UntilPlayable();
        var test = new CoreRackTest("again", "", "", played);
        test.SetActualResults(new CoreRackTestResult());
        Assert.True(test.CheckResults(), $"{played}\n{test.ActualResult}");
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }
}
