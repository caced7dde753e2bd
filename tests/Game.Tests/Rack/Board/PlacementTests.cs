using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Where power-ups may go, and how the board finds a cell by chance.</summary>
public class PlacementTests : PlayTest
{
    [Theory]
    [InlineData(0, "fruit", "power-up shovel barrel splitter prized seeker")]
    [InlineData(1, "frozen", "shovel")]
    [InlineData(2, "with a splitter", "power-up shovel")]
    [InlineData(3, "prized", "power-up shovel")]
    [InlineData(4, "paint", "shovel")]
    [InlineData(5, "rock", "shovel")]
    [InlineData(6, "no cell", "")]
    public void APowerupGoesOnlyWhereItWorks(int column, string what, string expected)
    {
        var rack = Play(
            "bgorvy. gbrovy.", "lose = Moves 9\nfrost = .1.....\nfrost = .......\npower = ..hpl..\npower = .......\nrocksA = .....1.\nrocksA = .......");
        var rules = new Dictionary<string, Func<Vector2, bool>>
        {
            ["power-up"] = rack.isValidInteractivePowerupPiece,
            ["shovel"] = rack.isValidShovelPiece,
            ["barrel"] = rack.isValidPlaceBarrelPiece,
            ["splitter"] = rack.isValidSplitterLocation,
            ["prized"] = rack.isValidPrizedFruitLocation,
            ["seeker"] = rack.IsValidSeekerLocation,
        };
        var valid = string.Join(' ', rules.Where(rule => rule.Value(new Vector2(column, 1))).Select(rule => rule.Key));
        Assert.True(valid == expected, $"{what}: {valid}");
    }

    [Fact]
    public void ASearchByChanceGivesUpAfterSoManyTries()
    {
        var rack = Play(string.Join(' ', Enumerable.Range(0, 8).Select(row => row % 2 == 0 ? "bgorvybgo" : "orvybgorv")));
        var tried = 0;
        bool Refuse(Vector2 coord) => ++tried < 0;
        Assert.False(rack.TryFindRandomCell(out var cell, Refuse, false));
        Assert.Equal((16, Vector2.Zero), (tried, cell)); // one for every eight of the 128 slots
        tried = 0;
        Assert.False(rack.TryFindRandomCellThroughNormalDistribution(out _, Refuse, false, 3));
        Assert.Equal(8, tried);
        Assert.False(rack.TryFindRandomCellThroughNormalDistribution(out _, null, false, 0));
        Assert.True(rack.TryFindRandomCell(out cell, static coord => coord.X > 4, false));
        Assert.True(cell.X > 4);
        Assert.True(rack.TryFindRandomCellUsingValidList(out cell, static coord => coord == new Vector2(8, 7), false));
        Assert.Equal(new Vector2(8, 7), cell);
    }

    /// <summary>Whoever has paid for it gets it as long as a single cell can take it.</summary>
    [Fact]
    public void ABoostFindsTheLastFreeCell()
    {
        var rack = Play("bgorv orvbg bgrov rrgvb gobgo", "lose = Moves 20\nfrost = 11111\nfrost = 11111\nfrost = 11111\nfrost = 11111\nfrost = 1111.");
        rack.Bonuses.AwardSeekerFromPowerUp(1);
        Rest();
        Assert.True(rack.GetPiece(new(4, 0)) is { isPieceSeeker: true });
    }

    [Fact]
    public void RowsAndColumnsEndWhereTheirCellsEnd()
    {
        var rack = Play(".bg. .go. .bg.");
        Assert.Equal((-1, 0, -1), (rack.GetTopRow(0), rack.GetBottomRow(0), rack.GetBottomCellOfColumn(0)));
        Assert.Equal((2, 0, 1, 2), (rack.GetTopRow(1), rack.GetBottomCellOfColumn(1), rack.GetLeftmostColumn(1), rack.GetRightmostColumn(1)));
        Assert.Equal((-1, 2), (rack.GetTopRow(-1), rack.GetHighestRow()));
        Assert.True(rack.CoordinateWithinPhysicalRackBounds(new(2, 1), Vector2.One));
        Assert.False(rack.CoordinateWithinPhysicalRackBounds(new(3, 1), Vector2.UnitX));
        Assert.Equal([new(1, 1), new(2, 2), new(2, 0)], rack.GetNeighborPieces(new(2, 1), true).Select(piece => piece.Position));
    }
}
