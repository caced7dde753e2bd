using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class FruitBadgeTests : PlayTest
{
    private const string Template = RackFeatureDailyLevel.Badge;
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo"; // a line of red comes together at the lower left

    [Theory]
    [InlineData(2, 2, 0, 9, 2)]
    [InlineData(0, 5, 1, 9, 5)]
    [InlineData(0, 5, 0, 9, 0)]
    [InlineData(9, 9, 1, 4, 4)]
    public void AsManyLieOnTheFruitAsItsSortSays(int least, int most, float chance, int mostInLevel, int expected)
    {
        Begin(new FruitBadge("bee", Template, least, most, chance, mostInLevel));
        Assert.Equal(expected, Count("bee"));
    }

    [Fact]
    public void WhoeverClearsTheFruitHasTheBadgesAndNewOnesFollow()
    {
        var collected = new List<string>();
        using var badges = Begin(new("bee", Template, 20, 20, 0), new("spoon", Template, 5, 5, 0));
        badges.Collected += (found, _) => collected.AddRange(found.Select(static one => one.Badge.Identifier));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(3, collected.Count);
        Assert.Equal((20, 5), (Count("bee"), Count("spoon")));
    }

    /// <summary>Two events lay badges on the same board: a painted piece keeps its own, and gets none of the other's.</summary>
    [Fact]
    public void PaintedFruitKeepsItsBadge()
    {
        using var badges = Begin(new("bee", Template, 12, 12, 0), new("spoon", Template, 13, 13, 0));
        foreach (var piece in Rack.PieceManager.RackPiecesList.OfType<RackPiece>().ToList())
        {
            var (cell, before) = (piece.Position, piece.GetAddon<RackAddon>()!.identifier);
            Assert.True(RackActionColorChanger.ConvertPiece(Rack, cell, 1));
            Assert.Equal(before, Assert.Single(Rack.GetPiece(cell)!.PieceAddons).identifier);
        }
    }

    /// <summary>Not even the last ones of a level are lost.</summary>
    [Fact]
    public void WhatIsReplacedComesAgain()
    {
        using var badges = Begin(new FruitBadge("bee", Template, 3, 3, 0, 3));
        foreach (var piece in Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(static piece => piece.PieceAddons.Length > 0).ToList())
            Rack.Show(Rack.MakeRackPiece(piece.Position, null, "", 0, true, RackPiece.SpecialType.NA, piece.FoodIndex, 0)!);
        Assert.Equal(0, Count("bee"));
        Rack.EndOfTurn(false, false);
        Rest();
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(3, Count("bee"));
    }

    private FruitBadges Begin(params FruitBadge[] sorts)
    {
        FruitBadges? badges = null;
        RackNotifications.Shown.StartLevel += OnStartLevel;
        Play(Board);
        RackNotifications.Shown.StartLevel -= OnStartLevel;
        return badges!;

        void OnStartLevel() => badges = new FruitBadges(Rack, sorts);
    }

    private static int Count(string identifier) => Rack.PieceManager.RackPiecesList.Count(piece => piece?.GetAddon<RackAddon>()?.identifier == identifier);
}
