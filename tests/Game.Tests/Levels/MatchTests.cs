/*
 * Tests which groups of equal pieces count as a match, what shape they get and what they earn.
 * FindNewMatches searches a drawn board, RackMatchAwards picks the reward and its place, and
 * Describe turns both into one line of text to compare. Where frozen pieces matter,
 * UpdateFrozenPieceList has to run before AwardFromMatch, so that the award can avoid them.
 */
using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class MatchTests : LevelTest
{
    /// <summary>
    /// The expected text gives shape, number of pieces, root cell and reward, with y counted from
    /// the bottom. In "ggggg gbvbv gvbvb" the row and the left column share a corner. The row of
    /// five takes it, and the two pieces left in the column no longer make a match.
    /// </summary>
    [Theory]
    // a line clears itself, a long one earns something that works across it
    [InlineData("gggbb bbggb", "Line 3 1,1")]
    [InlineData("ggggb bbvgb", "Line 4 1,1 splitter Vertical")]
    [InlineData("gb gv gb gv", "Line 4 0,2 splitter Horizontal")]
    [InlineData("ggggg bbvvb", "Line 5 2,1 barrel")]
    // corners and crossings
    [InlineData("gbv gvb ggg", "L 5 0,0 prized")]
    [InlineData("ggg bgv vgb", "T 5 1,2 prized")]
    [InlineData("vbgvb ggggg", "SuperT 6 2,0 paint")]
    // the better match takes a shared cell, the other is dropped whole
    [InlineData("ggggg gbvbv gvbvb", "Line 5 2,2 barrel")]
    [InlineData("gggbbb", "Line 3 1,0|Line 3 4,0")]
    [InlineData("ggbgg bbgvv", "")]
    public void AMatchHasAShapeAndEarnsAReward(string drawing, string expected)
    {
        var rack = Board(drawing);
        var awards = new RackMatchAwards(GameSession.Rack!);
        // FindNewMatches returns null when there is nothing, which becomes an empty text here.
        Assert.Equal(expected, string.Join('|', (rack.FindNewMatches() ?? []).Select(match => Describe(match, awards.AwardFromMatch(match)))));
    }

    /// <summary>
    /// A square counts only if the script allows it, and earns a seeker only with a second switch.
    /// In "ggb ggg" the square and the bottom row merge into one match of five. Switching a reward
    /// off leaves the match itself in place.
    /// </summary>
    [Theory]
    [InlineData("gg gg", "", "")]
    [InlineData("gg gg", "square_match = true", "Square 4 0,0")]
    [InlineData("gg gg", "square_match = true\ntwo_by_two_splitter = true", "Square 4 0,0 seeker")]
    [InlineData("ggb ggg", "square_match = true", "Square 5 0,0")]
    [InlineData("ggggg", "barrels_off = true", "Line 5 2,0")]
    [InlineData("gggg", "splitters_off = true", "Line 4 1,0")]
    public void TheLevelSaysWhatCounts(string drawing, string script, string expected)
    {
        var rack = Board(drawing, script);
        var awards = new RackMatchAwards(GameSession.Rack!);
        Assert.Equal(expected, string.Join('|', (rack.FindNewMatches() ?? []).Select(match => Describe(match, awards.AwardFromMatch(match)))));
    }

    [Fact]
    public void AnAwardAvoidsFrost()
    {
        var rack = Board("GGgg");
        var match = Assert.Single(rack.FindNewMatches()!);
        var awards = new RackMatchAwards(GameSession.Rack!);
        awards.UpdateFrozenPieceList(match);
        // The root of a line of four is its second cell, here 1,0, which is frozen. The award
        // moves on to 2,0, the first free one.
        Assert.Equal(new Vector2(2, 0), awards.AwardFromMatch(match)!.Position);
    }

    /// <summary>A rocket that can't take the place of a burst goes to a neighbour, but never to one that the ice holds.</summary>
    [Fact]
    public void AnAwardAvoidsFrostOutsideOfItsMatch()
    {
        var rack = Board("Gb gg gg", "square_match = true\ntwo_by_two_splitter = true");
        var burst = new RackPiecePrizedFruit { Position = new Vector2(0, 1), FoodIndex = 'g' - 'a', _rack = rack, _isMatchable = true };
        rack.PieceManager.PieceArray.Set(burst.Position, burst);
        var match = new PieceMatch(GameSession.Rack!, burst.Position, false, PieceMatch.DirectionFilter.Any, false, true);
        // The burst stands at 0,1 and is the root, so the award has to go elsewhere. The cell
        // above, 0,2, is frozen; 1,1 beside it is free.
        match.SetRoot(burst);
        var awards = new RackMatchAwards(GameSession.Rack!);
        awards.UpdateFrozenPieceList(match);
        Assert.Equal(new Vector2(1, 1), awards.AwardFromMatch(match)!.Position);
    }

    [Fact]
    public void AMoveThatIsOnlyWeighedLeavesNoTrace()
    {
        var rack = Board("gg gg", "square_match = true");
        Assert.Equal(4, new PieceMatch(GameSession.Rack!, Vector2.Zero, false, PieceMatch.DirectionFilter.Any, false, true).Count);
        // Checked before the second match is built, so that it speaks for the first one alone:
        // four pieces were found, yet none carries a hint to a match.
        Assert.DoesNotContain(rack.PieceManager.RackPiecesList, piece => piece?.PieceMatchHint != null);
        Assert.Equal(0, new PieceMatch(GameSession.Rack!, Vector2.Zero, true, PieceMatch.DirectionFilter.Any, true, false).Count);
    }

    private static string Describe(PieceMatch match, RackMatchAwards.PendingAward? award)
    {
        var text = $"{match.Shape} {match.Count} {Draw(match.Root!.Position)}";
        if (award == null) return text;
        return text + (award.Type == RackMatchAwards.PendingAwardType.Splitter ? $" splitter {award.Direction}" : $" {award.pieceNameID}");
    }
}
