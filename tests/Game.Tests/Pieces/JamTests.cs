using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>How jam comes to the cells that are cleared together.</summary>
public class JamTests : PlayTest
{
    /// <summary>The jam lies in the lower left corner, and a rope hangs at the right edge of the third cell of the lowest row.</summary>
    [Theory]
    [InlineData("00 10 20 30 40", "10 20")]
    [InlineData("00 10 20 30 40 21 31", "10 20 21 30 31 40")] // around the rope
    [InlineData("00 10 40", "10")] // a cell apart from the others
    [InlineData("10 20", "")] // none of them has jam
    public void JamRunsFromCellToCellButNotAcrossRopes(string cleared, string expected)
    {
        const string Empty = "= .....\n";
        var above = string.Concat(Enumerable.Repeat("spread " + Empty + "rope_v " + Empty, 4));
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", above + "spread = 1....\nrope_v = ..1..\nwin = Spread\nlose = Moves 20");
        var pieces = cleared.Split(' ').Select(cell => rack.GetPiece(new Vector2(cell[0] - '0', cell[1] - '0'))!).ToList();
        rack.Notifications.RaiseCheckSpreadOnPieces(null, pieces, true);
        var marked = rack._cellArray.List.Where(static cell => cell is { Tile: { ShouldSpread: true, CurrOwner: RackTile.Owner.None } });
        Assert.Equal(expected, string.Join(' ', marked.Select(static cell => $"{cell!.Position.X}{cell.Position.Y}").Order()));
    }

    /// <summary>From the lower left corner, with a stone in the lowest row.</summary>
    [Theory]
    [InlineData(false, "02 10 11")]
    [InlineData(true, "10 11 30 02")]
    public void AStoneHidesWhatLiesBehindIt(bool passesBlockers, string expected)
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", "rocks = .....\nrocks = .....\nrocks = .....\nrocks = .....\nrocks = ..1..\nlose = Moves 20");
        List<RackPiece> others = [.. new Vector2[] { new(1, 0), new(1, 1), new(2, 0), new(3, 0), new(0, 2) }.Select(cell => rack.GetPiece(cell)!)];
        var reached = RackFeaturePaths.GetUnblockedPieces(rack.GetPiece(Vector2.Zero), others, passesBlockers);
        Assert.Equal(expected, string.Join(' ', reached.Select(static piece => $"{piece.Position.X}{piece.Position.Y}")));
    }
}
