using CoreRack;
using CoreRack.Tests;
using Xunit;

namespace Tests;

/// <summary>What the features share.</summary>
public class ShellServiceTests : LevelTest
{
    [Fact]
    public void MoreMovesLetALostLevelGoOn()
    {
        var told = new List<string>();
        RackNotifications.Shown.MovesChanged += moves => told.Add($"moves {moves}");
        RackNotifications.Shown.RackContinue += () => told.Add("on");
        GlobalHelper.AddMoves(5); // there is no board
        GameSession.Rack = Board("abc", "lose = Moves 27");
        GameSession.Rack.WinLose.Prescan();
        GlobalHelper.AddMoves(5);
        Assert.Equal(["on", "moves 32", "on"], told);
    }

    [Theory]
    [InlineData("""{"iOS":"a","amazon":"b","android":"c"}""", "c")]
    [InlineData("""{"iOS":"a","amazon":"b","windows":"c"}""", null)]
    [InlineData("""{"iOS":"a","amazon":"b","android":"c","more":"d"}""", null)]
    public void ATextForEachStore(string texts, string? expected) =>
        Assert.Equal(expected, PlatformString.Parse((Dictionary<string, object>)Orvane.Core.JsonUtil.Json.Deserialize(texts)!)?.GetString());
}
