using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What a turn does to the things that stand in the way: a line of red is cleared at the lower left.</summary>
public class HazardTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    [Theory]
    [InlineData("sludge", "sludge", "...x.", 0)] // hit
    [InlineData("sludge", "sludge", "....x", 2)] // nobody hit any, and it grows
    [InlineData("torches", "torches", "...a.", 1)] // only specials put it out
    [InlineData("mail", "mail", "...1.", 0)]
    [InlineData("mail", "mail", "...2.", 1)]
    [InlineData("growA", "growA", "...1.", 0)]
    [InlineData("growA", "growA", "...3.", 1)]
    [InlineData("curtains", "curtain", "...x.", 0)]
    [InlineData("curtains", "curtain", "....x", 1)]
    [InlineData("rainbow_swirls.a.position", "rainbowswirls", "...1.", 0)]
    [InlineData("rainbow_swirls.a.position", "rainbowswirls", "...2.", 1)] // a bed without the flower
    public void AMatchBesideItHitsIt(string key, string kind, string row, int left)
    {
        var rack = Play(Board, $"{key} = .....\n{key} = .....\n{key} = .....\n{key} = {row}\n{key} = .....\nwin = Score 99999\nlose = Moves 9");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(left, rack.PieceManager.CountPieces(kind));
    }

    [Fact]
    public void AHorseshoeIsCollectedInALineOfItsColor()
    {
        var rack = Play(Board, """
            horseshoeColors = rgb
            power = .....
            power = .....
            power = .....
            power = c....
            target.shoe.className = horseshoe
            target.shoe.goal = 3
            target.shoe.type = FlyTo
            target.shoe.flyToUI = CollectorMaster1
            win = Collect
            lose = Moves 9
            """);
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((1, 0), (rack.Targets![0].CollectedCount, rack.PieceManager.CountPieces("horseshoe")));
    }
}
