using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Pieces of several cells.</summary>
public class BigPieceTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo"; // a line of red comes together at the lower left

    [Theory]
    [InlineData("ticket", "tickets", "...Tt", 1)]
    [InlineData("flag", "flags", "...1.", 0)] // red beside yellow
    public void ItGoesWholeAndCountsOnce(string kind, string key, string row, int collected)
    {
        var below = kind == "flag" ? row : ".....";
        var rack = Play(Board.Replace("rrgvb", "rrgyb").Replace("gobgo", "gobyo"), $"{key} = .....\n{key} = .....\n{key} = .....\n{key} = {row}\n{key} = {below}\n"
            + $"target.{kind}.className = {kind}\ntarget.{kind}.goal = 3\ntarget.{kind}.type = FlyTo\ntarget.{kind}.flyToUI = CollectorMaster1\nwin = Collect\nlose = Moves 9");
        Assert.Equal(2, Count(rack, kind));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((collected, 2 - 2 * collected), (rack.Targets![0].CollectedCount, Count(rack, kind)));
    }

    private static int Count(Rack rack, string kind) => rack.PieceManager.CountPieces(kind);
}
