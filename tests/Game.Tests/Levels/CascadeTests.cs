/*
 * Tests how RackCascadeManager fills a board after pieces are gone: which pieces fall, where new
 * ones enter and which path they take. BuildCascadeSequence works the cascade out and has to run
 * before its results are read. It leaves a CascadeSimPieceIndex in the cells, which DrawSettled
 * turns back into text that can be compared with a drawing. Other tests read the movement paths,
 * the sequence or the lists of fruit directly.
 */
using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class CascadeTests : LevelTest
{
    /// <summary>
    /// In "bgo v#y v-y" the empty cell lies under a fixed piece. The v to its upper left slides in
    /// diagonally, b drops into the place of v, and a new piece enters at the top left: "*go b#y
    /// vvy". With flow_alternate off nothing moves sideways, so the gap stays.
    /// </summary>
    [Theory]
    // straight down, with new pieces ("*") after them
    [InlineData("gb -- vo", "", "** gb vo")]
    [InlineData("g v -", "", "* g v")]
    // what is frozen or fixed stays; what lies in its shadow is filled from the side
    [InlineData("gb GG --", "", "gb GG --")]
    [InlineData("bgo v#y v-y", "", "*go b#y vvy")]
    [InlineData("bgo v#y v-y", "flow_alternate = false", "bgo v#y v-y")]
    // a hole casts a shadow, too
    [InlineData("ggg b.v ---", "", "*g* *.g bgv")]
    // pieces fall through a gap, out of the end of a teleport, and up
    [InlineData("g + -", "", "* - g")]
    [InlineData("gb -- -o", "flow_alternate = false\nflow = DD\nflow = DD\nflow = 1D\nins = .1", "-g -b -o")]
    [InlineData("- - g", "flow = U\nflow = U\nflow = U\nins = .\nins = .\nins = x", "g * *")]
    public void PiecesFallAsTheFlowLeadsThem(string drawing, string script, string expected)
    {
        var rack = Board(drawing, script);
        rack.CascadeManager.BuildCascadeSequence(out var isLoop);
        Assert.False(isLoop);
        Assert.Equal(expected, DrawSettled(rack));
    }

    [Fact]
    public void WhateverIsClearedTheBoardFillsUpAgain()
    {
        var random = new Random(3);
        for (var i = 0; i < 200; i++)
        {
            var rack = Board(
                string.Join(' ',
                    new[]
                    {
                        ".RRRRR.",
                        "RR.R.RR",
                        "RRRRRRR",
                        "R.RRR.R",
                        "RRRRRRR"
                    }.Select(row => string.Concat(row.Select(sign => sign == '.' ? '.' : random.Next(3) == 0 ? 'g' : '-')))));
            rack._moves = i;
            rack.CascadeManager.BuildCascadeSequence(out _);
            Assert.DoesNotContain('-', DrawSettled(rack));
            // No two paths may end in the same cell, or one piece would be lost under another.
            var settled = rack.CascadeManager.GetMovementPaths().Select(path => path._finalSettledPositionIndex).ToList();
            Assert.Equal(settled.Count, settled.Distinct().Count());
            // Pairs each point of a path with the next one: a step goes exactly one row down and
            // at most one column aside.
            foreach (var path in rack.CascadeManager.GetMovementPaths())
                Assert.All(path._path.Zip(path._path.Skip(1)), static step =>
                    Assert.True(step.First.Y == step.Second.Y + 1 && Math.Abs(step.First.X - step.Second.X) <= 1));
        }
    }

    [Fact]
    public void EachNewPieceGoesItsOwnWay()
    {
        var rack = Board("--- ---");
        var sequence = rack.CascadeManager.BuildCascadeSequence(out _);
        var entered = rack.CascadeManager.GetResultHoles();
        Assert.Equal(6, entered.Select(info => info._finalDestination).Distinct().Count());
        foreach (var info in entered)
        {
            var path = info._sequenceAdd!._movementPath!;
            Assert.Equal(info._entryPosition, new Vector2(path._path[0].X, path._path[0].Y));
            Assert.Equal(info._finalDestination, new Vector2(path._path[^1].X, path._path[^1].Y));
        }

        // Six empty cells need six new pieces. Only the three bound for the lower row have to
        // travel on, hence three moves.
        Assert.Equal(6, sequence.Count(item => item._type == RackCascadeManager.SequenceType.Add));
        Assert.Equal(3, sequence.Count(item => item._type == RackCascadeManager.SequenceType.Move));
    }

    [Theory]
    [InlineData("flow = RD\nflow = UL")] // a ring of cells
    [InlineData("flow = 1D\nflow = UL\nins = ..\nins = 1.")]
    public void ARingOfCellsEndsInsteadOfTurningForEver(string flow)
    {
        var rack = Board("g- --", flow);
        rack.CascadeManager.BuildCascadeSequence(out _);
        // Empty cells hold -1 and pieces at rest -2, so this counts the cells that a piece has
        // moved into. Exactly one means that the g was neither lost nor doubled on its way round.
        Assert.Single(rack._cellArray.List, cell => cell?.CascadeSimPieceIndex >= 0);
    }

    [Fact]
    public void FruitThatMovesIsListedWhereItEndsAndFrozenFruitWhereItStays()
    {
        var cascades = Board("gB --").CascadeManager;
        cascades.BuildCascadeSequence(out _);
        // The g falls from 0,1 to 0,0 and is listed there. The frozen B at 1,1 doesn't move and
        // appears only among the frozen ones.
        Assert.Equal([new Vector2(0, 0)], cascades.GetResultFruits().Select(static fruit => fruit.Cell));
        Assert.Equal([new Vector2(1, 1)], cascades.GetResultFrozenFruits().Keys);
    }

    [Fact]
    public void DropsLeaveAtTheLowestCellsUnlessTheScriptMarksOthers()
    {
        const string goal = "target.drop.className = drop\n";
        // Column 1 has no cell at the bottom, so its lowest one is 1,1. Marker rows are read from
        // the top, which puts "^" at 1,2 and replaces the default places.
        Assert.Equal(["0,0", "1,1"], Board("gg gg g.", goal).CascadeManager.GetDropMarkers().Select(Draw));
        Assert.Equal(["1,2"], Board("gg gg g.", goal + "marker = .^").CascadeManager.GetDropMarkers().Select(Draw));
    }

    private static string DrawSettled(Rack rack)
    {
        // The order of the cases matters, since the last one takes whatever is left: a piece that
        // has moved here, found through GetCollapseRackPiece. A cell marked "+" in a drawing comes
        // out as "-". Rows are gathered from the bottom up and reversed to match the drawings.
        var rows = Enumerable.Range(0, rack.Height).Select(y => string.Concat(Enumerable.Range(0, rack.Width).Select(x => rack.GetCell(new Vector2(x, y)) switch
        {
            null => '.',
            { CascadeSimPieceIndex: >= RackCascadeManager.kNewPieceOffset } => '*',
            { CascadeSimPieceIndex: -1 } => '-',
            { CascadeSimPieceIndex: -2 } cell => Sign(cell.GetRackPiece()!),
            var cell => Sign(cell.GetCollapseRackPiece()!),
        })));
        return string.Join(' ', rows.Reverse());
    }

    private static char Sign(RackPiece piece) => piece.FoodIndex < 0 ? '#' : (char)((piece.FrostCount > 0 ? 'A' : 'a') + piece.FoodIndex);
}
