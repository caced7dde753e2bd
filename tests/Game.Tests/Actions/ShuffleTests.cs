using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ShuffleTests : PlayTest
{
    /// <summary>Boards without a move, and in how many cells a colour must change so that there is one.</summary>
    [Theory]
    [InlineData("bgo orv vbg", 2)]
    [InlineData("bgor ovbg rgov vbor", 0)]
    [InlineData("bgo rvy", 2)]
    public void ABoardWithoutAMoveGetsOne(string drawing, int recolored)
    {
        Play(drawing);
        Assert.False(Rack.CurrentPanel!.TestRackShuffle());
        Assert.Null(Rack.FindNewMatches());
        var before = drawing.Replace(" ", "").Order();
        var after = Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Select(static piece => (char)('a' + piece.FoodIndex)).Order();
        var left = before.ToList();
        foreach (var color in after) left.Remove(color);
        Assert.InRange(left.Count, 0, recolored);
    }

    /// <summary>Between stones there is only one place for a move, so a shuffle must not count on them.</summary>
    [Theory]
    [InlineData("22.", "...")]
    [InlineData("2.2", ".2.")]
    public void StonesAreNoPartOfAMove(string upper, string lower)
    {
        for (var seed = 1; seed <= 10; seed++)
        {
            var shuffles = 0;
            void Count() => shuffles++;
            RackNotifications.Shown.RackShuffled += Count;
            Play("bgo rvy", $"lose = Moves 9\nrocks = {upper}\nrocks = {lower}", seed);
            RackNotifications.Shown.RackShuffled -= Count;
            var hasMove = !Rack.CurrentPanel!.TestRackShuffle();
            Assert.Equal(lower == "..." ? (true, 1) : (false, 0), (hasMove, shuffles));
            GameSession.Instance!.Object.Destroy();
            Tick();
        }
    }

    [Fact]
    public void TheLastMoveCountsOnlyAsLongAsItIsThere()
    {
        Play("ggb vog");
        var panel = Rack.CurrentPanel!;
        Assert.False(panel.TestRackShuffle());
        var (fruit, other) = (Rack.GetPiece(new Vector2(0, 1))!, Rack.GetPiece(new Vector2(2, 1))!);
        var color = fruit.FoodIndex;
        fruit.FoodIndex = other.FoodIndex;
        Assert.True(panel.TestRackShuffle());
        Assert.Empty(panel.LastPotentialMoves!);
        fruit.FoodIndex = color;
        Assert.False(panel.TestRackShuffle());
        Assert.Single(panel.LastPotentialMoves!);
        other.FoodIndex = color; // now it stands there already
        Assert.True(panel.TestRackShuffle());
    }

    [Fact]
    public void SomePiecesChangePlacesAmongThemselves()
    {
        Play("bgorv orvbg vbgor gorvb");
        Vector2[] cells = [new(0, 0), new(4, 3), new(2, 1), new(0, 3), new(2, 1)];
        List<RackPiece> pieces = [.. Rack.PieceManager.GetPieces(cells)];
        var places = Rack.PieceManager.ShufflePiecesIntoRack(pieces);
        Assert.Equal([new(0, 3), new(4, 3), new(2, 1), new(0, 0)], pieces.ConvertAll(static piece => piece.Position));
        Assert.Equal(cells.ToHashSet(), [.. places]);
        Assert.Equal(pieces.Count, places.Count);
    }

    [Fact]
    public void WhatCantMoveKeepsItsPlaceAndColour()
    {
        Play("bgorv orvbg vbgor gorvb", "lose = Moves 9\nfrost = 1....\nfrost = .....\nfrost = ..1..\nfrost = .....");
        var fixedCells = new Vector2[] { new(0, 3), new(2, 1) };
        var before = fixedCells.Select(cell => Rack.GetPiece(cell)).ToList();
        for (var i = 0; i < 5; i++)
        {
            Rack.CurrentPanel!.ApplyShuffle(null, true, i % 2 == 0);
            Rest();
            Assert.Equal(before, fixedCells.Select(cell => Rack.GetPiece(cell)));
            Assert.True(Rack.IsRackFull());
            Assert.False(GameBusyLockManager.isLocked);
        }

        Assert.Equal("bg", string.Concat(before.Select(static piece => (char)('a' + piece!.FoodIndex))));
    }
}
