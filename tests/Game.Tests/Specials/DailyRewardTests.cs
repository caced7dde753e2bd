using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What the board gives when something beside it is full: the meter of the day.</summary>
public class DailyRewardTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    [Theory]
    [InlineData(0, 1)] // never nothing
    [InlineData(10, 2)] // 2.5 of 25
    [InlineData(30, 8)] // 7.5
    public void AShareOfTheFruitCountsMore(int percent, int expected)
    {
        Play(Board);
        RackActionDailyLevelPlump.QueueAction(GameSession.Rack!, null, percent);
        Rest();
        Assert.Equal(expected, Rack.PieceManager.RackPiecesList.Count(static piece => piece?.GetModifier<PlumperModifier>() is { Multiplier: > 1 }));
        Assert.Equal(0, Rack.MoveCount);
    }

    [Fact]
    public void BadgesAreThrownOntoFruitThatStaysWhereItIs()
    {
        Play(Board);
        var before = Draw();
        List<string> heard = [];
        JXEngineNotifications.Audio += (name, _, _, _, _) => heard.Add(name);
        RackActionDailyLevelBadgeMilestoneReward.QueueAction(GameSession.Rack!, null, 20);
        Rest();
        for (var ticks = 0; ticks < 120; ticks++) Tick(); // the last ones land when the player can play again
        Assert.Contains("DailyLevelCandyBonus", heard);
        Assert.Equal(5, heard.Count(static name => name == "DailyLevelBadgeSplat"));
        Assert.Equal(before, Draw());
        Assert.Equal(25, GameSession.RackView!.FruitRootTransform.Children.Count(static fruit => fruit.IsActive));
    }
}
