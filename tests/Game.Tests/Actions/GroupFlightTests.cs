using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class GroupFlightTests : PlayTest
{
    private const string Goals =
        "lose = Moves 20\nwin = Collect\ntarget.red.color = r\ntarget.red.goal = 30\ntarget.red.type = FlyTo\ntarget.red.flyToUI = A\ntarget.red.avatar = A\n"
            + "target.blue.color = b\ntarget.blue.goal = 30\ntarget.blue.type = FlyTo\ntarget.blue.flyToUI = B\ntarget.blue.avatar = B";

    /// <summary>The uppermost fly first. What is frozen stays, and each goal gets its own.</summary>
    [Theory]
    [InlineData(RackEnums.MatchType.None, "0,4 4,4 1,1", "1 1")]
    [InlineData(RackEnums.MatchType.ComboBarrelToSplitter, "0,4 4,4 1,1", "1 1")]
    [InlineData(RackEnums.MatchType.ComboBarrelToPrizedFruit, "0,4 4,4 1,1", "1 1")]
    [InlineData(RackEnums.MatchType.None, "1,4 2,4", "0 0")] // nobody wants them: the basket shrinks away
    public void AGroupGathersInABasketThatBringsItToTheGoals(RackEnums.MatchType type, string cells, string counted)
    {
        var rack = Play("bgogr orvbg bgrov rygvb gobgo", "power = .....\npower = .....\npower = ..b..\n" + Goals);
        var group = cells.Split(' ').Select(cell => rack.GetPiece(new Vector2(cell[0] - '0', cell[2] - '0'))!).ToList();
        var basket = rack.GetPiece(new(2, 2))!;
        var landed = new List<RackPiece>();
        rack.Notifications.PieceTriggered += (_, piece) => landed.Add(piece);
        rack.ActionManager.Queue(new RackActionGroupFlyToContainer(basket, [.. group.AsEnumerable().Reverse(), basket], type));
        for (var ticks = 0; ticks < 600 && basket.IsThere; ticks++) Tick();
        Assert.Equal(group, landed.Intersect(group));
        Assert.DoesNotContain(group, static piece => piece.IsThere);
        Assert.Equal((false, true), (basket.IsThere, rack.DisplayScore));
        Tick(60);
        Assert.Equal(counted, string.Join(' ', rack.Targets!.Select(static goal => goal.CollectedCount)));
    }

    [Fact]
    public void AMakerTakesAMoveBack()
    {
        var rack = Play("bgogr orvbg bgobv ygrvb rrgro", Goals);
        var (before, colors, score) = (Colors(), rack.Progress.ColorList.ColorList, rack.Score);
        BoardEntries.Keep();
        Swap(new(2, 0), new(2, 1));
        Assert.NotEqual((before, score), (Colors(), rack.Score));
        BoardEntries.GoBack();
        Assert.Equal((before, score), (Colors(), rack.Score));
        Assert.Equal(colors, rack.Progress.ColorList.ColorList);

        string Colors() => string.Concat(rack.PieceManager.RackPiecesList.Select(static piece => piece?.FoodIndex));
    }
}
