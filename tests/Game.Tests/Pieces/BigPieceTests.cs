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

    [Theory]
    [InlineData("1.")]
    [InlineData(".2")]
    public void ItGoesWholeAlsoWhenAHalfIsFrozen(string frost)
    {
        var rack = Play(Board, $"tickets = .....\ntickets = ...Tt\ntickets = .....\ntickets = .....\ntickets = .....\nfrost = .....\nfrost = ...{frost}\nfrost = .....\nfrost = .....\nfrost = .....\nwin = Ice\nlose = Moves 9");
        rack.GetPiece(new(frost.IndexOf('.') + 3, 3))!.Trigger(null, false);
        Rest();
        Assert.Equal((0, 1), (Count(rack, "ticket"), rack.WinLose.GetCleared(RackWinLose.EndCondition.Ice)));
    }

    private static int Count(Rack rack, string kind) => rack.PieceManager.CountPieces(kind);
}
